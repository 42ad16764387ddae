import QtQuick
import theme

// A club of a list: "Badge", "Name", "League", "Flag" and its "Stars".
ListRow {
    id: row
    height: 92
    Crest { x: 20; anchors.verticalCenter: parent.verticalCenter; width: 60; height: 60; path: "Badge" }
    Name { x: 104; width: (row.width - 640) * 0.55; height: parent.height; path: "Name"; kind: "strong" }
    Label {
        x: 124 + (row.width - 640) * 0.55; width: (row.width - 640) * 0.45; height: parent.height; path: "League"; kind: "small"
        tone: Theme.muted
    }
    Flag { anchors { right: stars.left; rightMargin: 28; verticalCenter: parent.verticalCenter } width: 54; height: 40; path: "Flag" }
    Stars { id: stars; anchors { right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter } size: 30; path: "Stars" }
}
