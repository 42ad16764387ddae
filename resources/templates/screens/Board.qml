import QtQuick
import kit
import theme

Item {
    Tabs { anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 44 } path: "Tabs" }
    BoardPanels { anchors { fill: parent; margins: Theme.margin; topMargin: 152; bottomMargin: Theme.gap } path: "Board" }
    Panel {
        anchors { fill: parent; margins: Theme.margin; topMargin: 152; bottomMargin: Theme.gap }
        path: "Jobs"
        heading: "jobs"
        List {
            id: jobs
            anchors.fill: parent
            path: "Jobs/Rows"
            delegate: ListRow {
                id: job
                height: 132
                Crest {
                    id: badge
                    anchors { left: parent.left; leftMargin: 24; verticalCenter: parent.verticalCenter }
                    width: 92; height: 92; path: "Badge"
                }
                Column {
                    anchors {
                        left: badge.right; leftMargin: 28; right: ratings.left; rightMargin: 24
                        verticalCenter: parent.verticalCenter
                    }
                    Label { width: parent.width; path: "Club"; kind: "heading" }
                    Row {
                        spacing: 14
                        Flag { anchors.verticalCenter: parent.verticalCenter; path: "Flag" }
                        Label { path: "League"; kind: "small"; tone: Theme.muted }
                    }
                }
                Row {
                    id: ratings
                    anchors { right: view.left; rightMargin: 40; verticalCenter: parent.verticalCenter }
                    spacing: 40
                    Column {
                        spacing: 8
                        Label { key: "overall-rating"; kind: "caption"; tone: Theme.muted }
                        Stars { path: "OverallRating"; size: 28 }
                    }
                    Column {
                        spacing: 8
                        Label { key: "finance-rating"; kind: "caption"; tone: Theme.muted }
                        Stars { path: "FinanceRating"; size: 28 }
                    }
                }
                Button {
                    id: view
                    anchors { right: apply.left; rightMargin: 16; verticalCenter: parent.verticalCenter }
                    width: 190; path: "View"; key: "view"
                }
                Button {
                    id: apply
                    anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
                    width: 220; path: "Apply"; weight: "primary"
                }
            }
        }
        Label { anchors.centerIn: parent; path: "Jobs/None"; tone: Theme.muted }
        Label {
            anchors { right: parent.right; bottom: parent.top; bottomMargin: 21 }
            width: Math.min(implicitWidth, parent.width - 240) // beside the heading
            path: "Jobs/Hint"; kind: "small"; tone: Theme.muted
        }
    }
}
