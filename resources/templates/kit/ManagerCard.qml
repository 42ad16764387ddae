import QtQuick
import scene
import theme

// Who the manager is: his figure, his level and the three columns of traits. For a screen and for a dialog.
Item {
    id: card

    Panel {
        id: person
        width: 380
        height: parent.height
        Picture {
            id: drawing
            anchors.fill: office
            path: "Figure"
            verticalAlignment: Image.AlignBottom
            opacity: 1 - office.presence
        }
        ManagersOffice {
            id: office
            readonly property int kind: ["suit", "tactical", "training"].indexOf(drawing.element.picture.slice(9)) // "managers/"
            anchors { fill: parent; bottomMargin: names.height + 10 }
            managers: kind < 0 ? [] : [kind]
            Connections { target: drawing.element; function onPlayed() { office.celebrate() } }
        }
        Column {
            id: names
            anchors.bottom: parent.bottom
            width: parent.width
            Label { width: parent.width; path: "Name"; kind: "heading"; horizontalAlignment: Text.AlignHCenter }
            Label { width: parent.width; path: "Type"; tone: Theme.muted; horizontalAlignment: Text.AlignHCenter }
        }
    }
    Panel {
        id: progress
        anchors { left: person.right; leftMargin: Theme.gap; right: parent.right }
        height: 152
        Row {
            id: level
            readonly property var element: here.at("Experience") // what the tutorial shows as one
            anchors.verticalCenter: parent.verticalCenter
            spacing: 24
            Item {
                width: 96
                height: 96
                Picture { anchors.fill: parent; name: "icons/star"; tint: Theme.gold }
                Label {
                    anchors { centerIn: parent; verticalCenterOffset: 4 } path: "Level"; kind: "strong"; tone: Theme.on(Theme.gold)
                }
            }
            Column {
                anchors.verticalCenter: parent.verticalCenter
                width: 480
                spacing: 10
                Item {
                    width: parent.width
                    height: 40
                    Label {
                        anchors { left: parent.left; right: experience.left; rightMargin: Theme.gap }
                        height: parent.height; key: "manager-level-title"; kind: "strong"
                    }
                    Label {
                        id: experience; anchors.right: parent.right; height: parent.height
                        path: "Experience"; kind: "number"; tone: Theme.muted
                    }
                }
                Progress { width: parent.width; path: "Experience"; tone: Theme.gold }
            }
        }
        Row {
            readonly property var element: here.at("Points")
            anchors { right: reset.left; rightMargin: 36; verticalCenter: parent.verticalCenter }
            spacing: 16
            Picture { anchors.verticalCenter: parent.verticalCenter; width: 56; height: 56; name: "icons/experience"; tint: Theme.gold }
            Column {
                Label { path: "Points"; kind: "heading" }
                Label { key: "manager-points"; kind: "caption"; tone: Theme.muted }
            }
        }
        Button {
            id: reset
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            width: price.width + 2 * Theme.padding; path: "Reset"; textPath: ""; weight: "quiet"
            Row {
                id: price
                anchors.centerIn: parent
                spacing: 12
                Label { anchors.verticalCenter: parent.verticalCenter; key: "reset"; kind: "button" }
                Picture { anchors.verticalCenter: parent.verticalCenter; width: 40; height: 40; name: "icons/credits" }
                Label { anchors.verticalCenter: parent.verticalCenter; path: "Reset"; kind: "button" }
            }
        }
    }
    Row {
        id: columns
        anchors {
            left: progress.left; right: parent.right; top: progress.bottom; topMargin: Theme.gap; bottom: parent.bottom
        }
        spacing: Theme.gap
        Repeater {
            model: here.at("Columns").rows
            Panel {
                id: column
                width: (columns.width - 2 * columns.spacing) / 3
                height: columns.height
                headingPath: "Title"
                Column {
                    id: traits
                    anchors { fill: parent; margins: -14; topMargin: -6 }
                    spacing: 8
                    Repeater {
                        model: here.at("Traits").rows
                        Rectangle {
                            readonly property bool known: here.at("Effect").text
                            width: traits.width
                            height: Math.min(128, (traits.height - 32) / 5)
                            radius: Theme.radius
                            color: known ? Theme.raised : "transparent"
                            border { width: 2; color: known ? Theme.raised : Theme.line }
                            Column {
                                anchors { left: parent.left; leftMargin: 18; verticalCenter: parent.verticalCenter }
                                width: parent.width - 164
                                spacing: 6
                                Name {
                                    width: parent.width; height: broken ? 60 : 37; path: "Name"; kind: "small"
                                    tone: parent.parent.known ? Theme.text : Theme.muted
                                }
                                Row {
                                    spacing: 14
                                    Row {
                                        anchors.verticalCenter: parent.verticalCenter
                                        spacing: 6
                                        Repeater {
                                            model: here.at("Marks").data.count ?? 0
                                            Rectangle {
                                                width: 22; height: 10; radius: 5
                                                color: index < here.at("Marks").value ? Theme.gold : Theme.pressed
                                            }
                                        }
                                    }
                                    Label { path: "Effect"; kind: "caption"; tone: Theme.good }
                                }
                            }
                            Button {
                                anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
                                width: 128; height: Math.min(Theme.touch, parent.height - 14)
                                path: "Upgrade"; textPath: ""
                                Row {
                                    anchors.centerIn: parent
                                    spacing: 10
                                    Picture {
                                        anchors.verticalCenter: parent.verticalCenter
                                        width: 32; height: 32; name: "icons/experience"
                                    }
                                    Label { path: "Upgrade"; kind: "number" }
                                }
                            }
                        }
                    }
                }
            }
        }
    }
    Rectangle { // a challenge forbids them
        anchors.fill: columns
        visible: here.at("Restriction").shown
        radius: Theme.radius
        color: Theme.shade
        MouseArea { anchors.fill: parent }
        Label { anchors.centerIn: parent; path: "Restriction"; kind: "heading" }
    }
}
