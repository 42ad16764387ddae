import QtQuick
import theme

// A player of a list: "Position", "Flag", "Name", "Age", "Condition", "Morale", "Value", "Rating".
ListRow {
    height: 92
    Chip { anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter } width: 84; path: "Position" }
    Flag { anchors { left: parent.left; leftMargin: 124; verticalCenter: parent.verticalCenter } width: 54; height: 40; path: "Flag" }
    Label {
        anchors { left: parent.left; leftMargin: 200; right: facts.left; rightMargin: 16 }
        height: parent.height; path: "Name"; kind: "strong"
    }
    Row {
        id: facts
        anchors { right: parent.right; rightMargin: 20 }
        height: parent.height
        spacing: 28
        Label { width: 56; height: parent.height; path: "Age"; kind: "number"; tone: Theme.muted; horizontalAlignment: Text.AlignHCenter }
        Condition { anchors.verticalCenter: parent.verticalCenter; path: "Condition" }
        Donut { width: 60; height: 60; anchors.verticalCenter: parent.verticalCenter; path: "Morale" }
        Label { width: 130; height: parent.height; path: "Value"; kind: "number"; horizontalAlignment: Theme.end }
        Rating { width: 68; height: 68; anchors.verticalCenter: parent.verticalCenter; path: "Rating" }
    }
}
