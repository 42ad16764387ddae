import QtQuick
import kit
import theme

// Who has had the ball lately, in the colours of both sides.
Rectangle {
    id: lately
    readonly property var element: here.at("ScoreBar/LastFive")
    width: 330
    height: 76
    radius: 10
    color: Theme.faded(Theme.background, 0.80)

    Label {
        anchors { left: parent.left; right: parent.right; top: parent.top; margins: 8; leftMargin: 14; rightMargin: 14 }
        height: 32
        horizontalAlignment: Text.AlignHCenter
        path: "ScoreBar/LastFive"
        kind: "caption"
    }
    Rectangle {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 14 }
        height: 12
        color: here.at("ScoreBar/Away").colour ?? Theme.muted
        border { color: Theme.rim(color); width: 2 }
        Rectangle {
            id: home
            height: parent.height
            width: parent.width * (lately.element.value ?? 0.5)
            color: here.at("ScoreBar/Home").colour ?? Theme.text
            border { color: Theme.rim(color); width: 2 }
            Behavior on width { NumberAnimation { duration: 600; easing.type: Easing.OutCubic } }
        }
        Rectangle { // both colours may be alike
            x: home.width - 1
            width: 3
            height: parent.height
            color: Theme.text
        }
    }
}
