import QtQuick
import kit
import theme

Item {
    id: draw
    readonly property real ties: here.at("Cup/Ties").value // also those that are still to come

    component ClubOfTie: Item {
        id: side
        property string path
        property bool mirrored
        width: (parent.width - 120) / 2
        height: parent.height
        visible: here.at(path).shown
        Crest {
            id: badge; anchors.verticalCenter: parent.verticalCenter
            x: side.mirrored ? 0 : parent.width - width; width: Math.min(120, parent.height - 36)
            height: width; path: side.path + "/Badge"
        }
        Column {
            x: side.mirrored ? badge.width + 20 : 0
            width: parent.width - badge.width - 20
            anchors.verticalCenter: parent.verticalCenter
            Label {
                width: parent.width; path: side.path + "/Name"; kind: "strong"
                horizontalAlignment: side.mirrored ? Theme.start : Theme.end
            }
            Label {
                width: parent.width; path: side.path + "/League"; kind: "caption"; tone: Theme.muted
                horizontalAlignment: side.mirrored ? Theme.start : Theme.end
            }
        }
    }

    Row {
        id: head
        x: Theme.margin
        width: parent.width - 2 * Theme.margin
        height: 100
        Label { width: parent.width - 260; height: parent.height; path: "Title"; kind: "heading" }
        Label { width: 260; height: parent.height; path: "Date"; tone: Theme.muted; horizontalAlignment: Theme.end }
    }

    Item {
        anchors { fill: parent; margins: Theme.margin; topMargin: 100 }
        visible: here.at("Cup").shown
        Panel {
            anchors { fill: parent; bottomMargin: Theme.touch + Theme.gap }
            Picture { anchors.centerIn: parent; width: 360; height: 360; path: "Cup/Emblem" }
            List {
                anchors.fill: parent
                path: "Cup/Ties"
                delegate: ListRow {
                    height: Math.max(108, Math.min(190, ListView.view.height / draw.ties))
                    ClubOfTie { path: "Home" }
                    Label { anchors.centerIn: parent; text: "–"; kind: "heading"; tone: Theme.muted }
                    ClubOfTie { x: parent.width - width; path: "Away"; mirrored: true }
                }
            }
        }
        Row {
            anchors { right: parent.right; bottom: parent.bottom }
            spacing: Theme.gap
            Button { path: "Cup/Complete"; weight: "quiet" }
            Button { path: "Cup/Auto" }
            Button { path: "Cup/Next"; weight: "primary"; width: 340 }
            Button { path: "Cup/Continue"; weight: "primary"; width: 340 }
        }
    }

    Item {
        anchors { fill: parent; margins: Theme.margin; topMargin: 100 }
        visible: here.at("Groups").shown
        Panel {
            id: pot
            width: (parent.width - Theme.gap) / 2
            height: parent.height - Theme.touch - Theme.gap
            Picture {
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top } width: 150; height: 150
                path: "Groups/Emblem"
            }
            Column {
                anchors { left: parent.left; right: parent.right; top: parent.top; topMargin: 190 }
                spacing: 12
                visible: here.at("Groups/Picked").shown
                Crest { anchors.horizontalCenter: parent.horizontalCenter; width: 260; height: 260; path: "Groups/Picked/Badge" }
                Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Groups/Picked/Name"; kind: "title" }
                Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Groups/Picked/League"; tone: Theme.muted }
            }
        }
        Panel {
            anchors { left: pot.right; leftMargin: Theme.gap; right: parent.right }
            height: pot.height
            headingPath: "Groups/Title"
            List {
                anchors.fill: parent
                path: "Groups/Clubs"
                delegate: ListRow {
                    height: 120
                    Crest { x: 24; anchors.verticalCenter: parent.verticalCenter; width: 84; height: 84; path: "Badge" }
                    Column {
                        x: 132
                        width: parent.width - x - 20
                        anchors.verticalCenter: parent.verticalCenter
                        Label { width: parent.width; path: "Name"; kind: "strong" }
                        Label { width: parent.width; path: "League"; kind: "caption"; tone: Theme.muted }
                    }
                }
            }
        }
        Row {
            anchors { right: parent.right; bottom: parent.bottom }
            spacing: Theme.gap
            Button { path: "Groups/Finish"; weight: "quiet" }
            Button { path: "Groups/Next"; weight: "primary"; width: 340 }
        }
    }
}
