import QtQuick
import kit
import theme

Item {
    anchors { fill: parent; margins: Theme.margin }

    Panel {
        anchors { left: parent.left; right: effects.left; rightMargin: Theme.gap }
        height: parent.height
        heading: "youth-players"
        List {
            anchors { fill: parent; leftMargin: -12; rightMargin: -20; bottomMargin: -20 }
            path: "Rows"
            delegate: ListRow {
                id: row
                height: 124
                Chip { x: 16; y: 18; width: 104; path: "Position" }
                Flag { x: 140; y: 22; width: 54; height: 40; path: "Flag" }
                Label { x: 212; y: 14; width: row.width - 720; height: 54; path: "Name"; kind: "strong" }
                Label {
                    x: 16
                    y: 70
                    width: row.width - 520
                    height: 40
                    path: "Chemistry"
                    kind: "caption"
                    tone: Theme.muted
                    font.pixelSize: 26
                    minimumPixelSize: 20
                }
                Row {
                    anchors { right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter }
                    spacing: 14
                    Label { anchors.verticalCenter: parent.verticalCenter; width: 56; path: "Age"; kind: "number"; tone: Theme.muted }
                    Rating { width: 84; height: 84; path: "Rating" }
                    Picture { anchors.verticalCenter: parent.verticalCenter; width: 50; height: 50; path: "Development" }
                    Rating {
                        anchors.verticalCenter: parent.verticalCenter
                        width: 72
                        height: 72
                        visible: here.at("Potential").shown
                        path: "Potential/Lower"
                    }
                    Rating {
                        anchors.verticalCenter: parent.verticalCenter
                        width: 72
                        height: 72
                        visible: here.at("Potential").shown
                        path: "Potential/Higher"
                    }
                }
            }
        }
        Empty { path: "None"; icon: "icons/youth" }
    }
    FacilityEffects { id: effects; anchors.right: parent.right; width: 470; height: parent.height; effectsPath: "Effects" }
}
