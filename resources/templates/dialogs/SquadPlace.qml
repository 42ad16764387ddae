import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1500
    panelHeight: 960
    List {
        anchors.fill: parent
        path: "Players"
        delegate: ListRow {
            height: 96
            Chip { anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter } width: 110; path: "Position" }
            Flag { x: 150; anchors.verticalCenter: parent.verticalCenter; width: 54; height: 40; path: "Flag" }
            Label { x: 226; width: facts.x - x - 16; height: parent.height; path: "Name"; kind: "strong" }
            Row {
                id: facts
                anchors { right: parent.right; rightMargin: 16 }
                height: parent.height
                spacing: 28
                Label {
                    width: 56; height: parent.height; path: "Age"; kind: "number"; tone: Theme.muted
                    horizontalAlignment: Text.AlignHCenter
                }
                Condition { anchors.verticalCenter: parent.verticalCenter; path: "Condition" }
                Donut { width: 60; height: 60; anchors.verticalCenter: parent.verticalCenter; path: "Morale" }
                Rating { width: 68; height: 68; anchors.verticalCenter: parent.verticalCenter; path: "Rating" }
                Button { anchors.verticalCenter: parent.verticalCenter; width: 220; height: 80; path: "Select" }
            }
        }
    }
}
