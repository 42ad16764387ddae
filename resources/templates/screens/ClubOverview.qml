import QtQuick
import kit
import theme

// A club at a glance.
Row {
    id: club
    readonly property real column: (width - players.width - 2 * spacing) / 2
    readonly property real line: Math.min(96, (height - spacing - 2 * 104) / 8) // of both tables in the middle
    anchors { fill: parent; margins: Theme.margin; topMargin: Theme.gap }
    spacing: Theme.gap

    component Judged: Item {
        property alias key: heading.key
        property alias path: stars.path
        width: parent.width
        height: 92
        Label { id: heading; width: parent.width; height: 40; kind: "caption"; tone: Theme.muted; horizontalAlignment: Text.AlignHCenter }
        Stars { id: stars; y: 44; anchors.horizontalCenter: parent.horizontalCenter; size: 36 }
    }
    component Figures: Panel {
        id: figures
        property string list
        width: parent.width
        Column {
            anchors.fill: parent
            Repeater {
                model: here.at(figures.list).rows
                Item {
                    width: parent.width
                    height: club.line
                    Rectangle { width: parent.width; height: 2; color: Theme.line; visible: index > 0 }
                    Label {
                        id: title; width: Math.min(implicitWidth, parent.width * 0.6); height: parent.height
                        path: "Title"; tone: Theme.muted; kind: "small"
                    }
                    Label {
                        anchors { left: title.right; leftMargin: 16; right: parent.right }
                        height: parent.height; horizontalAlignment: Theme.end; path: "Value"
                        kind: "number"
                    }
                    Rating { anchors { right: parent.right; verticalCenter: parent.verticalCenter } width: 68; height: 68; path: "Rating" }
                }
            }
        }
    }

    Panel {
        width: club.column
        height: parent.height
        Column {
            width: parent.width
            spacing: 22
            Crest { anchors.horizontalCenter: parent.horizontalCenter; width: 300; height: 300; path: "Badge" }
            Item {
                id: league
                width: parent.width
                height: 60
                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    spacing: 16
                    Picture { anchors.verticalCenter: parent.verticalCenter; width: 56; height: 56; path: "League/Image" }
                    Label { width: Math.min(implicitWidth, league.width - 72); height: 60; path: "League"; kind: "strong" }
                }
                Tap { path: "League" }
            }
            Judged { key: "overall-rating"; path: "OverallRating" }
            Judged { key: "finance-rating"; path: "FinanceRating" }
        }
        Button { anchors.bottom: parent.bottom; width: parent.width; path: "TakeOver"; icon: "icons/credits"; weight: "quiet" }
    }
    Column {
        width: club.column
        spacing: Theme.gap
        Figures {
            id: ground
            height: 104 + 3 * club.line; heading: "stadium"; list: "Stadium"; headingRoom: see.width
            Button {
                id: see
                anchors { right: parent.right; rightMargin: -12; top: parent.top; topMargin: -70 }
                height: 64; path: "SeeStadium"; weight: "quiet"
            }
        }
        Figures { height: club.height - ground.height - Theme.gap; heading: "first-team"; list: "FirstTeam" }
    }
    Panel {
        id: players
        width: 750
        height: parent.height
        heading: "top-players"
        Column {
            anchors.fill: parent
            spacing: Theme.gap
            Repeater {
                model: here.at("TopPlayers").rows
                PlayerCardSmall { width: parent.width; height: (parent.height - 2 * Theme.gap) / 3; path: "Card" }
            }
        }
    }
}
