import QtQuick
import theme

// Clubs under headings that sort. Filled by MarketTables.
Item {
    id: table
    property string path
    readonly property real free: width - 660 // as in ClubRow
    visible: here.at(path).shown
    SortHead { x: 104; width: table.free * 0.55; path: table.path + "/Heads/Name" }
    SortHead { x: 124 + table.free * 0.55; width: table.free * 0.45; path: table.path + "/Heads/League" }
    SortHead { x: table.width - 460; width: 76; path: table.path + "/Heads/Nat" }
    SortHead { x: table.width - 378; width: 334; path: table.path + "/Heads/Rating" }
    List {
        anchors { fill: parent; topMargin: 68 }
        path: table.path + "/Rows"
        delegate: ClubRow {}
    }
}
