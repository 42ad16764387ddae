import QtQuick
import kit
import theme

Item {
    Picture {
        anchors.fill: parent
        fillMode: Image.PreserveAspectCrop
        name: "backgrounds/menu"
    }
    Rectangle { // a calm ground for the buttons
        anchors.fill: parent
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: 0; color: Theme.faded(Theme.background, 0.94) }
            GradientStop { position: 0.36; color: Theme.faded(Theme.background, 0.7) }
            GradientStop { position: 0.6; color: "transparent" }
        }
    }
    Column {
        id: ways
        anchors { left: parent.left; leftMargin: 120; verticalCenter: parent.verticalCenter }
        width: 620
        spacing: Theme.gap

        component Half: Button { width: (ways.width - Theme.gap) / 2 }

        Picture { width: 460; height: 140; name: "KXC_Logo" }
        Item { width: 1; height: 10 }
        Panel { // the last career
            id: last
            path: "continuePanel"
            width: parent.width
            height: 344
            Crest { id: crest; width: 164; height: 164; path: "continuePanel/ClubBadge" }
            Column {
                anchors { left: crest.right; leftMargin: Theme.padding; right: parent.right; verticalCenter: crest.verticalCenter }
                spacing: 2
                Label { width: parent.width; height: 56; path: "continuePanel/Name"; kind: "heading" }
                Row {
                    height: 48
                    spacing: 14
                    Label { height: parent.height; path: "continuePanel/Place"; kind: "strong" }
                    Rectangle { width: 2; height: 26; anchors.verticalCenter: parent.verticalCenter; color: Theme.line }
                    Label { height: parent.height; path: "continuePanel/GameDate" }
                }
                Row {
                    height: 40
                    spacing: 8
                    Label { height: parent.height; key: "save-date"; kind: "caption"; tone: Theme.muted }
                    Label { height: parent.height; path: "continuePanel/SaveDate"; kind: "caption"; tone: Theme.muted }
                }
            }
            Button { anchors.bottom: parent.bottom; width: parent.width; height: 104; path: "continuePanel/continueBtn"; icon: "icons/continue"; weight: "primary" }
        }
        Button { width: parent.width; height: 104; path: "NewGameNoSave"; weight: "primary" }
        Row {
            spacing: Theme.gap
            Half { path: "careerModeBtn"; icon: "icons/save" }
            Half { path: "challengeModeBtn"; icon: "icons/domesticcup" }
        }
        Row {
            spacing: Theme.gap
            Half { path: "SettingsBtn"; icon: "icons/settings" }
            Half { path: "ExitBtn"; icon: "icons/exit"; weight: "quiet" }
        }
    }
    Button {
        anchors { right: parent.right; top: parent.top; margins: Theme.margin }
        path: "NewsFeed"
        icon: "icons/news"
        CountMark { path: "NewsFeed/New" }
    }
    Label { anchors { right: parent.right; bottom: parent.bottom; margins: Theme.gap } path: "GameVersionText"; kind: "caption"; tone: Theme.muted }
}
