import QtQuick
import kit
import theme

Item {
    id: competitions
    DropDown { id: countries; anchors.right: parent.right; width: 520; path: "Countries" }
    Scroll {
        anchors { fill: parent; topMargin: countries.visible ? countries.height + Theme.gap : 0 }
        Grid {
            id: grid
            columns: 2
            spacing: 16
            Repeater {
                model: here.at("Winners").rows
                Rectangle {
                    width: (competitions.width - 40) / 2
                    height: 112
                    radius: Theme.radius
                    color: Theme.surface
                    border { color: Theme.line; width: 1 }
                    Picture {
                        id: trophy
                        anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter }
                        width: 92; height: 92; path: "Trophy"; missing: "Trophies/default"
                    }
                    Column {
                        anchors {
                            left: trophy.right; leftMargin: 20; right: winner.left; rightMargin: 16
                            verticalCenter: parent.verticalCenter
                        }
                        Label { width: parent.width; path: "Competition"; kind: "caption"; tone: Theme.gold }
                        Label { width: parent.width; path: "Club"; kind: "heading" }
                    }
                    Crest {
                        id: winner
                        anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
                        width: 84; height: 84; path: "Badge"
                    }
                }
            }
        }
    }
}
