import QtQuick
import kit
import theme

// Where the person is, who he is, what he owns, what time it is, and the way on.
Item {
    id: bar
    readonly property bool isReduced: !here.at("CurrencyBar").shown
    readonly property bool isVip: here.at("ClubPoints/star").selected
    readonly property int below: 20 // its lowest strip belongs to the names of the pages, which stand below it

    component Counter: Item {
        id: counter
        property string path
        property string icon
        width: content.width + 22
        height: Theme.bar
        Row {
            id: content
            anchors.centerIn: parent
            spacing: 10
            Picture { id: sign; anchors.verticalCenter: parent.verticalCenter; width: 40; height: 40; name: counter.icon }
            Label { path: counter.path + "/Left/Amount"; kind: "number" }
        }
        Tap { anchors.bottomMargin: bar.below; path: counter.path }
        Reward { path: counter.path; icon: counter.icon; home: sign }
    }

    // Bursts where the person has tapped, above everything, and is drawn home after two seconds.
    component Reward: Item {
        id: reward
        property string path
        property string icon
        property var tint
        property Item home
        property real time: 0
        property point start
        property point end
        parent: front
        visible: burst.running && here.shown // else there is no home to fly to
        Connections {
            target: here.at(reward.path)
            function onPlayed(animation) {
                if (animation !== "Reward") return
                reward.start = layers.finger
                reward.end = reward.home.mapToItem(front, 0, 0)
                burst.restart()
            }
        }
        NumberAnimation { id: burst; target: reward; property: "time"; from: 0; to: 3.2; duration: 3200 }
        Repeater {
            model: 16
            Picture {
                readonly property real age: reward.time - index * 0.03
                readonly property real out: 1 - Math.pow(1 - Math.min(1, Math.max(0, age / 0.7)), 3)
                readonly property real way: Math.pow(Math.min(1, Math.max(0, (age - 2) / 0.6)), 3)
                readonly property real far: out * (70 + 11 * index) + 10 * Math.max(0, age)
                readonly property real turn: index * 2.4 + reward.end.x // every kind its own way
                width: 56
                height: 56
                name: reward.icon
                tint: reward.tint
                x: (1 - way) * (reward.start.x - 28 + Math.cos(turn) * far) + way * reward.end.x
                y: (1 - way) * (reward.start.y - 28 + Math.sin(turn) * far) + way * reward.end.y
                scale: out * (1 - 0.3 * way)
                opacity: age > 0 && way < 1 ? 1 : 0
            }
        }
    }

    Item {
        id: ground
        width: parent.width
        height: Theme.bar
        FullWidth {
            visible: !bar.isReduced
            color: Theme.surface
            Rectangle { anchors.bottom: parent.bottom; width: parent.width; height: 2; color: Theme.line }
            MouseArea { anchors { fill: parent; bottomMargin: bar.below } }
        }

        Item {
            id: menu
            anchors.left: parent.left
            width: 128
            height: parent.height
            Rectangle { anchors.fill: parent; color: menuTap.pressed ? Theme.pressed : Theme.raised }
            Picture {
                anchors { left: parent.left; leftMargin: 24; verticalCenter: parent.verticalCenter }
                width: 50
                height: 50
                path: "SideMenuButton"
                tint: Theme.text
            }
            Chevron {
                anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
                rotation: -90 + 180 * layers.aside
            }
            Tap { id: menuTap; path: "SideMenuButton" }
        }
        Item {
            id: back
            anchors.left: menu.right
            width: here.at("BackBtn").shown ? 88 : 0
            height: parent.height
            visible: width > 0
            Rectangle { anchors.fill: parent; color: Theme.pressed; visible: backTap.pressed }
            Picture { anchors.centerIn: parent; width: 48; height: 48; name: "icons/back"; tint: Theme.text }
            Tap { id: backTap; path: "BackBtn" }
        }
        Crest {
            id: crest
            // Beside a full purse it makes room for a long title.
            readonly property real room: help.x - back.x - back.width - 102
            anchors { left: back.right; leftMargin: back.visible ? 8 : 24; verticalCenter: parent.verticalCenter }
            visible: title.implicitWidth * 0.7 < room
            width: visible ? 76 : 0
            height: 76
            path: "ClubLogo"
        }
        Column {
            id: names
            anchors { left: crest.right; leftMargin: 18; verticalCenter: parent.verticalCenter; right: help.left }
            Label {
                id: section
                width: parent.width + help.width
                height: 30
                visible: text && text !== here.at("PageName").text && here.at("PageName").shown
                path: "SectionName"
                kind: "caption"
                tone: Theme.muted
            }
            Label { id: title; width: parent.width; height: 46; path: "PageName"; kind: "heading" }
            Label { // in the last of three lines, as in the first, long names go on beside the question mark
                width: parent.width + (section.visible ? help.width : 0); height: 32
                path: "TeamName"; kind: "caption"; tone: Theme.muted; minimumPixelSize: 18
            }
        }
        Item { anchors { left: crest.left; right: names.right; top: parent.top; bottom: parent.bottom }
            Tap { anchors.bottomMargin: bar.below; path: "TeamName" }
        }
        Item { // what is this page for?
            id: help
            anchors { right: manager.left; rightMargin: 6 }
            width: here.at("ToolTip").shown ? 64 : 0
            height: parent.height
            visible: width > 0
            Picture {
                anchors.centerIn: parent; width: 40; height: 40; name: "icons/help"
                tint: helpTap.pressed ? Theme.text : Theme.faint
            }
            Tap { id: helpTap; anchors.bottomMargin: bar.below; path: "ToolTip" }
        }

        Item { // the manager: how far he has come, and what he can spend
            id: manager
            readonly property color tone: bar.isVip ? Theme.gold : Theme.accent
            anchors.right: counters.left
            width: 330
            height: parent.height
            visible: here.at("ClubPoints").shown
            Picture {
                id: star
                anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                width: 76
                height: 76
                name: "icons/star"
                tint: manager.tone
                Label { anchors.centerIn: parent; path: "ClubPoints/star/starlevel"; kind: "caption"; tone: Theme.on(manager.tone) }
            }
            Label {
                id: name
                anchors { left: star.right; leftMargin: 12; right: parent.right }
                y: 18
                height: 36
                path: "ClubPoints/managerName"
                kind: "caption"
                tone: bar.isVip ? Theme.gold : Theme.text
            }
            Progress {
                id: experience
                anchors { left: name.left; top: name.bottom; topMargin: 8 }
                width: 130
                height: 34
                path: "ClubPoints/progbar"
                time: 1500
                tone: Theme.faded(manager.tone, 0.6)
                Label {
                    anchors.centerIn: parent; width: parent.width - 12; horizontalAlignment: Text.AlignHCenter
                    path: "ClubPoints/progbar"; kind: "caption"; font.pixelSize: 26
                }
            }
            Row {
                anchors { left: experience.right; leftMargin: 14; verticalCenter: experience.verticalCenter }
                spacing: 6
                Picture { id: points; anchors.verticalCenter: parent.verticalCenter; width: 30; height: 30; name: "icons/experience" }
                Label { path: "ClubPoints/ManagerPointsIcon/Left/Amount"; kind: "caption"; tone: bar.isVip ? Theme.gold : Theme.muted }
            }
            Tap { anchors.bottomMargin: bar.below; path: "ClubPoints" }
            Reward { path: "ClubPoints/ManagerPointsIcon"; icon: "icons/experience"; home: points }
            Reward { path: "ClubPoints/star"; icon: "icons/star"; tint: Theme.gold; home: star }
        }
        Row {
            id: counters
            anchors { right: day.left; rightMargin: 4 }
            visible: !bar.isReduced
            Counter { path: "CurrencyBar/Cash"; icon: "icons/cash" }
            Counter { path: "CurrencyBar/Credits"; icon: "icons/credits" }
            Counter { path: "CurrencyBar/Morale"; icon: "icons/boosts" }
        }
        Item {
            id: day
            anchors { right: go.left; rightMargin: 24 }
            width: 178
            height: parent.height
            Column {
                anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
                Label {
                    width: parent.width; height: 46; horizontalAlignment: Theme.end
                    path: "GameCalendar/date-text"; kind: "number"
                }
                Label {
                    width: parent.width; height: 34; horizontalAlignment: Theme.end
                    path: "GameCalendar/Time-text"; kind: "caption"; tone: Theme.muted
                }
            }
            Tap { path: "GameCalendar" }
        }
        Loader {
            anchors { left: menu.right; leftMargin: 16; right: go.left; rightMargin: 16; verticalCenter: parent.verticalCenter }
            active: here.at("Grounds").shown
            sourceComponent: GroundsBar {}
        }
        Button {
            id: go
            anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
            width: 272
            path: "ContinueBtn"
            key: "continue"
            icon: "icons/continue"
            weight: "primary"
        }
    }
}
