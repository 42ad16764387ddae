import QtQuick
import kit
import theme

Panel {
    anchors { top: parent.top; bottom: parent.bottom; margins: Theme.margin; horizontalCenter: parent.horizontalCenter }
    width: 1300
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
