import QtQuick
import kit
import theme

Item {
    Panel {
        id: criteria
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; margins: Theme.margin }
        width: 620
        Column {
            id: column
            readonly property real half: (width - spacing) / 2
            width: parent.width
            spacing: 12
            component Pair: Row {
                property string first
                property string second
                spacing: column.spacing
                DropDown { width: column.half; path: "Criteria/" + parent.first }
                DropDown { width: column.half; path: "Criteria/" + parent.second }
            }
            Input { width: parent.width; path: "Name"; maximumLength: 20 }
            Pair { first: "Position"; second: "Role" }
            Pair { first: "MinAge"; second: "MaxAge" }
            Pair { first: "MinRating"; second: "MaxRating" }
            Pair { first: "MinValue"; second: "MaxValue" }
            Pair { first: "Nationality"; second: "Country" }
            Pair { first: "League"; second: "Club" }
            Row {
                spacing: column.spacing
                DropDown { width: column.half; path: "Criteria/Contract" }
                Button { width: column.half; path: "Interested"; icon: "icons/heart" }
            }
        }
    }
    Panel {
        id: results
        anchors { left: criteria.right; right: parent.right; top: parent.top; bottom: parent.bottom; margins: Theme.margin }
        anchors.leftMargin: Theme.gap
        Row {
            id: bar
            width: parent.width
            spacing: Theme.gap
            Tabs { width: parent.width - Theme.touch - Theme.gap; path: "Status" }
            Button { width: Theme.touch; path: "Reset"; textPath: ""; icon: "icons/refresh"; weight: "quiet" }
        }
        PlayerTable {
            anchors {
                fill: parent
                topMargin: 100
                leftMargin: -8
                rightMargin: -20
                bottomMargin: clubs.visible ? clubs.height + 20 : 20
            }
            path: "Players"
        }
        Label {
            anchors { right: parent.right; bottom: parent.bottom; bottomMargin: -20 }
            visible: !clubs.visible
            path: "Count"; kind: "caption"; tone: Theme.muted
        }
        Empty { path: "Nothing"; icon: "icons/search" }
        Item {
            id: clubs
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            height: 250
            visible: here.at("Clubs").shown
            Rectangle { width: parent.width; height: 2; color: Theme.line }
            ClubTable { anchors { fill: parent; topMargin: 4; leftMargin: -8; rightMargin: -20; bottomMargin: -20 } path: "Clubs" }
        }
    }
}
