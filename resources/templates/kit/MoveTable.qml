import QtQuick
import theme

// Moves from one club to another under headings that sort. Filled by MarketTables.
Item {
    id: table
    property string path
    property bool detailed: false // with what the player is and is worth today
    readonly property real room: width - (detailed ? 962 : 716)
    readonly property real nameWidth: room * 0.24
    readonly property real clubWidth: room * 0.38
    visible: here.at(path).shown
    component Side: Item {
        id: side
        property string path
        width: table.clubWidth
        height: 86
        Crest { id: crest; anchors.verticalCenter: parent.verticalCenter; width: 50; height: 50; path: side.path + "/Badge" }
        Name { x: crest.visible ? 64 : 0; width: parent.width - x; height: parent.height; path: side.path + "/Name"; kind: "small" }
    }
    Row {
        x: 20
        spacing: 14
        SortHead { width: 100; path: table.path + "/Heads/Pos" }
        SortHead { width: 54; path: table.path + "/Heads/Nat" }
        SortHead { width: table.nameWidth; path: table.path + "/Heads/Name" }
        SortHead { visible: table.detailed; width: 60; path: table.path + "/Heads/Age" }
        SortHead { width: table.clubWidth; path: table.path + "/Heads/From" }
        SortHead { width: table.clubWidth; path: table.path + "/Heads/To" }
        SortHead { width: 170; path: table.path + "/Heads/Date" }
        SortHead { width: 170; path: table.path + "/Heads/Amount" }
        SortHead { visible: table.detailed; width: 158; path: table.path + "/Heads/Value" }
        SortHead { width: 84; path: table.path + "/Heads/Rating" }
    }
    List {
        anchors { fill: parent; topMargin: 68 }
        path: table.path + "/Rows"
        delegate: ListRow {
            height: 86
            Row {
                x: 20
                height: parent.height
                spacing: 14
                Item {
                    width: 100; height: parent.height
                    Chip { anchors.verticalCenter: parent.verticalCenter; width: 92; path: "Position" }
                }
                Flag { anchors.verticalCenter: parent.verticalCenter; width: 54; height: 40; path: "Flag" }
                Label { width: table.nameWidth; height: parent.height; path: "Name"; kind: "strong" }
                Label { visible: table.detailed; width: 60; height: parent.height; path: "Age"; kind: "number"; tone: Theme.muted }
                Side { path: "From" }
                Side { path: "To" }
                Label { width: 170; height: parent.height; path: "Date"; kind: "number"; tone: Theme.muted }
                Label { width: 170; height: parent.height; path: "Amount"; kind: "number" }
                Label { visible: table.detailed; width: 158; height: parent.height; path: "Value"; kind: "number" }
                Rating { width: 70; height: 70; anchors.verticalCenter: parent.verticalCenter; path: "Rating" }
            }
        }
    }
}
