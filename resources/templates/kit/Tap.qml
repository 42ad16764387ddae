import QtQuick

// Makes whatever it lies on a button of an element.
MouseArea {
    property string path // without one: the element of the row
    readonly property var element: here.at(path)
    anchors.fill: parent
    enabled: element.enabled
    onClicked: { device.tap(); element.click() }
}
