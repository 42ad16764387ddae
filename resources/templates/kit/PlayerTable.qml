import QtQuick
import theme

// Players of any club under headings that sort. Filled by MarketTables.
Item {
    id: table
    property string path
    property bool removable: false // each row has a button that takes it off the list
    readonly property real fixed: removable ? 702 : 600
    readonly property real clubWidth: (width - fixed) * 0.56
    readonly property real nameWidth: width - clubWidth - fixed
    visible: here.at(path).shown
    Row {
        x: 20
        spacing: 14
        SortHead { width: 100; path: table.path + "/Heads/Pos" }
        SortHead { width: 54; path: table.path + "/Heads/Nat" }
        SortHead { width: table.nameWidth; path: table.path + "/Heads/Name" }
        SortHead { width: 60; path: table.path + "/Heads/Age" }
        SortHead { width: table.clubWidth; path: table.path + "/Heads/Club" }
        SortHead { width: 158; path: table.path + "/Heads/Value" }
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
                Item {
                    width: table.nameWidth
                    height: parent.height
                    Picture {
                        id: lock; anchors.verticalCenter: parent.verticalCenter; width: 36; height: 36
                        name: "icons/lock"; tint: Theme.fair; visible: here.at("Forbidden").shown
                    }
                    Label { x: lock.visible ? 46 : 0; width: parent.width - x; height: parent.height; path: "Name"; kind: "strong" }
                }
                Label { width: 60; height: parent.height; path: "Age"; kind: "number"; tone: Theme.muted }
                Item {
                    width: table.clubWidth
                    height: parent.height
                    Crest { id: crest; anchors.verticalCenter: parent.verticalCenter; width: 50; height: 50; path: "Club/Badge" }
                    Name { x: crest.visible ? 64 : 0; width: parent.width - x; height: parent.height; path: "Club/Name"; kind: "small" }
                }
                Label { width: 158; height: parent.height; path: "Value"; kind: "number" }
                Rating { width: 70; height: 70; anchors.verticalCenter: parent.verticalCenter; path: "Rating" }
                Loader { active: table.removable; sourceComponent: remove; anchors.verticalCenter: parent.verticalCenter }
                Component {
                    id: remove
                    Button { width: Theme.touch; height: 70; path: "Remove"; textPath: ""; icon: "icons/delete"; weight: "quiet" }
                }
            }
        }
    }
}
