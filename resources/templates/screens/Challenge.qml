import QtQuick
import kit
import theme

// What the challenge asks for, what the seasons have brought, and what can be won.
Item {
    Row {
        id: row
        anchors { fill: parent; margins: Theme.margin; topMargin: 52; bottomMargin: Theme.gap }
        spacing: Theme.gap
        component Task: Column {
            id: task
            property string key
            property string path
            width: parent.width
            spacing: 2
            Label { width: parent.width; height: 36; key: task.key; kind: "caption"; tone: Theme.muted }
            Label { width: parent.width; path: task.path; wrapMode: Text.WordWrap; maximumLineCount: 2; kind: "strong" }
        }
        Panel {
            width: (row.width - row.spacing) * 0.56
            height: row.height
            headingPath: "Title"
            Column {
                anchors { left: parent.left; right: parent.right }
                spacing: 22
                Row {
                    spacing: 24
                    Crest { width: 100; height: 100; path: "Badge" }
                    Label { height: 100; path: "Club"; kind: "heading" }
                }
                Task { key: "challenge-objective"; path: "Goal" }
                Row {
                    width: parent.width
                    spacing: 60
                    Column {
                        Label { height: 36; key: "current-position"; kind: "caption"; tone: Theme.muted }
                        Label { height: 70; path: "Position"; kind: "title" }
                    }
                    Column {
                        Label { height: 36; key: "challenge-length"; kind: "caption"; tone: Theme.muted }
                        Label { height: 70; path: "Length"; kind: "title" }
                    }
                    Column {
                        Label { height: 36; key: "difficulty"; kind: "caption"; tone: Theme.muted }
                        Item { width: 1; height: 14 }
                        Stars { path: "Difficulty"; count: 5; size: 40 }
                    }
                }
                Rectangle { width: parent.width; height: 2; color: Theme.line }
                Task { key: "optional-objective"; path: "Optional" }
                Row {
                    width: parent.width
                    height: 44
                    spacing: 20
                    Progress {
                        id: bar
                        anchors.verticalCenter: parent.verticalCenter
                        width: parent.width - 220; path: "Progress"
                        tone: element.selected ? Theme.good : !element.data.isLimit ? Theme.accent
                            : element.value < 1 ? Theme.fair : Theme.bad
                    }
                    Label { width: 200; height: parent.height; path: "Progress"; kind: "number" }
                }
                Rectangle { width: parent.width; height: 2; color: Theme.line }
                Task { key: "challenge-rules"; path: "Rule" }
            }
        }
        Column {
            width: (row.width - row.spacing) * 0.44
            spacing: Theme.gap
            Panel {
                width: parent.width
                height: row.height - 320 - parent.spacing
                heading: "challenge-progress"
                Label {
                    anchors { fill: parent; bottomMargin: 40 } path: "NoSeasons"; tone: Theme.muted
                    wrapMode: Text.WordWrap; horizontalAlignment: Text.AlignHCenter
                }
                List {
                    anchors.fill: parent
                    path: "Seasons"
                    delegate: ListRow {
                        Picture {
                            id: league; x: 16; anchors.verticalCenter: parent.verticalCenter
                            width: 60; height: 60; path: "Picture"
                        }
                        Label { x: 100; height: parent.height; path: "Season"; kind: "strong" }
                        Label { anchors { right: parent.right; rightMargin: 24 } height: parent.height; path: "Result"; kind: "heading" }
                    }
                }
            }
            Panel {
                width: parent.width
                height: 320
                heading: "rewards"
                ChallengeTrophies { anchors { horizontalCenter: parent.horizontalCenter; top: parent.top } size: 64 }
                Label {
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; bottomMargin: -12 }
                    height: 66; path: "Medals"; kind: "caption"; tone: Theme.muted; minimumPixelSize: 18
                    wrapMode: Text.WordWrap; fontSizeMode: Text.Fit; horizontalAlignment: Text.AlignHCenter
                }
            }
        }
    }
}
