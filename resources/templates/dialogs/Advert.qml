import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1500
    panelHeight: 900
    closable: false
    Rectangle {
        anchors { fill: parent; bottomMargin: Theme.touch + 32 }
        radius: Theme.radius
        color: "#f4f6fa"
        Picture {
            id: logo
            anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: parent.verticalCenter; verticalCenterOffset: -40 }
            width: 900; height: 300; path: "Logo"
            SequentialAnimation on scale {
                loops: Animation.Infinite
                NumberAnimation { from: 0.9; to: 1.05; duration: 2600; easing.type: Easing.InOutSine }
                NumberAnimation { to: 0.9; duration: 2600; easing.type: Easing.InOutSine }
            }
        }
        Label {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 50 }
            path: "Name"; kind: "title"; tone: Theme.background
        }
    }
    Label { anchors.bottom: parent.bottom; height: Theme.touch; path: "TimeLeft"; kind: "strong"; tone: Theme.muted }
    Button { anchors { right: parent.right; bottom: parent.bottom } width: 380; path: "Skip"; weight: "quiet" }
}
