import QtQuick
import kit
import theme

// Two lines of players: the card, and under it what he costs.
Item {
    id: page
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; topMargin: 44; bottomMargin: 28 }

    component Line: Item {
        id: line
        property string path
        width: page.width
        height: (page.height - Theme.gap) / 2
        Label { height: 68; path: line.path + "/Title"; kind: "heading"; capitals: true }
        Row {
            anchors { right: refresh.left; rightMargin: 32 }
            height: 68
            spacing: 14
            Picture { anchors.verticalCenter: parent.verticalCenter; width: 36; height: 36; name: "icons/schedule"; tint: Theme.muted }
            Label { height: 68; path: line.path + "/TimeLeft"; kind: "number"; tone: Theme.muted }
        }
        Button {
            id: refresh
            anchors.right: parent.right
            width: 320
            height: 68
            path: line.path + "/Refresh"
            icon: "icons/credits"
            weight: "quiet"
        }
        Label { anchors.centerIn: parent; visible: players.count === 0; key: "no-players"; tone: Theme.muted }
        Row {
            y: 80
            spacing: Theme.gap
            Repeater {
                id: players
                model: here.at(line.path + "/Players").rows
                PackCard {
                    width: (line.width - 3 * Theme.gap) / 4
                    height: line.height - 80
                    Rectangle {
                        id: player
                        anchors { fill: parent; margins: -20; bottomMargin: 4 }
                        radius: Theme.radius
                        color: "transparent"
                        Picture { x: 12; y: 6; width: 150; height: 150; path: "Card/Photo" }
                        Column {
                            x: 176; y: 6; width: parent.width - x - 16
                            spacing: 4
                            Label { width: parent.width; path: "Card/Name"; kind: "strong"; minimumPixelSize: 18 }
                            Row {
                                spacing: 10
                                Crest { anchors.verticalCenter: parent.verticalCenter; width: 34; height: 34; path: "Card/Badge" }
                                Name {
                                    width: player.width - 236; height: 48; path: "Card/Club"; kind: "caption"; tone: Theme.muted
                                    small: 23; minimumPixelSize: 20
                                }
                            }
                            Row {
                                spacing: 9
                                Rating { width: 64; height: 68; path: "Card/Rating" }
                                Chip { anchors.verticalCenter: parent.verticalCenter; path: "Card/Position" }
                                Flag { anchors.verticalCenter: parent.verticalCenter; width: 46; height: 34; path: "Card/Flag" }
                                Label { height: 68; path: "Card/Age"; kind: "number"; tone: Theme.muted }
                            }
                        }
                        Tap { path: "Card" }
                    }
                    Label {
                        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; bottomMargin: 26 }
                        height: 36; path: "Wage"; kind: "caption"
                    }
                    Label {
                        anchors { left: parent.left; bottom: parent.bottom; bottomMargin: -6 }
                        height: 40; path: "Card/Value"; kind: "caption"; tone: Theme.muted
                    }
                    Label {
                        anchors { right: parent.right; bottom: parent.bottom; bottomMargin: -6 }
                        height: 40; path: "Was"; kind: "caption"; tone: Theme.muted; font.strikeout: true
                    }
                }
            }
        }
    }
    Clock { path: "Clock" }
    Line { path: "Senior" }
    Line { anchors.bottom: parent.bottom; path: "Youth" }
}
