import QtQuick
import kit
import theme

Item {
    anchors { fill: parent; margins: Theme.margin }

    Grid {
        id: slots
        anchors { left: parent.left; right: effects.left; rightMargin: Theme.gap }
        height: parent.height
        columns: 3
        spacing: Theme.gap
        Repeater {
            model: here.at("Slots").rows
            Panel {
                id: slot
                width: (slots.width - 2 * Theme.gap) / 3
                height: (slots.height - Theme.gap) / 2
                headingPath: "Title"
                opacity: here.at("Locked").shown ? 0.55 : 1
                Column {
                    anchors.centerIn: parent
                    visible: here.at("Locked").shown
                    spacing: 14
                    Picture {
                        anchors.horizontalCenter: parent.horizontalCenter
                        width: 72
                        height: 72
                        name: "icons/lock"
                        tint: Theme.faint
                    }
                    Label { anchors.horizontalCenter: parent.horizontalCenter; path: "Locked"; tone: Theme.muted }
                }
                Picture {
                    anchors.centerIn: parent
                    anchors.verticalCenterOffset: -50
                    width: 110
                    height: 110
                    visible: here.at("Assign").shown
                    name: "icons/scouting"
                    tint: Theme.faint
                }
                Button { anchors { left: parent.left; right: parent.right; bottom: parent.bottom } path: "Assign"; weight: "primary" }
                Item {
                    anchors.fill: parent
                    visible: here.at("Search").shown
                    List {
                        id: facts
                        anchors { left: parent.left; right: parent.right; rightMargin: -20; top: parent.top; bottom: way.top }
                        path: "Search/Facts"
                        spacing: 0
                        delegate: Item {
                            width: facts.width - 20 // beside the mark
                            height: Math.max(40, value.implicitHeight)
                            Label { id: about; height: 40; path: "Label"; kind: "caption"; tone: Theme.muted }
                            Label {
                                id: value
                                anchors { left: about.right; leftMargin: 14; right: parent.right }
                                height: parent.height
                                path: "Value"
                                kind: "caption"
                                minimumPixelSize: 19 // many positions
                                horizontalAlignment: Theme.end
                                wrapMode: Text.Wrap
                                maximumLineCount: 2
                            }
                        }
                    }
                    Column {
                        id: way
                        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                        spacing: 10
                        Label { width: parent.width; path: "Search/Back"; kind: "small" }
                        Progress { width: parent.width; path: "Search/Progress"; implicitHeight: 12 }
                        Row {
                            id: faster
                            readonly property real room: parent.width - spacing
                            spacing: 12
                            Button { width: 0.4 * faster.room; height: 76; path: "Search/Finish"; icon: "icons/credits" }
                            Button { width: 0.6 * faster.room; height: 76; path: "Search/Video"; icon: "icons/play" }
                        }
                    }
                }
            }
        }
    }
    FacilityEffects { id: effects; anchors.right: parent.right; width: 470; height: parent.height; effectsPath: "Effects" }
}
