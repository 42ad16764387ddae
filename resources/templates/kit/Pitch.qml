import QtQuick
import theme

// A football pitch from above, played from the left to the right. What is put inside stands on it.
Rectangle {
    id: pitch
    default property alias content: inside.data
    readonly property color chalk: "#66ffffff"
    property real line: 3

    implicitWidth: 1050
    implicitHeight: 680
    radius: Theme.radius
    color: "#1d6b3a"
    clip: true
    Repeater { // mown stripes
        model: 6
        Rectangle { x: (2 * index + 1) * pitch.width / 12; width: pitch.width / 12; height: pitch.height; color: "#0fffffff" }
    }
    Item {
        id: lines
        anchors { fill: parent; margins: parent.height * 0.035 }
        component Box: Rectangle {
            anchors.verticalCenter: parent.verticalCenter
            color: "transparent"
            border { color: pitch.chalk; width: pitch.line }
        }
        Box { width: parent.width; height: parent.height }
        Box { width: parent.width * 0.157; height: parent.height * 0.593 }
        Box { width: parent.width * 0.052; height: parent.height * 0.269 }
        Box { anchors.right: parent.right; width: parent.width * 0.157; height: parent.height * 0.593 }
        Box { anchors.right: parent.right; width: parent.width * 0.052; height: parent.height * 0.269 }
        Box { anchors.horizontalCenter: parent.horizontalCenter; width: parent.height * 0.269; height: width; radius: width / 2 }
        Rectangle { anchors.horizontalCenter: parent.horizontalCenter; width: pitch.line; height: parent.height; color: pitch.chalk }
        Rectangle { anchors.centerIn: parent; width: 12; height: 12; radius: 6; color: pitch.chalk }
    }
    Item { id: inside; anchors.fill: lines }
}
