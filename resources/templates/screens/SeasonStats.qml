import QtQuick
import kit
import theme

Item {
    id: page

    // What will be remembered: titles in gold, a new division in green or red. Most seasons have nothing of it.
    Row {
        id: moments
        readonly property int count: all.count
        width: parent.width
        height: count > 0 ? 128 : 0
        visible: count > 0
        spacing: Theme.gap
        Repeater {
            id: all
            model: here.at("Moments").rows
            Rectangle {
                readonly property color tone: [Theme.gold, Theme.good, Theme.bad][here.value]
                width: (moments.width - (moments.count - 1) * Theme.gap) / moments.count
                height: moments.height
                radius: Theme.radius
                border { width: 2; color: Theme.faded(tone, 0.7) }
                gradient: Gradient {
                    orientation: Gradient.Horizontal
                    GradientStop { position: 0; color: Theme.faded(tone, 0.42) }
                    GradientStop { position: 1; color: Theme.faded(tone, 0.12) }
                }
                Picture { id: sign; x: 24; y: 8; width: 110; height: parent.height - 16; name: here.picture; missing: "Trophies/default" }
                Label {
                    anchors { left: sign.right; leftMargin: 24; right: parent.right; rightMargin: 24 }
                    height: parent.height
                    text: here.text
                    kind: "heading"
                    wrapMode: Text.WordWrap
                }
            }
        }
    }
    readonly property int room: moments.count > 0 ? moments.height + Theme.gap : 0

    Panel {
        id: player
        y: page.room
        width: 460
        height: parent.height - page.room
        Column {
            anchors.centerIn: parent
            width: parent.width
            spacing: 24
            Item {
                anchors.horizontalCenter: parent.horizontalCenter
                width: page.room > 0 ? 280 : 360
                height: width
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
        y: page.room
        height: parent.height - page.room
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
                            kind: page.room > 0 ? "title" : "figure"; color: index === 0 ? Theme.accentInk : Theme.text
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
        y: page.room
        width: 440
        height: parent.height - page.room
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
                        Label { width: parent.width; path: "Value"; kind: page.room > 0 ? "heading" : "title" }
                    }
                    Rectangle { anchors.bottom: parent.bottom; width: parent.width; height: 2; color: Theme.line; visible: index < 4 }
                }
            }
        }
    }
}
