import QtQuick
import kit
import theme

Item {
    Panel {
        id: cabinet
        width: 1000
        height: parent.height
        heading: "trophy-cabinet"
        Scroll {
            anchors.fill: parent
            Column { // the shelves
                Repeater {
                    model: Math.max(3, Math.ceil(trophies.count / 7))
                    Item {
                        width: cabinet.width - 2 * Theme.padding
                        height: 226
                        Row { // room for what is still to be won
                            visible: trophies.count === 0
                            opacity: 0.1
                            anchors { bottom: parent.bottom; bottomMargin: 14 }
                            Repeater {
                                model: 7
                                Picture {
                                    width: cabinet.width / 7.5; height: 160
                                    verticalAlignment: Image.AlignBottom; name: "Trophies/default"
                                }
                            }
                        }
                        Rectangle { anchors.bottom: parent.bottom; width: parent.width; height: 14; radius: 4; color: Theme.pressed }
                    }
                }
            }
            Grid {
                columns: 7
                Repeater {
                    id: trophies
                    model: here.at("Shelves").rows
                    Item {
                        width: (cabinet.width - 2 * Theme.padding) / 7
                        height: 226
                        Picture {
                            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 14 }
                            width: 120; height: 180; verticalAlignment: Image.AlignBottom; name: here.picture
                            missing: "Trophies/default"
                        }
                        Tap {}
                    }
                }
            }
        }
    }
    Panel {
        anchors { left: cabinet.right; leftMargin: Theme.gap; right: parent.right }
        height: parent.height
        heading: "trophies"
        List {
            anchors { fill: parent; leftMargin: -12; rightMargin: -20 }
            path: "Seasons"
            delegate: ListRow {
                height: 104
                Label { x: 20; width: 150; height: parent.height; path: "Season"; kind: "number"; tone: Theme.muted }
                Column {
                    anchors {
                        left: parent.left; leftMargin: 184; right: parent.right; rightMargin: 16
                        verticalCenter: parent.verticalCenter
                    }
                    Label { width: parent.width; path: "Competition"; kind: "strong" }
                    Row {
                        spacing: 16
                        Label { path: "Club"; kind: "caption"; tone: Theme.muted }
                        Label { path: "Place"; kind: "caption"; tone: Theme.faint }
                    }
                }
            }
        }
        Label { anchors.centerIn: parent; path: "None"; tone: Theme.muted }
    }
}
