import QtQuick
import kit
import theme

Item {
    Filters { paths: ["Country", "Competition"] }
    Winners { anchors { fill: parent; margins: Theme.margin; topMargin: 152; bottomMargin: Theme.gap } path: "Content" }
    Label { anchors.centerIn: parent; path: "Nothing"; tone: Theme.muted }
}
