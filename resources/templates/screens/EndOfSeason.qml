import QtQuick
import kit
import theme

// How the season went, and the way into the next one, where Continue always is.
Item {
    id: end

    Rectangle {
        id: bar
        width: parent.width
        height: Theme.bar
        color: Theme.surface
        Crest { id: badge; anchors { left: parent.left; leftMargin: Theme.margin; verticalCenter: parent.verticalCenter } width: 84; height: 84; path: "Badge" }
        Column {
            anchors { left: badge.right; leftMargin: 22; right: tabs.left; rightMargin: 22; verticalCenter: parent.verticalCenter }
            Label { width: parent.width; height: 50; path: "Club"; kind: "heading" }
            Label { width: parent.width; height: 34; path: "Season"; kind: "caption"; tone: Theme.muted }
        }
        Tabs { id: tabs; anchors { right: on.left; rightMargin: 24; verticalCenter: parent.verticalCenter } path: "Tabs" }
        Button { id: on; anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter } width: 300; path: "Continue"; icon: "icons/continue"; weight: "primary" }
    }

    Item {
        anchors { fill: parent; topMargin: bar.height + Theme.gap; leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: Theme.margin }
        visible: here.at("Stats").shown
        Panel {
            id: player
            width: 460
            height: parent.height
            Column {
                anchors.centerIn: parent
                width: parent.width
                spacing: 24
                Item {
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: 360
                    height: 360
                    Picture { anchors.fill: parent; path: "Stats/Player/Photo" }
                    Rating { anchors { right: parent.right; top: parent.top } width: 104; height: 104; path: "Stats/Player/Rating" }
                }
                Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Stats/Player/Name"; kind: "title" }
                Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Stats/Player/Title"; kind: "strong"; tone: Theme.gold; wrapMode: Text.WordWrap; fontSizeMode: Text.FixedSize }
            }
            Tap { path: "Stats/Player" }
        }
        Panel {
            anchors { left: player.right; right: squad.left; leftMargin: Theme.gap; rightMargin: Theme.gap }
            height: parent.height
            heading: "season-stats"
            Grid {
                id: records
                anchors.fill: parent
                columns: 2
                spacing: 16
                Repeater {
                    model: here.at("Stats/Records").rows
                    Rectangle {
                        width: (records.width - 16) / 2
                        height: (records.height - 48) / 4
                        radius: Theme.radius
                        color: index === 0 ? Theme.accent : Theme.raised
                        Column {
                            anchors.centerIn: parent
                            width: parent.width - 32
                            Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Value"; kind: "figure"; color: index === 0 ? Theme.accentInk : Theme.text }
                            Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Title"; kind: "small"; color: index === 0 ? Theme.accentInk : Theme.muted }
                        }
                    }
                }
            }
        }
        Panel {
            id: squad
            anchors.right: parent.right
            width: 440
            height: parent.height
            heading: "squad"
            Column {
                id: figures
                anchors.fill: parent
                Repeater {
                    model: here.at("Stats/Squad").rows
                    Item {
                        width: figures.width
                        height: figures.height / 5
                        Column {
                            anchors.verticalCenter: parent.verticalCenter
                            width: parent.width
                            Label { width: parent.width; path: "Title"; kind: "small"; tone: Theme.muted }
                            Label { width: parent.width; path: "Value"; kind: "title" }
                        }
                        Rectangle { anchors.bottom: parent.bottom; width: parent.width; height: 1; color: Theme.line; visible: index < 4 }
                    }
                }
            }
        }
    }

    Item {
        id: competitions
        anchors { fill: parent; topMargin: bar.height + Theme.gap; leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: Theme.margin }
        visible: here.at("Winners").shown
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
                        Picture { id: trophy; anchors { left: parent.left; leftMargin: 20; verticalCenter: parent.verticalCenter } width: 92; height: 92; path: "Trophy"; missing: "Trophies/default" }
                        Column {
                            anchors { left: trophy.right; leftMargin: 20; right: winner.left; rightMargin: 16; verticalCenter: parent.verticalCenter }
                            Label { width: parent.width; path: "Competition"; kind: "caption"; tone: Theme.gold }
                            Label { width: parent.width; path: "Club"; kind: "heading" }
                        }
                        Crest { id: winner; anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter } width: 84; height: 84; path: "Badge" }
                    }
                }
            }
        }
    }
}
