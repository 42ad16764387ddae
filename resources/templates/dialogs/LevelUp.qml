import QtQuick
import kit
import theme

Dialog {
    closable: false
    panelWidth: 1000
    panelHeight: 860
    Picture {
        id: star
        anchors.horizontalCenter: parent.horizontalCenter
        width: 200
        height: 200
        name: "icons/star"
        tint: Theme.gold
        NumberAnimation on scale { from: 0.3; to: 1; duration: 700; easing.type: Easing.OutBack }
        Label { anchors.centerIn: parent; path: "Level"; kind: "title"; tone: Theme.on(Theme.gold) }
    }
    Label {
        id: text
        anchors { top: star.bottom; topMargin: 10 }
        width: parent.width
        height: 60
        horizontalAlignment: Text.AlignHCenter
        path: "Text"
    }
    Progress {
        id: experience
        anchors { top: text.bottom; topMargin: 14; horizontalCenter: parent.horizontalCenter }
        width: 600; path: "Experience"; tone: Theme.gold; time: 1500
    }
    Row {
        id: rewards
        anchors { top: experience.bottom; topMargin: 24 }
        width: parent.width
        spacing: Theme.gap
        Repeater {
            model: here.at("Rewards").rows
            Panel {
                width: (rewards.width - 2 * rewards.spacing) / 3
                height: 190
                Column {
                    anchors.centerIn: parent
                    Row {
                        anchors.horizontalCenter: parent.horizontalCenter
                        spacing: 14
                        Picture { anchors.verticalCenter: parent.verticalCenter; width: 56; height: 56; name: here.picture }
                        Label { path: "Amount"; kind: "title" }
                    }
                    Label { anchors.horizontalCenter: parent.horizontalCenter; text: here.text; kind: "caption"; tone: Theme.muted }
                }
            }
        }
    }
    Label {
        anchors { top: rewards.bottom; topMargin: 12 }
        width: parent.width; height: 44; horizontalAlignment: Text.AlignHCenter; path: "Points"; tone: Theme.muted
    }
    Button { anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter } width: 420; path: "Continue"; weight: "primary" }
}
