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
        anchors { left: parent.left; right: parent.right; top: choice.bottom; topMargin: 24; bottom: parent.bottom }
        columns: 4
        spacing: 12
        Repeater {
            model: here.at("Clubs").rows
            Rectangle {
                width: (clubs.width - 36) / 4
                height: (clubs.height - 60) / 6
                radius: Theme.radius
                color: area.pressed ? Theme.pressed : Theme.raised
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
}
