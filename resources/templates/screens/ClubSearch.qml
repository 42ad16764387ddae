import QtQuick
import kit
import theme

Panel {
    anchors { fill: parent; margins: Theme.margin }
    Input { width: 760; path: "Name"; maximumLength: 30 }
    List {
        anchors { fill: parent; topMargin: Theme.touch + Theme.gap; leftMargin: -8; rightMargin: -20; bottomMargin: -20 }
        path: "Clubs"
        delegate: ClubRow {}
    }
    Empty { path: "Nothing"; icon: "icons/search" }
}
