import QtQuick
import kit

Item {
    Label { anchors { left: parent.left; top: parent.top; leftMargin: Theme.margin; topMargin: 20 } path: "Title"; kind: "title" }
    Panel {
        anchors { fill: parent; margins: Theme.margin; topMargin: 120; bottomMargin: 60 }
        List { anchors.fill: parent; path: "Rows"; delegate: PlayerRow {} }
    }
}
