import QtQuick
import kit
import scene
import theme

Item {
    id: stadium
    SceneLoader {
        anchors { fill: parent; leftMargin: -layers.beside; rightMargin: side.width + Theme.margin + Theme.gap }
        active: stadium.visible // the graphics keep all that a scene has shown
        sourceComponent: StadiumView { path: "View" }
    }
    GroundFacts { anchors { left: parent.left; bottom: parent.bottom; margins: Theme.margin } factsPath: "Ground" }
    Button {
        anchors { right: side.left; rightMargin: 2 * Theme.gap; bottom: parent.bottom; bottomMargin: Theme.margin }
        width: 230
        path: "Grass"
    }

    component Arrow: Button {
        id: arrow
        property int turn
        anchors.verticalCenter: parent.verticalCenter
        width: Theme.touch
        Chevron { anchors.centerIn: parent; rotation: arrow.turn }
    }

    Panel {
        id: side
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom; margins: Theme.margin }
        width: 640

        Item {
            id: head
            width: parent.width
            height: 104
            Arrow { path: Theme.mirrored ? "Right" : "Left"; turn: 90 } // as the scene turns
            Column {
                anchors { left: parent.left; right: parent.right; leftMargin: Theme.touch + 12; rightMargin: Theme.touch + 12 }
                anchors.verticalCenter: parent.verticalCenter
                Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Stand"; kind: "heading" }
                Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Now"; kind: "small"; tone: Theme.muted }
            }
            Arrow { anchors.right: parent.right; path: Theme.mirrored ? "Left" : "Right"; turn: -90 }
        }
        Stepper { id: level; anchors { top: head.bottom; topMargin: 12 } width: parent.width; path: "Level"; wraps: false }
        Column {
            anchors { top: level.visible ? level.bottom : head.bottom; topMargin: 14 }
            width: parent.width
            Repeater {
                model: here.at("Figures").rows
                Column {
                    width: side.width - 2 * Theme.padding
                    height: 88
                    Label { width: parent.width; path: "Title"; kind: "caption"; tone: Theme.muted }
                    Row {
                        spacing: 14
                        Label { path: "Now"; kind: "number" }
                        Chevron { anchors.verticalCenter: parent.verticalCenter; visible: then.visible; rotation: -90; scale: 0.7 }
                        Label { id: then; path: "Then"; kind: "number"; tone: Theme.good }
                    }
                }
            }
        }
        Column {
            anchors.bottom: parent.bottom
            width: parent.width
            spacing: 14
            Label { width: parent.width; path: "Note"; kind: "small"; tone: Theme.muted; wrapMode: Text.WordWrap }
            Button {
                width: parent.width
                height: 104
                path: "Build"
                weight: "primary"
                textPath: ""
                Column {
                    anchors.centerIn: parent
                    Label {
                        anchors.horizontalCenter: parent.horizontalCenter; key: "facilities-upgrade"
                        kind: "button"; tone: Theme.accentInk
                    }
                    Label {
                        anchors.horizontalCenter: parent.horizontalCenter
                        path: "Build/Price"
                        kind: "strong"
                        tone: Theme.accentInk
                        opacity: element.data.tooDear ? 0.6 : 1
                    }
                }
            }
            Column {
                width: parent.width
                spacing: 16
                visible: here.at("Finish").shown
                Label { width: parent.width; path: "Finish/Time"; kind: "small"; tone: Theme.muted }
                Progress { width: parent.width; path: "Finish/Progress" }
                Button { width: parent.width; path: "Finish/Credits"; weight: "primary"; icon: "icons/credits" }
                Button { width: parent.width; path: "Finish/Video"; icon: "icons/play" }
            }
        }
    }
}
