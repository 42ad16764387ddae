import QtQuick
import kit
import theme

Dialog {
    id: choice
    panelWidth: 1860
    panelHeight: 1000
    readonly property real nameWidth: table.width - 1490 // what the other columns leave
    Item {
        id: table
        anchors.fill: parent
        Row {
            x: 20
            spacing: 14
            SortHead { width: 112; path: "Heads/Pos" }
            SortHead { width: 54; path: "Heads/Nat" }
            SortHead { width: choice.nameWidth; path: "Heads/Name" }
            SortHead { width: 118; path: "Heads/Info" }
            SortHead { width: 62; path: "Heads/Age" }
            SortHead { width: 152; path: "Heads/Wage" }
            SortHead { width: 156; path: "Heads/Value" }
            SortHead { width: 172; path: "Heads/Condition" }
            SortHead { width: 78; path: "Heads/Morale" }
            SortHead { width: 84; path: "Heads/Rating" }
            SortHead { width: 90; path: "Heads/Chemistry" }
        }
        List {
            anchors { fill: parent; topMargin: 68 }
            path: "Players"
            delegate: ListRow {
                height: 96
                Row {
                    x: 20
                    height: parent.height
                    spacing: 14
                    Chip { anchors.verticalCenter: parent.verticalCenter; width: 112; path: "Position" }
                    Flag { anchors.verticalCenter: parent.verticalCenter; width: 54; height: 40; path: "Flag" }
                    Label { width: choice.nameWidth; height: parent.height; path: "Name"; kind: "strong" }
                    Item {
                        width: 118; height: parent.height
                        Chip { anchors.verticalCenter: parent.verticalCenter; width: Math.min(implicitWidth, 114); path: "Info" }
                    }
                    Label { width: 62; height: parent.height; path: "Age"; kind: "number"; tone: Theme.muted }
                    Label { width: 152; height: parent.height; path: "Wage"; kind: "number" }
                    Label { width: 156; height: parent.height; path: "Value"; kind: "number" }
                    Condition { anchors.verticalCenter: parent.verticalCenter; width: 172; path: "Condition" }
                    Item {
                        width: 78; height: parent.height
                        Donut { anchors.verticalCenter: parent.verticalCenter; width: 60; height: 60; path: "Morale" }
                    }
                    Item {
                        width: 84; height: parent.height
                        Rating { anchors.verticalCenter: parent.verticalCenter; width: 70; height: 70; path: "Rating" }
                    }
                    Label { width: 90; height: parent.height; path: "Chemistry"; kind: "number"; tone: Theme.muted }
                    Button { anchors.verticalCenter: parent.verticalCenter; width: 200; height: 80; path: "Select" }
                }
            }
        }
    }
}
