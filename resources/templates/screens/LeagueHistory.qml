import QtQuick
import kit
import theme

Item {
    Filters { paths: ["Country", "Competition"] }
    Item {
        anchors { fill: parent; margins: Theme.margin; topMargin: 152; bottomMargin: Theme.gap }
        visible: here.at("Content").shown
        Winners {
            anchors { left: parent.left; right: months.visible ? months.left : parent.right; rightMargin: months.visible ? Theme.gap : 0 }
            height: parent.height
            path: "Content"
        }
        Panel {
            id: months
            anchors.right: parent.right
            width: 880
            height: parent.height
            visible: here.at("Content/Months").shown
            heading: "awards"
            List {
                anchors { fill: parent; leftMargin: -12; rightMargin: -20 }
                path: "Content/Months"
                delegate: ListRow {
                    height: 110
                    Picture { x: 12; anchors.bottom: parent.bottom; width: 108; height: 108; path: "Photo" }
                    Column {
                        anchors {
                            left: parent.left; leftMargin: 136; right: team.left; rightMargin: 12
                            verticalCenter: parent.verticalCenter
                        }
                        Label { width: parent.width; height: 32; path: "Month"; kind: "caption"; tone: Theme.gold }
                        Label { width: parent.width; height: 42; path: "Name"; kind: "strong" }
                        Label { width: parent.width; height: 32; path: "Award"; kind: "caption"; tone: Theme.muted }
                    }
                    Button {
                        id: team
                        anchors { right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
                        width: 330; path: "Team"; weight: "quiet"
                    }
                }
            }
        }
    }
    Empty { path: "Nothing"; icon: "icons/league" }
}
