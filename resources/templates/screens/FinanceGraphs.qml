import QtQuick
import theme

Item {
    SeasonFinances { anchors { fill: parent; margins: Theme.margin; topMargin: 44; bottomMargin: 28 } }
}
