import QtQuick
import kit
import theme

// The user's league in front, whatever else is played beside it.
Item {
    id: day
    readonly property bool alone: others.count === 0

    Panel {
        anchors {
            left: parent.left; top: parent.top; bottom: parent.bottom; margins: Theme.margin
            topMargin: Theme.gap; bottomMargin: Theme.gap
        }
        anchors.leftMargin: day.alone ? (parent.width - width) / 2 : Theme.margin
        width: day.alone ? 1300 : (parent.width - 2 * Theme.margin - Theme.gap) / 2
        List { anchors { fill: parent; margins: -12; rightMargin: -20 } path: "First"; delegate: MatchdayRow {} }
    }
    Panel {
        anchors {
            right: parent.right; top: parent.top; bottom: parent.bottom; margins: Theme.margin
            topMargin: Theme.gap; bottomMargin: Theme.gap
        }
        width: (parent.width - 2 * Theme.margin - Theme.gap) / 2
        visible: !day.alone
        List { id: others; anchors { fill: parent; margins: -12; rightMargin: -20 } path: "Others"; delegate: MatchdayRow {} }
    }
}
