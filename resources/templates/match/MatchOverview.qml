import QtQuick
import kit
import theme

// While the match rests or runs ahead: its numbers, its events, how everybody plays, and the other matches.
Item {
    id: overview

    component Ground: Rectangle {
        color: Theme.faded(Theme.surface, 0.93)
        radius: Theme.radius
        border.color: Theme.line
    }

    component Events: ListView {
        id: events
        property string side
        readonly property bool away: side === "Away"
        clip: true
        model: here.at("Overview/Events/" + side).rows
        delegate: Row {
            width: events.width
            height: Math.max(48, words.height + 8)
            spacing: 12
            layoutDirection: events.away ? Qt.RightToLeft : Qt.LeftToRight
            Picture { anchors.verticalCenter: parent.verticalCenter; width: 32; height: 32; name: here.picture }
            Label {
                id: words
                anchors.verticalCenter: parent.verticalCenter
                width: parent.width - 44
                horizontalAlignment: events.away ? Theme.end : Theme.start
                text: here.text
                kind: "small"
                wrapMode: Text.WordWrap // who scores thrice has many minutes
            }
        }
    }

    Ground { // goals and cards
        id: news
        width: parent.width * 0.36
        height: parent.height
        Label {
            x: Theme.padding
            height: 70
            key: "match-events"
            kind: "caption"
            tone: Theme.muted
            capitals: true
            font.letterSpacing: 1.5
        }
        Label {
            anchors { fill: parent; margins: 20 }
            visible: home.count + away.count === 0
            key: "no-match-events"
            kind: "small"
            tone: Theme.muted
            wrapMode: Text.Wrap
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignVCenter
        }
        Events {
            id: home
            side: "Home"
            anchors {
                left: parent.left
                right: parent.horizontalCenter
                top: parent.top
                bottom: parent.bottom
                margins: 20
                topMargin: 76
                rightMargin: 10
            }
        }
        Events {
            id: away
            side: "Away"
            anchors {
                left: parent.horizontalCenter
                right: parent.right
                top: parent.top
                bottom: parent.bottom
                margins: 20
                topMargin: 76
                leftMargin: 10
            }
        }
    }

    Ground {
        id: pages
        anchors { left: news.right; leftMargin: Theme.gap; right: parent.right }
        height: parent.height
        Tabs { id: tabs; x: 14; y: 14; width: parent.width - 28; path: "Overview/Tabs" }

        Item {
            anchors { fill: parent; margins: 28; topMargin: 120 }

            MatchStats { anchors.fill: parent; visible: here.at("Overview/Stats").shown; path: "Overview/Stats/Rows" }

            Row { // everybody of both sides
                anchors.fill: parent
                spacing: Theme.gap
                visible: here.at("Overview/Ratings").shown
                Repeater {
                    model: ["Home", "Away"]
                    Column {
                        id: side
                        required property string modelData
                        width: (parent.width - Theme.gap) / 2
                        height: parent.height
                        Repeater {
                            model: here.at("Overview/Ratings/" + side.modelData).rows
                            Item {
                                width: side.width
                                height: side.height / 18
                                Rectangle {
                                    anchors.fill: parent
                                    visible: index % 2 === 0
                                    color: Theme.faded(Theme.raised, 0.45)
                                    radius: 5
                                }
                                Label {
                                    x: 8
                                    width: parent.width - 310
                                    height: parent.height
                                    path: "Name"
                                    kind: "small"
                                    font.pixelSize: 26
                                    tone: index < 11 ? Theme.text : Theme.muted
                                }
                                Picture {
                                    x: parent.width - 296
                                    anchors.verticalCenter: parent.verticalCenter
                                    width: 26
                                    height: 26
                                    path: "Card"
                                }
                                Picture {
                                    x: parent.width - 260
                                    anchors.verticalCenter: parent.verticalCenter
                                    width: 26
                                    height: 26
                                    path: "Change"
                                }
                                Progress {
                                    x: parent.width - 222
                                    anchors.verticalCenter: parent.verticalCenter
                                    width: 66
                                    height: 8
                                    path: "Fitness"
                                    tone: Theme.fitness(element.value)
                                }
                                Label {
                                    x: parent.width - 148
                                    width: 76
                                    height: parent.height
                                    horizontalAlignment: Theme.end
                                    path: "Fitness"
                                    kind: "caption"
                                    font.pixelSize: 26
                                    tone: Theme.muted
                                }
                                Label {
                                    x: parent.width - 66
                                    width: 60
                                    height: parent.height
                                    horizontalAlignment: Theme.end
                                    path: "Rating"
                                    kind: "number"
                                    font.pixelSize: 30
                                    font.weight: Font.Bold
                                }
                            }
                        }
                    }
                }
            }

            Row { // elsewhere: how all stand, and the newest on top
                anchors.fill: parent
                spacing: Theme.gap
                visible: here.at("Overview/Games").shown
                component Game: Item {
                    width: parent ? parent.width : 0
                    height: 54
                    Label {
                        width: parent.width / 2 - 60
                        height: parent.height
                        horizontalAlignment: Theme.end
                        path: "Home"
                        kind: "caption"
                        minimumPixelSize: 20
                    }
                    Label {
                        anchors.horizontalCenter: parent.horizontalCenter
                        height: parent.height
                        path: "Score"
                        text: Theme.score(element.text)
                        kind: "number"
                    }
                    Label {
                        anchors.right: parent.right
                        width: parent.width / 2 - 60
                        height: parent.height
                        path: "Away"
                        kind: "caption"
                        minimumPixelSize: 20
                    }
                }
                ListView {
                    width: (parent.width - Theme.gap) / 2
                    height: parent.height
                    clip: true
                    model: here.at("Overview/Games/All").rows
                    delegate: Game { width: ListView.view.width }
                }
                ListView {
                    width: (parent.width - Theme.gap) / 2
                    height: parent.height
                    clip: true
                    model: here.at("Overview/Games/Latest").rows
                    delegate: Column {
                        width: ListView.view.width
                        Game {}
                        Row {
                            anchors.horizontalCenter: parent.horizontalCenter
                            height: 40
                            spacing: 10
                            Picture { anchors.verticalCenter: parent.verticalCenter; width: 28; height: 28; path: "Player" }
                            Label { height: parent.height; path: "Player"; kind: "caption"; tone: Theme.muted }
                        }
                    }
                }
            }

            Column { // the table as it would be now
                id: table
                anchors.fill: parent
                readonly property real line: height / (1 + Math.max(18, clubs.count))
                visible: here.at("Overview/Table").shown
                Item {
                    width: table.width
                    height: table.line
                    component Head: Label {
                        width: 70
                        height: table.line
                        horizontalAlignment: Theme.end
                        kind: "caption"
                        tone: Theme.muted
                    }
                    Head { x: parent.width - 250; key: "p" }
                    Head { x: parent.width - 170; key: "gd" }
                    Head { x: parent.width - 86; width: 74; key: "pts" }
                }
                Repeater {
                    id: clubs
                    model: here.at("Overview/Table/Rows").rows
                    Rectangle {
                        width: table.width
                        height: table.line
                        radius: 5
                        color: here?.selected ? Theme.faded(Theme.accentGround, 0.45)
                              : index % 2 ? "transparent" : Theme.faded(Theme.raised, 0.45)
                        Label { width: 56; height: parent.height; horizontalAlignment: Theme.end; path: "Position"; kind: "caption" }
                        Picture { x: 70; anchors.verticalCenter: parent.verticalCenter; width: 24; height: 24; path: "Arrow" }
                        Crest {
                            x: 106
                            anchors.verticalCenter: parent.verticalCenter
                            width: parent.height - 6
                            height: width
                            path: "Badge"
                        }
                        Label { x: 150; width: parent.width - 420; height: parent.height; path: "Club"; kind: "small"; font.pixelSize: 26 }
                        Label {
                            x: parent.width - 250
                            width: 70
                            height: parent.height
                            horizontalAlignment: Theme.end
                            path: "Played"
                            kind: "caption"
                            tone: Theme.muted
                        }
                        Label {
                            x: parent.width - 170
                            width: 70
                            height: parent.height
                            horizontalAlignment: Theme.end
                            path: "GoalDifference"
                            kind: "caption"
                            tone: Theme.muted
                        }
                        Label {
                            x: parent.width - 86
                            width: 74
                            height: parent.height
                            horizontalAlignment: Theme.end
                            path: "Points"
                            kind: "number"
                            font.pixelSize: 30
                        }
                    }
                }
            }
        }
    }
}
