import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1720
    panelHeight: 1000

    Item {
        id: waiting
        width: 470
        height: parent.height
        Label { width: parent.width; height: 60; path: "Unassigned"; kind: "strong"; tone: Theme.muted }
        List {
            anchors { fill: parent; topMargin: 66; bottomMargin: Theme.touch + Theme.gap }
            path: "Players"
            delegate: ListRow {
                Chip { x: 20; anchors.verticalCenter: parent.verticalCenter; width: 110; path: "Position" }
                Label { x: 146; width: parent.width - x - 12; height: parent.height; path: "Name"; kind: "strong" }
            }
        }
        Button { anchors.bottom: parent.bottom; width: parent.width; path: "AutoPick" }
    }

    Item {
        anchors { left: waiting.right; leftMargin: 36; right: parent.right; top: parent.top; bottom: parent.bottom }
        Tabs { id: pages; path: "Pages"; width: parent.width }
        Grid {
            id: grid
            anchors { top: pages.bottom; topMargin: Theme.gap }
            width: parent.width
            columns: 5
            spacing: 12
            readonly property real roomForOne: (parent.height - pages.height - Theme.touch - 2 * Theme.gap - 36) / 4
            Repeater {
                model: here.at("Numbers").rows
                Rectangle {
                    width: (grid.width - 48) / 5
                    height: grid.roomForOne
                    radius: Theme.radius
                    color: here.selected ? Theme.raised : "transparent"
                    border { color: Theme.line; width: here.selected ? 0 : 2 }
                    Shirt {
                        x: 8; width: parent.height - 54; height: width
                        anchors.horizontalCenter: parent.horizontalCenter; path: "Shirt"
                        opacity: here.selected ? 1 : 0.4
                    }
                    Label {
                        anchors { bottom: parent.bottom; bottomMargin: 6 } x: 8; width: parent.width - 16
                        height: 40; horizontalAlignment: Text.AlignHCenter; path: "Name"; kind: "caption"
                    }
                    Tap {}
                    Item {
                        anchors { right: parent.right; top: parent.top }
                        width: 88
                        height: 88
                        visible: here.at("Remove").shown
                        Picture {
                            anchors { right: parent.right; top: parent.top; margins: 17 } width: 30
                            height: 30; name: "icons/close"; tint: Theme.muted
                        }
                        Tap { path: "Remove" }
                    }
                }
            }
        }
        Row {
            anchors { bottom: parent.bottom; right: parent.right }
            spacing: Theme.gap
            Button { path: "Clear"; weight: "quiet" }
            Button { path: "Undo"; weight: "quiet" }
            Button { path: "Submit"; weight: "primary"; width: 300 }
        }
    }
}
