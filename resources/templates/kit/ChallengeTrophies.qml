import QtQuick
import theme

// Bronze, silver and gold of a challenge with what they bring; what is won is ticked off.
Row {
    id: trophies
    property string path: "Trophies"
    property real size: 64
    spacing: 14
    Repeater {
        model: here.at(trophies.path).rows
        Rectangle {
            width: trophies.size * 2.2
            height: trophies.size * 2.2
            radius: 10
            color: Theme.raised
            border { width: here.selected ? 3 : 0; color: Theme.good }
            Picture {
                id: cup
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 8 }
                width: trophies.size; height: trophies.size; name: here.picture
            }
            Column {
                anchors { horizontalCenter: parent.horizontalCenter; top: cup.bottom; topMargin: 2 }
                component Gain: Row {
                    id: gain
                    property string path
                    property string icon
                    height: trophies.size * 0.46
                    spacing: 6
                    Picture { anchors.verticalCenter: parent.verticalCenter; width: 26; height: 26; name: gain.icon }
                    Label { height: parent.height; path: gain.path; kind: "caption" }
                }
                Gain { path: "Credits"; icon: "icons/credits" }
                Gain { path: "Boosts"; icon: "icons/boosts" }
            }
            Rectangle {
                anchors { right: parent.right; top: parent.top; margins: -8 }
                width: 40; height: 40; radius: 20
                visible: here.selected
                color: Theme.good
                Picture { anchors.centerIn: parent; width: 26; height: 26; name: "icons/tick"; tint: Theme.on(Theme.good) }
            }
        }
    }
}
