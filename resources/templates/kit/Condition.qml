import QtQuick
import theme

// A player's fitness: a short bar that turns from green to red, with the figure.
Row {
    id: condition
    property string path
    property int length: 96
    readonly property var element: here.at(path)
    readonly property color tone: Theme.fitness(element.value)
    spacing: 12
    visible: element.shown
    Rectangle {
        anchors.verticalCenter: parent.verticalCenter
        width: condition.length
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
