import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1800
    panelHeight: 1020

    component Missing: Column {
        property alias heading: head.key
        property alias path: names.path
        width: (parent.width - 24) / 2
        Label { id: head; width: parent.width; height: 36; kind: "caption"; tone: Theme.muted }
        Label {
            id: names; width: parent.width; height: 92; verticalAlignment: Text.AlignTop; kind: "small"
            wrapMode: Text.WordWrap; fontSizeMode: Text.Fit
        }
    }

    Item {
        id: facts
        width: 640
        height: parent.height
        Column {
            width: parent.width
            spacing: 16
            Row {
                width: parent.width
                height: 150
                Repeater {
                    model: ["Home", "Away"]
                    Item {
                        width: parent.width / 2
                        height: 150
                        Crest {
                            anchors.horizontalCenter: parent.horizontalCenter; width: 104; height: 104
                            path: "Fixture/" + modelData + "/Badge"
                        }
                        Label {
                            anchors.bottom: parent.bottom; width: parent.width - 16
                            horizontalAlignment: Text.AlignHCenter; path: "Fixture/" + modelData
                            kind: "number"; minimumPixelSize: 20
                        }
                    }
                }
            }
            Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Fixture/Date"; kind: "heading" }
            Row {
                anchors.horizontalCenter: parent.horizontalCenter
                spacing: 20
                Label { path: "Fixture/Competition"; kind: "caption"; tone: Theme.muted }
                Label { path: "Fixture/Stadium"; kind: "caption"; tone: Theme.muted }
            }
            Label { width: parent.width; key: "players-to-watch"; kind: "caption"; tone: Theme.muted }
            Repeater {
                model: here.at("PlayersToWatch").rows
                Rectangle {
                    width: facts.width
                    height: 100
                    radius: Theme.radius
                    color: area.pressed ? Theme.pressed : Theme.raised
                    Picture { id: photo; x: 12; anchors.bottom: parent.bottom; width: 92; height: 92; path: "Photo" }
                    Label {
                        anchors { left: photo.right; leftMargin: 18; right: parent.right; top: parent.top; topMargin: 10 }
                        height: 44; path: "Name"; kind: "strong"
                    }
                    Label {
                        anchors { left: photo.right; leftMargin: 18; right: parent.right; top: parent.top; topMargin: 54 }
                        height: 34; path: "GoalsAssists"; kind: "caption"; tone: Theme.muted
                    }
                    Tap { id: area }
                }
            }
        }
        Row {
            anchors.bottom: parent.bottom
            width: parent.width
            spacing: 24
            Missing { heading: "injuries"; path: "Injured" }
            Missing { heading: "suspensions"; path: "Suspended" }
        }
    }
    Pitch {
        id: pitch
        anchors { left: facts.right; leftMargin: 32; right: parent.right }
        height: parent.height - 110
        visible: !here.at("Secret").text
        Repeater {
            model: here.at("Lineup/Players").rows
            MatchPlayer {
                x: here.data.x * parent.width - width / 2
                y: Theme.down(here.data.y) * parent.height - height / 2
            }
        }
    }
    Row { // who may come on
        anchors { left: pitch.left; right: pitch.right; bottom: parent.bottom }
        Repeater {
            model: here.at("Lineup/Bench").rows
            MatchPlayer { width: pitch.width / 7 }
        }
    }
    Item {
        anchors.fill: pitch
        Empty { path: "Secret"; icon: "icons/lock" }
    }
}
