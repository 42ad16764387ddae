import QtQuick
import kit
import theme

Item {
    Filters {
        paths: ["Country", "Competition"]
        Stepper { width: 380; path: "Page"; wraps: false }
    }
    Panel {
        anchors { fill: parent; margins: Theme.margin; topMargin: 152 }
        path: "Panel"
        MoveTable { anchors { fill: parent; leftMargin: -8; rightMargin: -20; topMargin: -16; bottomMargin: -20 } path: "Moves" }
    }
    Empty { path: "Nothing"; icon: "icons/transfers" }
}
