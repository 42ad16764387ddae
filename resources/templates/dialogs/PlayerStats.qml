import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1200
    panelHeight: 1000
    StatsHead { id: head; width: parent.width - 20 }
    List { anchors { fill: parent; topMargin: head.height; bottomMargin: -20 } path: "Rows"; delegate: StatsRow {} }
}
