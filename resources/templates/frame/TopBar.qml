import QtQuick
import kit
import theme

// Where the person is, what time it is, what the club owns, and the way on.
Item {
    component Counter: Item {
        id: counter
        property string path
        property string icon
        property color tone: Theme.text
        width: content.width + 36
        height: Theme.bar
        Row {
            id: content
            anchors.centerIn: parent
            spacing: 12
            Picture { anchors.verticalCenter: parent.verticalCenter; width: 42; height: 42; name: counter.icon }
            Label { path: counter.path + "/Left/Amount"; kind: "number"; tone: counter.tone }
        }
        Tap { path: counter.path }
        Reward { path: counter.path; icon: counter.icon }
    }

    component Reward: Item { // bursts from the middle of the screen and flies home
        id: reward
        property string path
        property string icon
        property real way: 1
        readonly property point start: burst.running ? mapFromItem(bar.parent, bar.parent.width / 2, bar.parent.height / 2) : Qt.point(0, 0)
        anchors.fill: parent
        visible: burst.running
        Connections {
            target: here.at(reward.path)
            function onPlayed(animation) { if (animation === "Reward") burst.restart() }
        }
        NumberAnimation { id: burst; target: reward; property: "way"; from: 0; to: 1; duration: 1500 }
        Repeater {
            model: 14
            Picture {
                readonly property real turn: index * 2.4
                readonly property real out: Math.min(1, reward.way * 3)
                readonly property real home: Math.pow(Math.max(0, (reward.way - 0.3 - index * 0.012) / 0.55), 2)
                readonly property real away: Math.max(0, 1 - home)
                width: 56
                height: 56
                name: reward.icon
                x: 20 + away * (reward.start.x + Math.cos(turn) * out * (90 + 12 * index))
                y: reward.height / 2 - 28 + away * (reward.start.y + Math.sin(turn) * out * (90 + 12 * index))
                opacity: away > 0 ? 1 : 0
            }
        }
    }

    Rectangle {
        id: bar
        width: parent.width
        height: Theme.bar
        color: Theme.surface
        MouseArea { anchors.fill: parent }
        Rectangle { anchors.bottom: parent.bottom; width: parent.width; height: 2; color: Theme.line }

        Item {
            id: menu
            width: 124
            height: parent.height
            Rectangle { anchors.fill: parent; color: menuTap.pressed ? Theme.pressed : Theme.raised }
            Picture { anchors.centerIn: parent; width: 52; height: 52; name: "icons/menu"; tint: Theme.text }
            Tap { id: menuTap; path: "SideMenuButton" }
        }
        Crest {
            id: crest
            anchors { left: menu.right; leftMargin: 28; verticalCenter: parent.verticalCenter }
            width: 76
            height: 76
            path: "ClubLogo"
        }
        Column {
            id: names
            anchors { left: crest.right; leftMargin: 22; verticalCenter: parent.verticalCenter; right: counters.left; rightMargin: 20 }
            Label { width: parent.width; height: 50; path: "PageName"; kind: "heading" }
            Label { width: parent.width; height: 34; path: "TeamName"; kind: "caption"; tone: Theme.muted }
        }
        Item { anchors { left: crest.left; right: names.right; top: parent.top; bottom: parent.bottom } Tap { path: "TeamName" } }

        Row {
            id: counters
            anchors { right: day.left; rightMargin: 12 }
            Counter { path: "CurrencyBar/Cash"; icon: "icons/cash" }
            Counter { path: "CurrencyBar/Credits"; icon: "icons/credits" }
            Counter { path: "CurrencyBar/Morale"; icon: "icons/boosts" }
            Item {
                width: 92
                height: Theme.bar
                Picture { anchors.centerIn: parent; width: 72; height: 72; name: "icons/star"; tint: here.at("ClubPoints/star").selected ? Theme.gold : Theme.accent }
                Label { anchors.centerIn: parent; path: "ClubPoints/star/starlevel"; kind: "caption"; tone: here.at("ClubPoints/star").selected ? Theme.on(Theme.gold) : Theme.accentInk }
                Tap { path: "ClubPoints" }
                Reward { path: "ClubPoints"; icon: "icons/experience" }
            }
        }
        Item {
            id: day
            anchors { right: go.left; rightMargin: 24 }
            width: 220
            height: parent.height
            Column {
                anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
                Label { width: parent.width; height: 46; horizontalAlignment: Text.AlignRight; path: "GameCalendar/date-text"; kind: "number" }
                Label { width: parent.width; height: 34; horizontalAlignment: Text.AlignRight; path: "GameCalendar/Time-text"; kind: "caption"; tone: Theme.muted }
            }
            Tap { path: "GameCalendar" }
        }
        Button {
            id: go
            anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
            width: 300
            path: "ContinueBtn"
            key: "continue"
            icon: "icons/continue"
            weight: "primary"
        }
    }
}
