import QtQuick
import kit
import theme

Item {
    Panel {
        id: season
        width: 560
        height: parent.height
        heading: "manager-breakdown"
        Row {
            id: rating
            spacing: 30
            Rating { width: 140; height: 140; path: "Rating" }
            Column {
                anchors.verticalCenter: parent.verticalCenter
                Label { height: 76; path: "Won"; kind: "title" }
                Label { key: "win-percentage"; kind: "caption"; tone: Theme.muted }
            }
        }
        Rectangle { // won, drawn and lost
            id: share
            anchors { top: rating.bottom; topMargin: 24 }
            width: parent.width
            height: 18
            radius: 9
            color: Theme.bad
            Progress { width: parent.width; path: "Drawn"; tone: Theme.drawn; color: "transparent" }
            Progress { width: parent.width; path: "Won"; tone: element.enabled ? Theme.good : Theme.pressed; color: "transparent" }
        }
        Row {
            anchors { top: share.bottom; topMargin: 20 }
            Repeater {
                model: here.at("Season").rows
                Column {
                    width: share.width / 5
                    Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Value"; kind: "heading" }
                    Label {
                        width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Title"
                        kind: "caption"; tone: Theme.muted
                    }
                }
            }
        }
        Column {
            anchors { bottom: parent.bottom }
            width: parent.width
            spacing: 12
            Row {
                spacing: 20
                Crest { width: 110; height: 110; path: "Club/Badge" }
                Column {
                    anchors.verticalCenter: parent.verticalCenter
                    spacing: 8
                    Label { width: season.width - 190; path: "Club"; kind: "heading" }
                    Row {
                        spacing: 14
                        Flag { width: 46; height: 34; path: "Club/Flag" }
                        Label { height: 34; path: "Club/League"; kind: "caption"; tone: Theme.muted }
                    }
                }
            }
            Label { key: "squad"; kind: "caption"; tone: Theme.muted }
            Stars { path: "Club/Squad" }
            Label { key: "finances"; kind: "caption"; tone: Theme.muted }
            Stars { path: "Club/Finances" }
        }
    }
    Panel {
        anchors { left: season.right; leftMargin: Theme.gap; right: parent.right }
        height: parent.height
        SeasonRows { anchors { fill: parent; leftMargin: -12; rightMargin: -20 } }
    }
}
