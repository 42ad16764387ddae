import QtQuick
import kit
import theme

Item {
    Filters { paths: ["Country", "Competition"] }
    Winners { anchors { fill: parent; margins: Theme.margin; topMargin: 152; bottomMargin: Theme.gap } path: "Content" }
    Empty { path: "Nothing"; icon: "icons/domesticcup" }
}
