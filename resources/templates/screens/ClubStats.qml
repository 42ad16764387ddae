import QtQuick
import kit
import theme

StatsPanels { anchors { fill: parent; margins: Theme.margin; bottomMargin: 0 } }
