import QtQuick
import kit
import theme

Item {
    anchors { fill: parent; margins: Theme.margin }

    Panel {
        id: drills
        width: 560
        height: parent.height
        heading: "set-drills"
        Grid {
            id: tiles
            anchors.fill: parent
            columns: 2
            spacing: 16
            Repeater {
                model: here.at("Drills").rows
                Rectangle {
                    width: (tiles.width - 16) / 2
                    height: (tiles.height - 32) / 3
                    radius: Theme.radius
                    color: tap.pressed ? Theme.pressed : Theme.raised
                    Column {
                        anchors { fill: parent; margins: 18 }
                        spacing: 8
                        Item {
                            width: parent.width
                            height: 64
                            Picture { width: 64; height: 64; path: "Icon"; tint: Theme.accent }
                            Stars {
                                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                                path: "Stars"
                                count: 5
                                size: 22
                            }
                        }
                        Label { width: parent.width; path: "Name"; kind: "strong" }
                        Row {
                            spacing: 8
                            Label { path: "Effect"; kind: "number"; tone: Theme.good }
                            Picture {
                                anchors.verticalCenter: parent.verticalCenter
                                width: 28
                                height: 28
                                name: "icons/bolt"
                                tint: Theme.muted
                            }
                            Label { path: "Fitness"; kind: "number"; tone: Theme.muted }
                        }
                    }
                    Tap { id: tap }
                }
            }
        }
    }
    Panel {
        id: week
        anchors { left: drills.right; leftMargin: Theme.gap; right: effects.left; rightMargin: Theme.gap }
        height: parent.height
        heading: "weekly-schedule"
        Grid {
            id: slots
            y: 24
            width: parent.width
            height: parent.height - y - Theme.touch - 24
            columns: 3
            spacing: 16
            Repeater {
                model: here.at("Slots").rows
                Rectangle {
                    width: (slots.width - 32) / 3
                    height: (slots.height - 32) / 3
                    radius: Theme.radius
                    readonly property bool isEmpty: !here.at("Icon").shown
                    color: here.selected ? Theme.faded(Theme.accentGround, 0.35) : isEmpty ? "transparent" : Theme.raised
                    border { width: here.selected ? 4 : 2; color: here.selected ? Theme.accent : Theme.line }
                    opacity: here.enabled ? 1 : 0.5
                    Behavior on color { ColorAnimation { duration: Theme.calm } }
                    Picture {
                        anchors { horizontalCenter: parent.horizontalCenter; bottom: name.top; bottomMargin: 10 }
                        width: 72
                        height: 72
                        path: "Icon"
                        tint: Theme.text
                    }
                    Label {
                        id: name
                        anchors { left: parent.left; right: parent.right; margins: 12; verticalCenter: parent.verticalCenter }
                        anchors.verticalCenterOffset: parent.isEmpty ? 0 : 46
                        height: 68
                        path: "Name"
                        kind: "small"
                        tone: parent.isEmpty ? Theme.muted : Theme.text
                        horizontalAlignment: Text.AlignHCenter
                        wrapMode: Text.WordWrap
                        fontSizeMode: Text.Fit
                    }
                    Tap {}
                }
            }
        }
        TrainingActions { anchors { left: parent.left; right: parent.right; bottom: parent.bottom } path: "Actions" }
    }
    Panel {
        id: effects
        anchors.right: parent.right
        width: 430
        height: parent.height
        heading: "drill-effects"
        Column {
            width: parent.width
            Repeater {
                model: here.at("Effects").rows
                Item {
                    width: effects.width - 2 * Theme.padding
                    height: 78
                    Label {
                        width: parent.width - 120
                        height: parent.height
                        path: "Name"
                        tone: here.selected ? Theme.text : Theme.muted
                    }
                    Label {
                        anchors.right: parent.right
                        height: parent.height
                        path: "Value"
                        kind: "number"
                        tone: here.selected ? Theme.good : Theme.muted
                    }
                }
            }
            Item {
                width: parent.width
                height: 78
                Label {
                    width: parent.width - 120; height: parent.height; key: "injury-risk-a-day"; kind: "small"; wrapMode: Text.WordWrap
                }
                Label { anchors.right: parent.right; height: parent.height; path: "Injuries"; kind: "number" }
            }
            Item {
                width: parent.width
                height: 62
                Label { width: parent.width - 120; height: parent.height; key: "fitness-title" }
                Label { anchors.right: parent.right; height: parent.height; path: "Fitness"; kind: "number" }
            }
            Progress { width: parent.width; path: "Fitness"; tone: Theme.good }
        }
    }
    MouseArea { anchors { fill: parent; margins: -Theme.margin } visible: here.at("Playing").shown } // a run takes every tap
}
