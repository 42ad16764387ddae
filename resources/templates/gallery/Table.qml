import QtQuick
import kit

Item {
    Label { x: Theme.margin; y: 20; path: "Title"; kind: "title" }
    Panel {
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; margins: Theme.margin; topMargin: 120; bottomMargin: 60 }
        width: 1180
        List { anchors.fill: parent; path: "Rows"; delegate: TableRow { column: 74 } }
    }
    Panel {
        anchors { right: parent.right; top: parent.top; margins: Theme.margin; topMargin: 120 }
        width: 620
        height: 520
        Column {
            width: parent.width
            spacing: 8
            Repeater { model: here.at("Fixtures").rows; FixtureRow {} }
        }
    }
}
