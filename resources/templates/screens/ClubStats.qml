import QtQuick
import kit
import theme

StatsPanels { anchors { fill: parent; margins: Theme.margin; topMargin: Theme.gap; bottomMargin: 0 } }
