import QtQuick
import kit
import theme

Item {
    Panel {
        id: player
        width: 460
        height: parent.height
        Column {
            anchors.centerIn: parent
            width: parent.width
            spacing: 24
            Item {
                anchors.horizontalCenter: parent.horizontalCenter
                width: 360
                height: 360
                Picture { anchors.fill: parent; path: "Player/Photo" }
                Crest { width: 90; height: 90; path: "Player/Badge" }
                Rating { anchors { right: parent.right; top: parent.top } width: 104; height: 104; path: "Player/Rating" }
            }
            Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Player/Name"; kind: "title" }
            Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Player/Club"; tone: Theme.muted }
            PlayerFacts { anchors.horizontalCenter: parent.horizontalCenter; path: "Player" }
            Label {
                width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Player/Title"
                kind: "strong"; tone: Theme.gold; wrapMode: Text.WordWrap; fontSizeMode: Text.FixedSize
            }
        }
        Tap { path: "Player" }
    }
    Panel {
        anchors { left: player.right; right: squad.left; leftMargin: Theme.gap; rightMargin: Theme.gap }
        height: parent.height
        heading: "season-stats"
        Grid {
            id: records
            anchors.fill: parent
            columns: 2
            spacing: 16
            Repeater {
                model: here.at("Records").rows
                Rectangle {
                    width: (records.width - 16) / 2
                    height: (records.height - 48) / 4
                    radius: Theme.radius
                    color: index === 0 ? Theme.accent : Theme.raised
                    Column {
                        anchors.centerIn: parent
                        width: parent.width - 32
                        Label {
                            width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Value"
                            kind: "figure"; color: index === 0 ? Theme.accentInk : Theme.text
                        }
                        Label {
                            width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Title"
                            kind: "small"; color: index === 0 ? Theme.accentInk : Theme.muted
                        }
                    }
                }
            }
        }
    }
    Panel {
        id: squad
        anchors.right: parent.right
        width: 440
        height: parent.height
        heading: "squad"
        Column {
            id: figures
            anchors.fill: parent
            Repeater {
                model: here.at("Squad").rows
                Item {
                    width: figures.width
                    height: figures.height / 5
                    Column {
                        anchors.verticalCenter: parent.verticalCenter
                        width: parent.width
                        Label { width: parent.width; path: "Title"; kind: "small"; tone: Theme.muted }
                        Label { width: parent.width; path: "Value"; kind: "title" }
                    }
                    Rectangle { anchors.bottom: parent.bottom; width: parent.width; height: 1; color: Theme.line; visible: index < 4 }
                }
            }
        }
    }
}
