import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1100
    panelHeight: 800
    component Task: Row {
        id: task
        property string key
        property string path
        property string icon
        property var tint
        width: parent.width
        spacing: 28
        Picture { anchors.verticalCenter: parent.verticalCenter; width: 68; height: 68; name: task.icon; tint: task.tint }
        Column {
            width: parent.width - 96
            Label { width: parent.width; height: 36; key: task.key; kind: "caption"; tone: Theme.muted }
            Label { width: parent.width; height: 48; path: task.path; kind: "strong" }
        }
    }
    Row {
        id: club
        spacing: 24
        Crest { width: 96; height: 96; path: "Badge" }
        Column {
            anchors.verticalCenter: parent.verticalCenter
            Label { height: 48; path: "Club"; kind: "heading" }
            Row {
                spacing: 24
                Label { height: 36; path: "Length"; kind: "small"; tone: Theme.muted }
                Stars { anchors.verticalCenter: parent.verticalCenter; path: "Difficulty"; count: 5; size: 26 }
            }
        }
    }
    Column {
        anchors { top: club.bottom; topMargin: 36; left: parent.left; right: parent.right }
        spacing: 26
        Task { key: "challenge-objective"; path: "Goal"; icon: "icons/domesticcup"; tint: Theme.gold }
        Task { key: "optional-objective"; path: "Optional"; icon: "icons/gold" }
        Task { key: "challenge-rules"; path: "Rule"; icon: "icons/lock"; tint: Theme.fair }
        Label {
            width: parent.width; height: 80; path: "Medals"; kind: "small"; wrapMode: Text.WordWrap; fontSizeMode: Text.Fit
        }
    }
    Label {
        anchors { left: parent.left; right: go.left; rightMargin: 24; verticalCenter: go.verticalCenter }
        height: 80; path: "Hint"; kind: "small"; tone: Theme.muted; wrapMode: Text.WordWrap
    }
    Button { id: go; anchors { right: parent.right; bottom: parent.bottom } width: 300; path: "Continue"; weight: "primary" }
}
