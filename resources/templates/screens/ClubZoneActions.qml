import QtQuick
import kit
import theme

Item {
    id: page
    Grid {
        id: boxes
        anchors { fill: parent; margins: Theme.margin }
        columns: 3
        spacing: Theme.gap
        Repeater {
            model: here.at("Boxes").rows
            Panel {
                width: (boxes.width - 2 * Theme.gap) / 3
                height: (boxes.height - Theme.gap) / 2
                Label { width: parent.width; path: "Title"; kind: "heading" }
                Stars { y: 72; path: "Stars"; size: 26 }
                Column {
                    anchors.bottom: parent.bottom
                    width: parent.width
                    Label { path: "Amount"; kind: "figure" }
                    Label { width: parent.width; path: "Note"; tone: Theme.muted }
                    Label { width: parent.width; height: 44; path: "Bonus"; kind: "small"; tone: Theme.good }
                }
            }
        }
    }
}
