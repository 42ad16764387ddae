import QtQuick
import theme

// Makes whatever it lies on a button of an element. What is smaller than a finger is met beside it, too.
MouseArea {
    property string path // without one: the element of the row
    readonly property var element: here.at(path)
    readonly property real across: parent ? Math.min(0, (parent.width - Theme.finger) / 2) : 0
    readonly property real down: parent ? Math.min(0, (parent.height - Theme.finger) / 2) : 0
    anchors { fill: parent; leftMargin: across; rightMargin: across; topMargin: down; bottomMargin: down }
    enabled: element.enabled
    onClicked: { device.tap(); element.click() }
}
