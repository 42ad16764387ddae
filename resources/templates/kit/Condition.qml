import QtQuick
import theme

// A player's fitness: a short bar that turns from green to red, with the figure.
Row {
    id: condition
    property string path
    readonly property var element: here.at(path)
    readonly property color tone: element.value < 0.4 ? Theme.bad : element.value < 0.7 ? Theme.fair : Theme.good
    spacing: 12
    visible: element.shown
    Rectangle {
        anchors.verticalCenter: parent.verticalCenter
        width: 96
        height: 14
        radius: 7
        color: Theme.pressed
        Rectangle {
            anchors.left: parent.left
            width: Math.max(height, parent.width * condition.element.value)
            height: parent.height
            radius: 7
            color: condition.tone
        }
    }
    Label {
        anchors.verticalCenter: parent.verticalCenter
        width: 62
        kind: "number"
        tone: Theme.muted
        text: Math.round(condition.element.value * 100)
    }
}
