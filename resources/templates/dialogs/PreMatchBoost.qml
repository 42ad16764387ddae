import QtQuick
import kit
import theme

Dialog {
    id: dialog
    panelWidth: 1800
    panelHeight: 900
    closable: false

    Row {
        anchors { right: parent.right; top: parent.top; topMargin: -96 }
        height: 80
        spacing: 16
        Picture { anchors.verticalCenter: parent.verticalCenter; width: 44; height: 44; name: "icons/boosts" }
        Label { height: parent.height; path: "Available"; kind: "number" }
    }
    Row {
        id: players
        anchors { fill: parent; bottomMargin: Theme.touch + 32 }
        spacing: Theme.gap
        Repeater {
            model: here.at("Players").rows
            Rectangle {
                width: (players.width - 2 * players.spacing) / 3
                height: players.height
                radius: Theme.radius
                color: Theme.raised
                border { color: Theme.accent; width: here.at("Completed").shown ? 4 : 0 }
                Picture { x: 16; y: 20; width: 180; height: 180; path: "Photo" }
                Label { x: 216; y: 46; width: parent.width - x - 20; height: 60; path: "Name"; kind: "heading" }
                Chip { x: 216; y: 120; width: 110; path: "Position" }
                Rectangle { y: 200; x: 28; width: parent.width - 56; height: 2; color: Theme.line }
                Row { // what he is worth, and then what he could be
                    readonly property bool isRaised: here.at("NewRating").shown
                    anchors.horizontalCenter: parent.horizontalCenter
                    y: 226
                    height: 150
                    spacing: 24
                    move: Transition { NumberAnimation { property: "x"; duration: Theme.calm; easing.type: Easing.OutCubic } }
                    Rating { anchors.verticalCenter: parent.verticalCenter; width: 96; height: 96; path: "Rating" }
                    Picture {
                        anchors.verticalCenter: parent.verticalCenter; visible: parent.isRaised; width: 44
                        height: 44; name: "icons/continue"; tint: Theme.muted
                    }
                    Rating { width: 150; height: 150; path: "NewRating" }
                }
                Label {
                    y: 390; width: parent.width; height: 44; horizontalAlignment: Text.AlignHCenter
                    path: "Description"; kind: "small"; tone: Theme.muted
                }
                Column {
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 28 }
                    spacing: 12
                    Button { width: parent.width; path: "ButtonVideo"; icon: "icons/play" }
                    Button { width: parent.width; path: "ButtonBoost"; icon: "icons/bolt"; weight: "primary" }
                }
                Picture {
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 28 }
                    visible: here.at("Completed").shown; width: 88; height: 88; name: "icons/tick"
                    tint: Theme.good
                }
            }
        }
    }
    Button {
        anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter } width: 420
        path: "Continue"; icon: "icons/continue"
    }
}
