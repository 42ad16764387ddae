import QtQuick
import kit
import theme

Item {
    id: menu
    property real there: 0 // the menu and the manager come from their sides
    NumberAnimation on there { to: 1; duration: 350; easing.type: Easing.OutCubic }
    MenuBackdrop { anchors.fill: parent; opacity: 0.3 + 0.7 * menu.there } // from the light behind the sign
    Rectangle { // a calm ground for the buttons
        anchors { fill: parent; leftMargin: -layers.beside; rightMargin: -layers.beside }
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: 0; color: Theme.faded(Theme.background, 0.94) }
            GradientStop { position: 0.36; color: Theme.faded(Theme.background, 0.7) }
            GradientStop { position: 0.6; color: "transparent" }
        }
    }
    Picture { // the person himself
        anchors { right: parent.right; rightMargin: 230; bottom: parent.bottom; bottomMargin: -120 * (1 - menu.there) }
        width: 430
        height: 559
        opacity: menu.there
        path: "ManagerPlaceholder"
    }
    Rectangle {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        anchors { leftMargin: -layers.beside; rightMargin: -layers.beside }
        height: 260
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.faded(Theme.background, 0) }
            GradientStop { position: 1; color: Theme.faded(Theme.background, 0.75) }
        }
    }
    Column {
        id: ways
        anchors { left: parent.left; leftMargin: 120 - 80 * (1 - menu.there); verticalCenter: parent.verticalCenter }
        width: 620
        opacity: menu.there
        spacing: Theme.gap

        component Half: Button { width: (ways.width - Theme.gap) / 2 }

        Item {
            width: parent.width
            height: 150
            Picture { anchors.left: parent.left; width: 460; height: 140; name: "KXC_Logo" }
            Column { // what he has paid for
                anchors { right: parent.right; top: parent.top; topMargin: 18 }
                readonly property var vip: here.at("VIPBadge")
                visible: vip.shown
                spacing: 2
                Picture {
                    anchors.horizontalCenter: parent.horizontalCenter
                    width: 64
                    height: 64
                    name: "icons/vip" + (parent.vip.selected ? "" : "?f4c64f=c3cddc&cf9a2c=8795ad")
                }
                Label { height: 34; path: "VIPBadge"; kind: "caption"; tone: parent.vip.selected ? Theme.gold : Theme.silver }
            }
        }
        Panel { // the last career
            id: last
            path: "continuePanel"
            width: parent.width
            height: 344
            Crest { id: crest; anchors.left: parent.left; width: 164; height: 164; path: "continuePanel/ClubBadge" }
            Column {
                anchors { left: crest.right; leftMargin: Theme.padding; right: parent.right; verticalCenter: crest.verticalCenter }
                spacing: 2
                Label { width: parent.width; height: 56; path: "continuePanel/Name"; kind: "heading" }
                Label {
                    width: parent.width; height: 40; path: "continuePanel/Challenge"; kind: "small"; tone: Theme.gold
                    visible: text !== ""
                }
                Row {
                    height: 48
                    spacing: 14
                    Label { id: place; height: parent.height; path: "continuePanel/Place"; kind: "strong"; visible: text !== "" }
                    Rectangle {
                        width: 2; height: 26; anchors.verticalCenter: parent.verticalCenter; color: Theme.line
                        visible: place.visible
                    }
                    Label { height: parent.height; path: "continuePanel/GameDate" }
                }
                Row {
                    height: 40
                    spacing: 8
                    Label { height: parent.height; key: "save-date"; kind: "caption"; tone: Theme.muted }
                    Label { height: parent.height; path: "continuePanel/SaveDate"; kind: "caption"; tone: Theme.muted }
                }
            }
            Button {
                anchors.bottom: parent.bottom; width: parent.width; height: 104
                path: "continuePanel/continueBtn"; icon: "icons/continue"; weight: "primary"
            }
        }
        Button { width: parent.width; height: 104; path: "NewGameNoSave"; weight: "primary" }
        Row {
            spacing: Theme.gap
            Half { path: "careerModeBtn"; icon: "icons/save" }
            Half { path: "challengeModeBtn"; icon: "icons/domesticcup" }
        }
        Row {
            spacing: Theme.gap
            Half { path: "SettingsBtn"; icon: "icons/settings"; CountMark { path: "SettingsBtn/Unread" } }
            Half { path: "ExitBtn"; icon: "icons/exit"; weight: "quiet" }
        }
    }
    Label {
        anchors { left: ways.left; bottom: parent.bottom; bottomMargin: Theme.gap } path: "GameVersionText"
        kind: "caption"; tone: Theme.muted; opacity: menu.there
    }

    Row {
        id: top
        anchors { right: parent.right; rightMargin: Theme.margin; top: parent.top; topMargin: 28 } // short messages go below
        spacing: Theme.gap
        opacity: menu.there
        Button { path: "Profile"; icon: "icons/manager" }
        Button { path: "NewsFeed"; icon: "icons/news"; CountMark { path: "NewsFeed/New" } }
    }
    Rectangle {
        anchors { fill: pages; margins: -8 }
        visible: pages.height > 0
        opacity: menu.there
        radius: Theme.radius + 6
        color: Theme.surface
        border { color: Theme.pressed; width: 2 }
    }
    SocialMedia {
        id: pages
        anchors { right: parent.right; rightMargin: Theme.margin + 8; top: top.bottom; topMargin: 60 }
        opacity: menu.there
    }
    Panel { // the next edition of the game
        anchors { left: ways.right; leftMargin: Theme.margin; bottom: ways.bottom }
        path: "KXEPromo"
        width: 400
        height: 320
        Label { width: parent.width; height: 56; path: "KXEPromo"; kind: "heading"; horizontalAlignment: Text.AlignHCenter }
        Column {
            anchors.bottom: parent.bottom
            width: parent.width
            spacing: 14
            Button { width: parent.width; path: "KXEPromo/KXEstoreButton" }
            Button { width: parent.width; path: "KXEPromo/KXEtrailerButton"; icon: "icons/play"; weight: "quiet" }
        }
    }
}
