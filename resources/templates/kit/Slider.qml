import QtQuick
import theme

// Slides the element's `value` from 0 to 1.
Item {
    id: slider
    property string path
    readonly property var element: here.at(path)

    implicitWidth: 520
    implicitHeight: Theme.touch
    visible: element.shown
    enabled: element.enabled
    opacity: element.enabled ? 1 : 0.38

    Rectangle {
        id: groove
        anchors.verticalCenter: parent.verticalCenter
        width: parent.width
        height: 14
        radius: 7
        color: Theme.raised
        Rectangle {
            anchors.left: parent.left
            width: Math.max(height, parent.width * slider.element.value)
            height: parent.height
            radius: 7
            color: Theme.accent
        }
    }
    Rectangle {
        x: slider.element.value * (slider.width - width)
        anchors.verticalCenter: parent.verticalCenter
        width: 56
        height: 56
        radius: 28
        color: Theme.text
        scale: area.pressed ? 1.15 : 1
        Behavior on scale { NumberAnimation { duration: Theme.quick } }
    }
    MouseArea {
        id: area
        anchors { fill: parent; leftMargin: -20; rightMargin: -20 }
        preventStealing: true
        property real grip: 0 // how far beside its middle the finger holds the knob
        function slide(x) {
            const part = Math.max(0, Math.min(1, (x - grip - 20 - 28) / (slider.width - 56)))
            slider.element.slide(part)
        }
        onPressed: mouse => {
            grip = mouse.x - 20 - 28 - slider.element.value * (slider.width - 56)
            if (Math.abs(grip) <= Theme.finger / 2) return
            grip = 0
            slide(mouse.x)
        }
        onPositionChanged: mouse => slide(mouse.x)
    }
}
