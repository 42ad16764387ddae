import QtQuick
import kit
import theme

Item {
    Row {
        id: filters
        spacing: Theme.gap
        DropDown { width: 420; path: "Country" }
        DropDown { width: 540; path: "Competition" }
    }
    BestTeam { anchors { fill: parent; topMargin: filters.height + Theme.gap } path: "Team" }
    Empty { path: "Nothing"; icon: "icons/squad" }
}
