import QtQuick
import kit
import theme

Dialog {
    id: search
    panelWidth: 1840
    panelHeight: 1020

    component Choice: Column {
        id: choice
        property string path
        property string key
        spacing: 6
        Label { height: 34; key: choice.key; kind: "caption"; tone: Theme.muted }
        DropDown { width: choice.width; path: choice.path }
    }

    Tabs { anchors.right: parent.right; anchors.rightMargin: Theme.touch + 10; y: -108; width: 900; path: "Tabs" }

    Item {
        id: players
        anchors.fill: parent
        visible: here.at("Players").shown
        readonly property real column: (width - 2 * 36) / 3

        Label { height: 40; path: "Players/Positions/Title"; kind: "caption"; tone: Theme.muted }
        Flow { // the keeper, and three in each line before him
            id: positions
            y: 46
            width: players.column
            spacing: 6
            Repeater {
                model: here.at("Players/Positions/Rows").rows
                Rectangle {
                    width: index > 0 ? Math.floor((positions.width - 12) / 3) : positions.width
                    height: 80
                    radius: Theme.radius
                    color: here.selected ? Theme.accent : tap.pressed ? Theme.pressed : Theme.raised
                    Label {
                        anchors.fill: parent
                        horizontalAlignment: Text.AlignHCenter
                        text: here.text
                        kind: "button"
                        tone: here.selected ? Theme.accentInk : Theme.text
                    }
                    Tap { id: tap }
                }
            }
        }
        Column {
            anchors { bottom: parent.bottom; left: parent.left }
            width: players.column
            spacing: 14
            Choice { width: parent.width; path: "Players/Purpose"; key: "scout-purpose" }
            Choice { width: parent.width; path: "Players/Attribute"; key: "attributes-selected" }
        }

        Label { x: players.column + 36; height: 40; path: "Players/Countries/Title"; kind: "caption"; tone: Theme.muted }
        List {
            id: countries
            x: players.column + 36
            y: 46
            width: players.column
            height: parent.height - 46 - 280
            path: "Players/Countries/Rows"
            delegate: ListRow {
                height: 80
                Flag { x: 20; anchors.verticalCenter: parent.verticalCenter; width: 58; height: 43; path: "Flag" }
                Label { x: 96; width: parent.width - 110; height: parent.height; path: "Name" }
            }
        }
        Column {
            anchors.bottom: parent.bottom
            x: players.column + 36
            width: players.column
            spacing: 14
            Choice { width: parent.width; path: "Players/League"; key: "league" }
            Choice { width: parent.width; path: "Players/Nationality"; key: "nationality" }
        }

        Column {
            anchors.right: parent.right
            width: players.column
            spacing: 14
            Row {
                spacing: 16
                Choice { width: (players.column - 16) / 2; path: "Players/MinAge"; key: "minimum-age" }
                Choice { width: (players.column - 16) / 2; path: "Players/MaxAge"; key: "maximum-age" }
            }
            Row {
                spacing: 16
                Choice { width: (players.column - 16) / 2; path: "Players/MinValue"; key: "minimum-value" }
                Choice { width: (players.column - 16) / 2; path: "Players/MaxValue"; key: "maximum-value" }
            }
            Choice { width: parent.width; path: "Players/Contract"; key: "contract" }
            Choice { width: parent.width; path: "Players/Status"; key: "transfer-status" }
        }
        Column {
            anchors { right: parent.right; bottom: parent.bottom }
            width: players.column
            spacing: 16
            Row {
                spacing: 16
                Button { width: (players.column - 16) / 2; path: "Players/Previous" }
                Button { width: (players.column - 16) / 2; path: "Players/Reset" }
            }
            Button { width: parent.width; path: "Players/Search"; weight: "primary"; icon: "icons/search" }
        }
    }

    Item {
        anchors.fill: parent
        visible: here.at("Places").shown
        DropDown { id: country; width: 560; path: "Places/Country" }
        Stars { x: (parent.width - width) / 2; anchors.verticalCenter: country.verticalCenter; path: "Places/Stars" }
        Button { anchors.right: parent.right; width: 560; path: "Places/Start"; weight: "primary"; icon: "icons/scouting" }
        GridView {
            id: places
            anchors { fill: parent; topMargin: Theme.touch + 24 }
            clip: true
            cellWidth: width / 4
            cellHeight: 112
            model: here.at("Places/Rows").rows
            Connections {
                target: here.at("Places/Rows")
                function onPlayed(animation) { if (animation === "top") places.contentY = places.originY }
            }
            delegate: Item {
                width: places.cellWidth
                height: places.cellHeight
                Rectangle {
                    anchors { fill: parent; rightMargin: 12; bottomMargin: 12 }
                    radius: Theme.radius
                    color: here.selected ? Theme.faded(Theme.accentGround, 0.35) : tap.pressed ? Theme.pressed : Theme.raised
                    border { width: here.selected ? 3 : 0; color: Theme.accent }
                    Crest { id: badge; x: 14; anchors.verticalCenter: parent.verticalCenter; width: 70; height: 70; path: "Badge" }
                    Label {
                        anchors { left: badge.right; leftMargin: 14; right: parent.right; rightMargin: 10 }
                        height: parent.height
                        path: "Name"
                        kind: "strong"
                        wrapMode: Text.WordWrap
                        maximumLineCount: 2
                        fontSizeMode: Text.Fit
                    }
                    Tap { id: tap }
                }
            }
        }
    }
}
