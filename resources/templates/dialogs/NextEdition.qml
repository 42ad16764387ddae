import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1200
    panelHeight: 720
    Rectangle {
        id: cover
        width: parent.width
        height: 170
        radius: Theme.radius
        color: Theme.accent
        Label { anchors.centerIn: parent; path: "Name"; kind: "figure"; tone: Theme.accentInk }
    }
    Label {
        id: text
        anchors { top: cover.bottom; topMargin: 24 }
        width: parent.width; height: 130; path: "Text"; kind: "strong"
        wrapMode: Text.WordWrap; fontSizeMode: Text.Fit; verticalAlignment: Text.AlignTop
    }
    Label {
        anchors { top: text.bottom; topMargin: 8 }
        width: parent.width; height: 70; path: "Conditions"; kind: "small"; tone: Theme.muted
        wrapMode: Text.WordWrap; fontSizeMode: Text.Fit; verticalAlignment: Text.AlignTop
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        spacing: Theme.gap
        Button { width: 380; path: "KXEtrailerButton"; icon: "icons/play" }
        Button { width: 420; path: "KXEstoreButton"; weight: "primary" }
    }
}
