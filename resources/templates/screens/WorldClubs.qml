import QtQuick
import kit
import theme

Item {
    Panel {
        id: countries
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; margins: Theme.margin }
        width: 480
        List {
            anchors { fill: parent; leftMargin: -8; rightMargin: -20; topMargin: -8; bottomMargin: -20 }
            path: "Countries"
            delegate: ListRow {
                Flag { x: 24; anchors.verticalCenter: parent.verticalCenter; width: 60; height: 44; path: "Flag" }
                Label { x: 108; width: parent.width - 128; height: parent.height; path: "Name"; kind: "strong" }
            }
        }
    }
    Panel {
        anchors { left: countries.right; leftMargin: Theme.gap; right: parent.right; top: parent.top; bottom: parent.bottom }
        anchors { topMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: Theme.margin }
        DropDown { width: 640; path: "League" }
        List {
            anchors { fill: parent; topMargin: Theme.touch + Theme.gap; leftMargin: -8; rightMargin: -20; bottomMargin: -20 }
            path: "Clubs"
            delegate: ClubRow {}
        }
    }
}
