import QtQuick
import kit
import theme

Item {
    id: page
    anchors.fill: parent

    Item {
        anchors.fill: parent
        visible: here.at("Picker").shown
        Label {
            height: 50
            key: "compare-player"
            kind: "caption"
            tone: Theme.muted
            capitals: true
            font.letterSpacing: 1.5
        }
        List {
            anchors { fill: parent; topMargin: 56 }
            path: "Picker/Rows"
            delegate: ListRow {
                id: row
                Chip { x: 20; anchors.verticalCenter: parent.verticalCenter; width: 112; path: "Position" }
                Flag { x: 156; anchors.verticalCenter: parent.verticalCenter; width: 54; height: 40; path: "Flag" }
                Label { x: 234; width: row.width - 480; height: parent.height; path: "Name"; kind: "strong" }
                Label { x: row.width - 200; height: parent.height; path: "Age"; kind: "number"; tone: Theme.muted }
                Rating {
                    anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
                    width: 70
                    height: 70
                    path: "Rating"
                }
            }
        }
        Label { anchors.centerIn: parent; path: "Picker/None"; tone: Theme.muted }
    }
    Item {
        anchors.fill: parent
        visible: here.at("Pair").shown
        readonly property real half: (width - Theme.gap) / 2
        PlayerCardSmall { id: first; width: parent.half; path: "Pair/First" }
        PlayerCardSmall { anchors.right: parent.right; width: parent.half; path: "Pair/Second" }
        ComparisonBars {
            anchors { top: first.bottom; topMargin: 30; left: parent.left; right: parent.right } path: "Pair/Bars"
        }
        Row {
            anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
            spacing: Theme.gap
            Button { width: 360; path: "Pair/Back" }
            Button { width: 360; path: "Pair/More" }
        }
    }
}
