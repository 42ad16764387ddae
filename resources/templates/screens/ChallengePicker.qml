import QtQuick
import kit
import theme

// Left the kinds, beside them the challenges of the chosen one.
Item {
    component Fact: Row { // what stands behind an icon
        id: fact
        property string path
        property string icon
        property var tint: Theme.muted
        height: 88
        spacing: 16
        Picture { anchors.verticalCenter: parent.verticalCenter; width: 40; height: 40; name: fact.icon; tint: fact.tint }
        Label {
            width: fact.width - 56; height: parent.height; path: fact.path; kind: "small"
            wrapMode: Text.WordWrap; maximumLineCount: 3; fontSizeMode: Text.Fit; lineHeight: 0.85
        }
    }

    MenuBackdrop { anchors.fill: parent }
    FullWidth { color: Theme.faded(Theme.background, 0.82) }
    Button { id: back; x: Theme.margin; y: Theme.margin; path: "Back"; icon: "icons/back"; weight: "quiet" }
    Column {
        anchors { left: list.left; verticalCenter: back.verticalCenter }
        Label { height: 62; path: "Title"; kind: "title" }
        Label { height: 36; path: "Text"; kind: "small"; tone: Theme.muted }
    }
    Button { anchors { right: list.right; verticalCenter: back.verticalCenter } path: "Completed"; icon: "icons/tick" }

    Column {
        id: kinds
        anchors { left: parent.left; leftMargin: Theme.margin; top: list.top }
        width: 300
        spacing: 8
        Repeater {
            model: here.at("Categories").rows
            ListRow { height: 96; Label { anchors { fill: parent; leftMargin: 28 } path: "Name"; kind: "button" } }
        }
    }
    List {
        id: list
        anchors {
            left: kinds.right; leftMargin: 28; right: parent.right; rightMargin: Theme.margin
            top: back.bottom; topMargin: 28; bottom: parent.bottom; bottomMargin: Theme.gap
        }
        path: "Challenges"
        ground: Theme.background
        spacing: 16
        delegate: Rectangle {
            width: ListView.view.width
            height: 206
            radius: Theme.radius
            color: Theme.surface
            border { color: Theme.line; width: 1 }
            Crest {
                id: badge; anchors { left: parent.left; leftMargin: 26; top: parent.top; topMargin: 22 } width: 104
                height: 104; path: "Badge"
            }
            Stars {
                anchors { horizontalCenter: badge.horizontalCenter; bottom: parent.bottom; bottomMargin: 24 }
                path: "Difficulty"; count: 5; size: 22
            }
            Column {
                id: goal
                anchors { left: badge.right; leftMargin: 30; verticalCenter: parent.verticalCenter }
                width: 380
                Label { width: parent.width; height: 54; path: "Title"; kind: "heading" }
                Label { width: parent.width; height: 40; path: "Club"; kind: "small"; tone: Theme.muted }
                Label {
                    width: parent.width; height: 76; path: "Goal"; kind: "small"; tone: Theme.gold
                    wrapMode: Text.WordWrap; maximumLineCount: 2; fontSizeMode: Text.FixedSize; lineHeight: 0.9
                }
            }
            Column {
                anchors { left: goal.right; leftMargin: 20; right: trophies.left; rightMargin: 20; verticalCenter: parent.verticalCenter }
                spacing: 6
                Fact { width: parent.width; path: "Optional"; icon: "icons/gold"; tint: undefined }
                Fact { width: parent.width; path: "Rule"; icon: "icons/lock"; tint: Theme.fair }
            }
            Column {
                id: trophies
                anchors { right: start.left; rightMargin: 24; verticalCenter: parent.verticalCenter }
                width: 268
                spacing: 6
                Repeater {
                    model: here.at("Trophies").rows
                    Row {
                        height: 46
                        spacing: 6
                        Picture { width: 44; height: 44; name: here.picture }
                        Picture { anchors.verticalCenter: parent.verticalCenter; width: 26; height: 26; name: "icons/credits" }
                        Label { width: 62; height: 46; path: "Credits"; kind: "number" }
                        Picture { anchors.verticalCenter: parent.verticalCenter; width: 26; height: 26; name: "icons/boosts" }
                        Label { width: 46; height: 46; path: "Boosts"; kind: "number" }
                        Picture {
                            anchors.verticalCenter: parent.verticalCenter; width: 32; height: 32
                            name: "icons/tick"; tint: Theme.good; visible: here.selected
                        }
                    }
                }
            }
            Button {
                id: start
                anchors { right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter; verticalCenterOffset: 20 }
                width: 220; path: "Start"; weight: "primary"
            }
            Label {
                anchors { horizontalCenter: start.horizontalCenter; bottom: start.top; bottomMargin: 8 }
                path: "Length"; kind: "small"; tone: Theme.muted
            }
            Label {
                anchors.centerIn: start
                path: "Done"; kind: "button"; tone: Theme.good
            }
        }
    }
}
