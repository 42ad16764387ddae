import QtQuick
import kit
import theme

Item {
    Filters { paths: ["Competition"] }
    StatsPanels { anchors { fill: parent; margins: Theme.margin; topMargin: 152; bottomMargin: 0 } path: "Content" }
    Empty { path: "Nothing"; icon: "icons/contcup" }
}
