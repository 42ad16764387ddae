import QtQuick
import theme

// A switch. Tapping flips the element's `selected`.
Item {
    id: toggle
    property string path
    property color on: Theme.accent
    property color off: Theme.raised
    readonly property var element: here.at(path)

    implicitWidth: 128
    implicitHeight: Theme.touch
    visible: element.shown
    enabled: element.enabled
    opacity: element.enabled ? 1 : 0.38

    Rectangle {
        anchors.verticalCenter: parent.verticalCenter
        width: 128
        height: 68
        radius: 34
        color: toggle.element.selected ? toggle.on : toggle.off
        border.color: toggle.element.selected ? toggle.on : Theme.faint
        border.width: 3
        Behavior on color { ColorAnimation { duration: Theme.quick } }
        Rectangle {
            x: toggle.element.selected ? 66 : 8
            y: 8
            width: 52
            height: 52
            radius: 26
            color: toggle.element.selected ? Theme.on(toggle.on) : Theme.muted
            Behavior on x { NumberAnimation { duration: Theme.quick; easing.type: Easing.OutCubic } }
        }
    }
    MouseArea {
        anchors { fill: parent; margins: -6 }
        onClicked: { device.tap(); toggle.element.toggle() }
    }
}
