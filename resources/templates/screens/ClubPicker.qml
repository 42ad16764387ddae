import QtQuick
import kit
import theme

Item {
    id: picker

    component Fact: Item {
        property string path
        width: parent.width
        height: 76
        Label { width: parent.width; height: 34; path: parent.path + "/Title"; kind: "caption"; tone: Theme.muted }
        Label { y: 32; width: parent.width; height: 42; path: parent.path + "/Value"; kind: "strong" }
    }

    Button { id: back; x: Theme.margin; y: 24; path: "Back"; icon: "icons/back"; weight: "quiet" }
    Label {
        anchors { left: back.right; leftMargin: 36; right: search.left; rightMargin: 36; verticalCenter: back.verticalCenter }
        path: "Title"; kind: "title"
    }
    Input { id: search; anchors { right: settings.left; rightMargin: Theme.gap; top: back.top } width: 440; path: "Search" }
    Button {
        id: help; anchors { right: parent.right; rightMargin: Theme.margin; top: back.top }
        width: Theme.touch; path: "Help"; icon: "icons/help"; weight: "quiet"
    }
    Button {
        id: settings; anchors { right: help.left; rightMargin: Theme.gap; top: back.top }
        path: "LeagueSettings"; icon: "icons/filter"; weight: "quiet"
    }

    Item {
        anchors { fill: parent; margins: Theme.margin; topMargin: 24 + Theme.touch + 20; bottomMargin: 28 }

        List {
            id: countries
            width: 360
            height: parent.height
            path: "Countries"
            ground: Theme.background
            delegate: ListRow {
                Flag { id: flag; x: 24; anchors.verticalCenter: parent.verticalCenter; path: "Flag" }
                Label {
                    anchors { left: flag.right; leftMargin: 20; right: parent.right; rightMargin: 8 }
                    height: parent.height; path: "Name"; kind: "strong"
                }
            }
        }

        Item {
            id: league
            anchors { left: countries.right; leftMargin: Theme.gap; right: club.left; rightMargin: Theme.gap }
            height: visible ? Theme.touch : 0
            visible: here.at("League").shown
            Button { width: 100; path: "League/Left"; icon: "icons/back" }
            Button {
                anchors.right: parent.right
                width: 100
                path: "League/Right"
                Picture { anchors.centerIn: parent; width: 44; height: 44; name: "icons/back"; tint: Theme.text; mirror: true }
            }
            Row {
                anchors.centerIn: parent
                spacing: 20
                Picture { width: 68; height: 68; path: "League/Logo" }
                Label { height: 68; width: Math.min(implicitWidth, league.width - 320); path: "League/Name"; kind: "heading" }
            }
        }
        Label { anchors.centerIn: clubs; path: "NothingFound"; tone: Theme.muted }
        Grid {
            id: clubs
            readonly property int lines: Math.max(6, Math.ceil(boxes.count / columns)) // a small league fills the place, too
            anchors { left: league.left; right: league.right; top: league.bottom; topMargin: 16; bottom: parent.bottom }
            columns: 3
            spacing: 8
            Repeater {
                id: boxes
                model: here.at("Clubs").rows
                Rectangle {
                    id: box
                    width: (clubs.width - 16) / 3
                    height: (clubs.height + clubs.spacing) / clubs.lines - clubs.spacing
                    radius: 10
                    color: here.selected ? Theme.accent : area.pressed ? Theme.pressed : Theme.raised
                    Crest { id: badge; x: 12; anchors.verticalCenter: parent.verticalCenter; path: "Badge" }
                    Label {
                        anchors { left: badge.right; leftMargin: 14; right: parent.right; rightMargin: 10 }
                        height: parent.height
                        path: "Name"
                        kind: "number"
                        font.pixelSize: plain.lineCount > 2 ? 29 : look.size
                        wrapMode: Text.WordWrap
                        maximumLineCount: 2
                        fontSizeMode: Text.Fit
                        elide: Text.ElideNone
                        lineHeight: 0.85
                        color: box.color === Theme.accent ? Theme.accentInk : Theme.text
                        Text { // two lines must do
                            id: plain; visible: false; width: parent.width; text: parent.text; wrapMode: Text.WordWrap
                            textFormat: Text.PlainText
                            font { family: parent.font.family; weight: parent.font.weight; pixelSize: parent.look.size }
                        }
                    }
                    Tap { id: area }
                }
            }
        }

        Panel {
            id: club
            anchors.right: parent.right
            width: 500
            height: parent.height
            visible: here.at("Club").shown
            Column {
                width: parent.width
                spacing: 14
                Row {
                    anchors.horizontalCenter: parent.horizontalCenter
                    spacing: 24
                    Crest { width: 210; height: 210; path: "Club/Badge" }
                    Shirt { anchors.bottom: parent.bottom; width: 150; height: 150; path: "Club/Shirt" }
                }
                Column {
                    width: parent.width
                    Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Club/Name"; kind: "heading" }
                    Label {
                        width: parent.width; height: 34; horizontalAlignment: Text.AlignHCenter
                        path: "Club/League"; kind: "caption"; tone: Theme.muted
                    }
                }
                Stars { anchors.horizontalCenter: parent.horizontalCenter; path: "Club/Stars" }
                Item { width: 1; height: 2 }
                Fact { path: "Expected" }
                Fact { path: "Budget" }
                Fact { path: "Stadium" }
                Fact { path: "Capacity" }
            }
            Button { anchors.bottom: parent.bottom; width: parent.width; height: 104; path: "TakeControlBtn"; weight: "primary" }
        }
    }
}
