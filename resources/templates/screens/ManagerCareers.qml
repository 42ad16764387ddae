import QtQuick
import kit
import theme

Item {
    Panel {
        id: totals
        width: 500
        height: parent.height
        heading: "all-careers"
        Label { id: won; path: "Won"; kind: "figure"; height: 90 }
        Label { anchors { left: won.right; leftMargin: 20 } height: 90; key: "win-percentage"; tone: Theme.muted }
        Rectangle { // won, drawn and lost
            id: share
            anchors { top: won.bottom; topMargin: 14 }
            width: parent.width
            height: 18
            radius: 9
            color: here.at("Won").enabled ? Theme.bad : Theme.pressed
            Progress { width: parent.width; path: "Drawn"; tone: Theme.drawn; color: "transparent" }
            Progress { width: parent.width; path: "Won"; tone: element.enabled ? Theme.good : Theme.pressed; color: "transparent" }
        }
        Column {
            anchors { top: share.bottom; topMargin: 30 }
            width: parent.width
            Repeater {
                model: here.at("Totals").rows
                Item {
                    width: share.width
                    height: 84
                    Label { width: parent.width - 110; height: parent.height; path: "Title"; tone: Theme.muted }
                    Label { anchors.right: parent.right; height: parent.height; path: "Value"; kind: "heading" }
                }
            }
        }
    }
    Panel {
        anchors { left: totals.right; leftMargin: Theme.gap; right: parent.right }
        height: parent.height
        SeasonRows { anchors { fill: parent; leftMargin: -12; rightMargin: -20 } }
        Label { anchors.centerIn: parent; path: "None"; tone: Theme.muted }
    }
}
