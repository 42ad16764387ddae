import QtQuick
import kit
import theme

Panel {
    anchors { fill: parent; margins: Theme.margin }
    headingPath: "Title"
    List {
        anchors.fill: parent
        path: "Rows"
        delegate: ListRow {
            Crest { id: crest; path: "Logo"; anchors.verticalCenter: parent.verticalCenter; x: 24; width: 64; height: 64 }
            Label { path: "Club"; anchors { left: crest.right; leftMargin: 24; verticalCenter: parent.verticalCenter } }
        }
    }
}
