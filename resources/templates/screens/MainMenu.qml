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
        anchors { left: parent.left; leftMargin: 120; verticalCenter: parent.verticalCenter }
        width: 520
        spacing: Theme.gap
        Picture { width: 460; height: 140; name: "KXC_Logo" }
        Item { width: 1; height: 40 }
        Button { width: parent.width; height: 104; path: "NewGame"; weight: "primary" }
        Button { width: parent.width; path: "SettingsBtn"; icon: "icons/settings" }
        Button { width: parent.width; path: "ExitBtn"; icon: "icons/exit"; weight: "quiet" }
    }
    Label { anchors { right: parent.right; bottom: parent.bottom; margins: Theme.gap } path: "GameVersionText"; kind: "caption"; tone: Theme.muted }
}
