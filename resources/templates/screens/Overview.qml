import QtQuick
import kit
import theme

Item {
    id: office

    component Side: Item {
        id: side
        property string path
        readonly property var element: here.at(path)
        width: 400
        height: parent.height
        Crest { anchors { horizontalCenter: parent.horizontalCenter; top: parent.top } width: 190; height: 190; path: side.path + "/Badge" }
        Label {
            anchors { left: parent.left; right: parent.right; top: parent.top; topMargin: 204 }
            horizontalAlignment: Text.AlignHCenter
            text: side.element.text
            kind: "heading"
        }
        Row {
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 272 }
            spacing: 8
            Repeater {
                model: here.at(side.path + "/Form").rows
                Rectangle {
                    width: 38
                    height: 38
                    radius: 8
                    color: here.colour
                    Label { anchors.fill: parent; horizontalAlignment: Text.AlignHCenter; text: here.text; kind: "caption"; tone: Theme.on(parent.color) }
                }
            }
        }
    }

    Item {
        id: left
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; right: table.left; margins: Theme.margin; rightMargin: Theme.gap }

        Rectangle {
            id: next
            width: parent.width
            height: parent.height - calendar.height - news.height - 2 * Theme.gap
            radius: Theme.radius
            color: Theme.surface
            border { color: nextTap.pressed ? Theme.accent : Theme.line; width: 2 }
            readonly property bool playing: here.at("NextFixture").enabled
            Item { // the colours in which they meet
                anchors { fill: parent; margins: 24 }
                visible: next.playing
                Rectangle { width: 10; height: parent.height; radius: 5; color: here.at("NextFixture/Home").colour ?? "transparent" }
                Rectangle { anchors.right: parent.right; width: 10; height: parent.height; radius: 5; color: here.at("NextFixture/Away").colour ?? "transparent" }
            }
            Label {
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 26 }
                path: "NextFixture/Competition"
                kind: "caption"
                tone: Theme.muted
                font.capitalization: Font.AllUppercase
                font.letterSpacing: 1.5
            }
            Item {
                anchors { fill: parent; topMargin: 116 }
                visible: next.playing
                Side { x: Math.max(20, parent.width / 4 - width / 2 - 20); path: "NextFixture/Home" }
                Side { x: Math.min(parent.width - width - 20, parent.width * 3 / 4 - width / 2 + 20); path: "NextFixture/Away" }
            }
            Label {
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 186 }
                path: "NextFixture/Date"
                kind: "heading"
                tone: Theme.accent
            }
            Label {
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 24 }
                path: "NextFixture/Stadium"
                kind: "small"
                tone: Theme.muted
            }
            Tap { id: nextTap; path: "NextFixture" }
        }

        Row {
            id: calendar
            anchors { top: next.bottom; topMargin: Theme.gap }
            width: parent.width
            height: 210
            spacing: Theme.gap
            Repeater {
                model: here.at("Calendar").rows
                Rectangle {
                    width: (calendar.width - 2 * Theme.gap) / 3
                    height: calendar.height
                    radius: Theme.radius
                    color: slotTap.pressed ? Theme.pressed : Theme.surface
                    border { color: Theme.line; width: 1 }
                    Crest { id: badge; x: 18; anchors.verticalCenter: parent.verticalCenter; width: 84; height: 84; path: "Badge" }
                    Column {
                        anchors { left: badge.right; leftMargin: 16; right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
                        spacing: 4
                        Label { width: parent.width; path: "Opponent"; kind: "strong"; wrapMode: Text.WordWrap; maximumLineCount: 2; fontSizeMode: Text.FixedSize; lineHeight: 0.9 }
                        Label { width: parent.width; path: "Date"; kind: "caption" }
                        Label { width: parent.width; path: "Venue"; kind: "caption"; tone: Theme.muted }
                    }
                    Tap { id: slotTap }
                }
            }
        }
        Label { anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: calendar.verticalCenter } path: "NoFixtures"; tone: Theme.muted }

        Row {
            id: news
            anchors { bottom: parent.bottom; left: parent.left; right: parent.right }
            spacing: Theme.gap
            Button { width: (parent.width - Theme.gap) / 2; height: 110; path: "Inbox"; icon: "icons/inbox" }
            Button { width: (parent.width - Theme.gap) / 2; height: 110; path: "News"; icon: "icons/news" }
        }
    }

    Panel {
        id: table
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom; margins: Theme.margin }
        width: 780
        headingPath: "Table/Title"
        List {
            anchors { fill: parent; leftMargin: -12; rightMargin: -20 }
            path: "Table/Rows"
            delegate: TableRow { height: 74; numbers: ["Played", "Difference"]; column: 66 }
        }
    }
}
