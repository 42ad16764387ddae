import QtQuick
import kit
import theme

Panel {
    anchors { fill: parent; margins: Theme.margin }
    Tabs { width: parent.width; path: "Tabs" }
    component Place: Item { anchors { fill: parent; topMargin: Theme.touch + 12; leftMargin: -8; rightMargin: -20; bottomMargin: -20 } }
    Place { PlayerTable { anchors.fill: parent; path: "Players" } }
    Place { PlayerTable { anchors.fill: parent; path: "Loans" } }
    Place { PlayerTable { anchors.fill: parent; path: "Watched"; removable: true } }
    Place { MoveTable { anchors.fill: parent; path: "Moves" } }
    Empty { path: "Nothing"; icon: "icons/transfers" }
}
