import QtQuick
import theme

// The leading players of each statistic, two panels side by side; the rows of an element.
Scroll {
    id: panels
    bottomMargin: Theme.gap // they run out at the edge of the screen
    Flow {
        id: lists
        readonly property bool begun: Array.from(children).some(list => list.filled) // then all are equally high
        width: panels.width
        spacing: Theme.gap
        Repeater {
            model: panels.path ? here.at(panels.path).rows : here.rows
            Panel {
                id: panel
                readonly property bool filled: players.count > 0
                width: (panels.width - Theme.gap) / 2
                height: lists.begun ? 556 : 190
                Item {
                    id: heading
                    anchors { left: parent.left; right: parent.right; top: parent.top; topMargin: -16 }
                    height: 64
                    Label { id: title; height: parent.height; path: "Title"; kind: "heading" }
                    Chevron {
                        anchors { left: title.right; leftMargin: 18; verticalCenter: parent.verticalCenter }
                        rotation: -90; visible: here.at("Title").enabled
                    }
                    StatsHead { anchors { fill: parent; topMargin: 14 } }
                    Tap { path: "Title" }
                }
                Column {
                    anchors { fill: parent; topMargin: 56; leftMargin: -12; rightMargin: -12 }
                    spacing: 4
                    Repeater { id: players; model: here.at("Rows").rows; StatsRow {} }
                }
                Label { anchors { centerIn: parent; verticalCenterOffset: 24 } path: "None"; tone: Theme.muted } // below the heading
            }
        }
    }
}
