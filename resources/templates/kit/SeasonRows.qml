import QtQuick
import theme

// The seasons of a manager, in rows of a panel: the element "Career".
Item {
    id: table
    readonly property int column: 100
    Numbers {
        anchors { right: parent.right; rightMargin: 36 } height: 48
        keys: ["w", "d", "l", "win-percent-header", "trophies"]; column: table.column
    }
    List {
        anchors { fill: parent; topMargin: 48 }
        path: "Career"
        delegate: ListRow {
            height: 80
            Label { x: 20; width: 150; height: parent.height; path: "Season"; kind: "number"; tone: Theme.muted }
            Flag { x: 184; anchors.verticalCenter: parent.verticalCenter; width: 50; height: 37; path: "Flag" }
            Label {
                anchors { left: parent.left; leftMargin: 256; right: figures.left; rightMargin: 12 }
                height: parent.height; path: "Club"; kind: "strong"
            }
            Numbers {
                id: figures; anchors { right: parent.right; rightMargin: 16 } height: parent.height
                paths: ["Won", "Drawn", "Lost", "Share", "Trophies"]; column: table.column
            }
        }
    }
}
