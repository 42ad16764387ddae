import QtQuick
import kit
import theme

Item {
    component Toast: Rectangle {
        id: toast
        property var element
        default property alias content: inside.data
        width: Math.min(inside.width + 80, parent.width - 2 * Theme.margin)
        height: 92
        radius: height / 2
        color: Theme.raised
        border { color: Theme.pressed; width: 2 }
        opacity: element.shown ? 1 : 0
        visible: opacity > 0
        Behavior on opacity { NumberAnimation { duration: Theme.calm } }
        Row { id: inside; anchors.centerIn: parent; height: parent.height; spacing: 18 }
    }

    Column {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 70 }
        width: parent.width
        spacing: 14
        Repeater {
            model: here.at("Messages").rows
            Toast {
                anchors.horizontalCenter: parent.horizontalCenter
                element: here
                Label { height: parent.height; text: here.text; kind: "strong" }
                NumberAnimation on opacity { from: 0; to: 1; duration: Theme.calm }
            }
        }
    }
    Column {
        anchors { right: parent.right; bottom: parent.bottom; margins: Theme.gap }
        width: parent.width / 2
        spacing: 14
        Toast {
            anchors.right: parent.right
            element: here.at("SaveToast")
            Spinner { anchors.verticalCenter: parent.verticalCenter; width: 44; height: 44; visible: !parent.parent.element.picture }
            Picture {
                anchors.verticalCenter: parent.verticalCenter
                width: 44
                height: 44
                visible: name
                name: parent.parent.element.picture
                tint: name === "icons/tick" ? Theme.good : Theme.bad
            }
            Label { height: parent.height; text: parent.parent.element.text; kind: "strong" }
        }
        Toast {
            anchors.right: parent.right
            element: here.at("MusicToast")
            Picture { anchors.verticalCenter: parent.verticalCenter; width: 44; height: 44; name: "icons/music"; tint: Theme.muted }
            Label { height: parent.height; text: parent.parent.element.text; kind: "strong" }
        }
        Toast {
            anchors.right: parent.right
            element: here.at("ChallengeToast")
            Picture { anchors.verticalCenter: parent.verticalCenter; width: 52; height: 52; name: "icons/gold" }
            Column {
                anchors.verticalCenter: parent.verticalCenter
                Label { path: "ChallengeToast/Title"; kind: "caption"; tone: Theme.gold }
                Label { path: "ChallengeToast/Text"; kind: "small" }
            }
        }
    }
}
