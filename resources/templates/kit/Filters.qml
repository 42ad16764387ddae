import QtQuick
import theme

// What a page shows of the football world: a drop-down for each path, and more controls beside them.
Row {
    id: filters
    property var paths
    anchors { left: parent.left; top: parent.top; leftMargin: Theme.margin; topMargin: 44 } // below the page dots
    height: Theme.touch
    spacing: Theme.gap
    Repeater {
        model: filters.paths
        DropDown { path: modelData; width: modelData === "Country" ? 380 : 540 }
    }
}
