import QtQuick
import kit
import theme

Item {
    Filters {
        paths: ["Country", "Competition"]
        Stepper { width: 880; path: "Round"; wraps: false; lists: true }
    }
    RoundRows { anchors { fill: parent; margins: Theme.margin; topMargin: 152; bottomMargin: 0 } path: "Content" }
    Empty { path: "Nothing"; icon: "icons/domesticcup" }
}
