import QtQuick
import theme

// A bar filled to the element's `value`, 0 to 1.
Rectangle {
    id: bar
    property string path
    property color tone: Theme.accent
    property int time: 600 // milliseconds to a new value
    readonly property var element: here.at(path)

    implicitWidth: 400
    implicitHeight: 18
    visible: element.shown
    radius: height / 2
    color: Theme.pressed
    Rectangle {
        anchors.left: parent.left
        visible: bar.element.value > 0
        width: Math.max(height, parent.width * Math.min(1, bar.element.value))
        height: parent.height
        radius: height / 2
        color: bar.element.colour ?? bar.tone
        Behavior on width { NumberAnimation { duration: bar.time; easing.type: Easing.InOutSine } }
    }
}
