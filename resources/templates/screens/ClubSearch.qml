import QtQuick
import kit
import theme

Panel {
    anchors { fill: parent; margins: Theme.margin }
    Input { width: 760; path: "Name"; maximumLength: 30 }
    ClubTable {
        anchors { fill: parent; topMargin: Theme.touch + 12; leftMargin: -8; rightMargin: -20; bottomMargin: -20 }
        path: "Clubs"
    }
    Empty { path: "Nothing"; icon: "icons/search" }
}
