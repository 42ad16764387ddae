import QtQuick
import kit
import theme

Item {
    id: manager

    Tabs { anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 44 } path: "Tabs" }

    component View: Item {
        property string path
        anchors { fill: parent; margins: Theme.margin; topMargin: 152; bottomMargin: Theme.gap }
        visible: here.at(path).shown
    }

    View {
        path: "Stats"
        Panel {
            id: season
            width: 560
            height: parent.height
            heading: "manager-breakdown"
            Row {
                id: rating
                spacing: 30
                Rating { width: 140; height: 140; path: "Stats/Rating" }
                Column {
                    anchors.verticalCenter: parent.verticalCenter
                    Label { height: 76; path: "Stats/Won"; kind: "title" }
                    Label { key: "win-percentage"; kind: "caption"; tone: Theme.muted }
                }
            }
            Rectangle { // won, drawn and lost
                id: share
                anchors { top: rating.bottom; topMargin: 24 }
                width: parent.width
                height: 18
                radius: 9
                color: Theme.bad
                Progress { width: parent.width; path: "Stats/Drawn"; tone: Theme.fair; color: "transparent" }
                Progress { width: parent.width; path: "Stats/Won"; tone: Theme.good; color: "transparent" }
            }
            Row {
                anchors { top: share.bottom; topMargin: 20 }
                Repeater {
                    model: here.at("Stats/Season").rows
                    Column {
                        width: share.width / 5
                        Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Value"; kind: "heading" }
                        Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Title"; kind: "caption"; tone: Theme.muted }
                    }
                }
            }
            Column {
                anchors { bottom: parent.bottom }
                width: parent.width
                spacing: 12
                Row {
                    spacing: 20
                    Crest { width: 110; height: 110; path: "Stats/Club/Badge" }
                    Column {
                        anchors.verticalCenter: parent.verticalCenter
                        spacing: 8
                        Label { width: season.width - 190; path: "Stats/Club"; kind: "heading" }
                        Row {
                            spacing: 14
                            Flag { width: 46; height: 34; path: "Stats/Club/Flag" }
                            Label { height: 34; path: "Stats/Club/League"; kind: "caption"; tone: Theme.muted }
                        }
                    }
                }
                Label { key: "squad"; kind: "caption"; tone: Theme.muted }
                Stars { path: "Stats/Club/Squad" }
                Label { key: "finances"; kind: "caption"; tone: Theme.muted }
                Stars { path: "Stats/Club/Finances" }
            }
        }
        Panel {
            anchors { left: season.right; leftMargin: Theme.gap; right: parent.right }
            height: parent.height
            Item {
                id: table
                anchors { fill: parent; leftMargin: -12; rightMargin: -20 }
                readonly property int column: 100
                Numbers { anchors { right: parent.right; rightMargin: 36 } height: 48; keys: ["w", "d", "l", "win-percent-header", "trophies"]; column: table.column }
                List {
                    anchors { fill: parent; topMargin: 48 }
                    path: "Stats/Career"
                    delegate: ListRow {
                        height: 80
                        Label { x: 20; width: 150; height: parent.height; path: "Season"; kind: "number"; tone: Theme.muted }
                        Flag { x: 184; anchors.verticalCenter: parent.verticalCenter; width: 50; height: 37; path: "Flag" }
                        Label { anchors { left: parent.left; leftMargin: 256; right: figures.left; rightMargin: 12 } height: parent.height; path: "Club"; kind: "strong" }
                        Numbers { id: figures; anchors { right: parent.right; rightMargin: 16 } height: parent.height; paths: ["Won", "Drawn", "Lost", "Share", "Trophies"]; column: table.column }
                    }
                }
            }
        }
    }

    View {
        path: "Trophies"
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
                            Rectangle { anchors.bottom: parent.bottom; width: parent.width; height: 14; radius: 4; color: Theme.pressed }
                        }
                    }
                }
                Grid {
                    columns: 7
                    Repeater {
                        id: trophies
                        model: here.at("Trophies/Shelves").rows
                        Item {
                            width: (cabinet.width - 2 * Theme.padding) / 7
                            height: 226
                            Picture { anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 14 } width: 120; height: 180; verticalAlignment: Image.AlignBottom; name: here.picture; missing: "Trophies/default" }
                            Tap {}
                        }
                    }
                }
            }
            Label { anchors.centerIn: parent; path: "Trophies/None"; tone: Theme.muted }
        }
        Panel {
            anchors { left: cabinet.right; leftMargin: Theme.gap; right: parent.right }
            height: parent.height
            heading: "trophies"
            List {
                anchors { fill: parent; leftMargin: -12; rightMargin: -20 }
                path: "Trophies/Seasons"
                delegate: ListRow {
                    height: 104
                    Label { x: 20; width: 150; height: parent.height; path: "Season"; kind: "number"; tone: Theme.muted }
                    Column {
                        anchors { left: parent.left; leftMargin: 184; right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter }
                        Label { width: parent.width; path: "Competition"; kind: "strong" }
                        Row {
                            spacing: 16
                            Label { path: "Club"; kind: "caption"; tone: Theme.muted }
                            Label { path: "Place"; kind: "caption"; tone: Theme.faint }
                        }
                    }
                }
            }
        }
    }

    View {
        path: "Records"
        Flow {
            id: records
            anchors.fill: parent
            spacing: Theme.gap
            Repeater {
                model: here.at("Records").rows
                Panel {
                    readonly property int inRow: index < 4 ? 4 : 3
                    width: Math.floor((records.width - (inRow - 1) * records.spacing) / inRow)
                    height: (records.height - records.spacing) / 2
                    Column {
                        anchors.centerIn: parent
                        width: parent.width
                        spacing: 6
                        Picture { anchors.horizontalCenter: parent.horizontalCenter; width: 130; height: 130; path: "Picture" }
                        Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Value"; kind: "title" }
                        Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Name"; kind: "strong" }
                        Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Title"; kind: "small"; tone: Theme.muted }
                    }
                }
            }
        }
    }
}
