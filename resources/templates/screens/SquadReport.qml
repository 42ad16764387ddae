import QtQuick
import kit
import theme

Item {
    id: page
    anchors { fill: parent; margins: Theme.margin; bottomMargin: 0 }

    Tabs { id: tabs; width: parent.width; path: "Tabs" }

    Item {
        id: overview
        anchors {
            left: parent.left
            right: parent.right
            top: tabs.bottom
            topMargin: Theme.gap
            bottom: parent.bottom
            bottomMargin: Theme.margin
        }
        visible: here.at("Overview").shown

        Panel {
            id: facts
            width: 676
            height: parent.height
            Crest { id: badge; width: 64; height: 64; path: "Overview/Badge" }
            Stars { anchors { left: badge.right; leftMargin: 24; verticalCenter: badge.verticalCenter } path: "Overview/Stars"; size: 36 }
            Column {
                y: 72
                width: parent.width
                Repeater {
                    model: here.at("Overview/Figures").rows
                    Item {
                        width: facts.width - 2 * Theme.padding
                        height: 40
                        Label { height: parent.height; path: "Title"; tone: Theme.muted }
                        Label { anchors.right: parent.right; height: parent.height; path: "Value"; kind: "number" }
                    }
                }
            }
            Column {
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                spacing: 6
                Repeater {
                    model: here.at("Overview/Best").rows
                    PlayerCardSmall { width: facts.width - 2 * Theme.padding; height: 140; path: "Card" }
                }
            }
        }
        component Points: Panel {
            id: points
            property string list
            property string sign
            property color tone
            height: overview.height
            Column {
                width: parent.width
                spacing: 6
                Repeater {
                    model: here.at(points.list).rows
                    Row {
                        spacing: 18
                        Picture { y: 14; width: 38; height: 38; name: points.sign; tint: points.tone }
                        Label {
                            width: points.width - 2 * Theme.padding - 56
                            height: Math.max(66, implicitHeight)
                            text: here.text
                            kind: "small"
                            wrapMode: Text.WordWrap
                            fontSizeMode: Text.FixedSize // one for all
                        }
                    }
                }
            }
        }
        Points {
            id: good
            anchors { left: facts.right; leftMargin: Theme.gap }
            width: (parent.width - facts.width - 2 * Theme.gap) / 2
            list: "Overview/Good"
            sign: "icons/tick"
            tone: Theme.good
        }
        Points { anchors.right: parent.right; width: good.width; list: "Overview/Weak"; sign: "icons/warning"; tone: Theme.fair }
    }

    component Who: Item { // how every row begins
        property real nameWidth
        height: parent.height
        Chip { x: 16; anchors.verticalCenter: parent.verticalCenter; width: 104; path: "Position" }
        Flag { x: 140; anchors.verticalCenter: parent.verticalCenter; width: 54; height: 40; path: "Flag" }
        Label { x: 212; width: parent.nameWidth; height: parent.height; path: "Name"; kind: "strong" }
        Label { x: 222 + parent.nameWidth; height: parent.height; path: "Age"; kind: "number"; tone: Theme.muted }
    }
    Row {
        id: lists
        anchors {
            left: parent.left; right: parent.right; top: tabs.bottom; topMargin: Theme.gap
            bottom: parent.bottom; bottomMargin: Theme.margin
        }
        visible: here.at("Lists").shown
        spacing: Theme.gap
        readonly property bool isSplit: here.at("Lists/Second").shown
        Repeater {
            model: ["Lists/First", "Lists/Second"]
            Panel {
                id: list
                width: lists.isSplit ? (lists.width - Theme.gap) / 2 : lists.width
                height: lists.height
                path: modelData
                headingPath: modelData + "/Title"
                List {
                    anchors { fill: parent; leftMargin: -12; rightMargin: -20; bottomMargin: -Theme.padding }
                    path: list.path + "/Rows"
                    delegate: ListRow {
                        id: row
                        height: 100
                        Who { nameWidth: lists.isSplit ? 256 : 420 }
                        Label {
                            x: lists.isSplit ? 532 : 740
                            width: row.width - x - 110
                            height: parent.height
                            path: "Note"
                            kind: "small"
                            tone: Theme.muted
                            wrapMode: Text.WordWrap
                            fontSizeMode: Text.Fit
                        }
                        Rating {
                            anchors { right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter }
                            width: 74
                            height: 74
                            path: "Rating"
                        }
                    }
                }
                Label { anchors.centerIn: parent; path: list.path + "/None"; tone: Theme.muted }
            }
        }
    }
    Panel {
        anchors {
            left: parent.left; right: parent.right; top: tabs.bottom; topMargin: Theme.gap
            bottom: parent.bottom; bottomMargin: Theme.margin
        }
        path: "Talents"
        List {
            anchors { fill: parent; leftMargin: -12; rightMargin: -20; bottomMargin: -Theme.padding }
            path: "Talents/Rows"
            delegate: ListRow {
                height: 100
                Who { nameWidth: 480 }
                Row {
                    anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
                    spacing: 16
                    Rating { width: 74; height: 74; path: "Rating" }
                    Progress { anchors.verticalCenter: parent.verticalCenter; width: 260; path: "Progress" }
                    Rating { width: 74; height: 74; opacity: 0.5; path: "Next" }
                    Item { width: 30; height: 1 }
                    Picture { anchors.verticalCenter: parent.verticalCenter; width: 50; height: 50; path: "Development" }
                    Rating { width: 74; height: 74; path: "Lower" }
                    Rating { width: 74; height: 74; path: "Higher" }
                }
            }
        }
        Label { anchors.centerIn: parent; path: "Talents/None"; tone: Theme.muted }
    }
}
