import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1700
    panelHeight: 1010
    Row {
        id: choice
        spacing: Theme.gap
        DropDown { width: 560; path: "Countries" }
        DropDown { width: 700; path: "Leagues" }
    }
    Grid {
        id: clubs
        anchors { left: parent.left; right: parent.right; top: choice.bottom; topMargin: 24; bottom: club.top; bottomMargin: 24 }
        columns: 4
        spacing: 12
        Repeater {
            model: here.at("Clubs").rows
            Rectangle {
                width: (clubs.width - 36) / 4
                height: (clubs.height - 60) / 6
                radius: Theme.radius
                color: area.pressed ? Theme.pressed : Theme.raised
                border { width: here.selected ? 4 : 0; color: Theme.accent }
                Crest { id: badge; x: 16; anchors.verticalCenter: parent.verticalCenter; width: 76; height: 76; path: "Badge" }
                Label {
                    anchors { left: badge.right; leftMargin: 16; right: parent.right; rightMargin: 10 }
                    height: parent.height
                    path: "Name"
                    kind: "strong"
                    wrapMode: Text.WordWrap
                    maximumLineCount: 2
                    fontSizeMode: Text.Fit
                }
                Tap { id: area }
            }
        }
    }
    Item {
        id: club
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: 100
        visible: here.at("Club").shown
        Crest { id: crest; anchors.verticalCenter: parent.verticalCenter; width: 84; height: 84; path: "Club/Badge" }
        Name {
            anchors { left: crest.right; leftMargin: 24; right: strength.left; rightMargin: 24 }
            height: parent.height
            path: "Club/Name"
            kind: "strong"
        }
        Stars { id: strength; anchors { right: select.left; rightMargin: 40; verticalCenter: parent.verticalCenter } path: "Club/Stars" }
        Button {
            id: select
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            width: 360
            path: "Club/Select"
            weight: "primary"
        }
    }
}
