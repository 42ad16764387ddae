import QtQuick
import theme

// A competition's "Trophy" and its "Winners" through the years. Filled by WinnerRows.
Panel {
    id: winners
    heading: "CompetitionWinners"
    Picture {
        anchors.verticalCenter: parent.verticalCenter; width: 220; height: 220; path: winners.path + "/Trophy"
        missing: "Trophies/default"
    }
    List {
        anchors { fill: parent; leftMargin: 250; rightMargin: -20 }
        path: winners.path + "/Winners"
        delegate: ListRow {
            Label { x: 24; width: 100; height: parent.height; path: "Year"; kind: "number"; tone: Theme.muted }
            Crest { x: 136; anchors.verticalCenter: parent.verticalCenter; path: "Badge" }
            Label {
                anchors { left: parent.left; leftMargin: 220; right: parent.right; rightMargin: 16 }
                height: parent.height; path: "Club"; kind: "strong"
            }
        }
    }
}
