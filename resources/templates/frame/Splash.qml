import QtQuick
import kit
import theme

// The game's sign. A tap goes on as soon as the world is ready.
Rectangle {
    color: Theme.background
    Picture {
        id: sign
        anchors.centerIn: parent
        width: 620
        height: 620
        asynchronous: false
        name: "KXC_Logo"
        NumberAnimation on opacity { from: 0; to: 1; duration: 500; easing.type: Easing.OutCubic }
        NumberAnimation on scale { from: 0.92; to: 1; duration: 900; easing.type: Easing.OutCubic }
    }
    MenuBackdrop { anchors.fill: parent; opacity: 0 } // what the menu shows first, drawn while the sign stands
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 90 }
        height: 44
        spacing: 24
        Rectangle {
            anchors.verticalCenter: parent.verticalCenter
            width: 620
            height: 12
            radius: 6
            color: Theme.raised
            Rectangle { width: Math.max(height, parent.width * here.at("LoadingBar").value); height: parent.height; radius: 6; color: Theme.accent }
        }
        Label { width: 80; height: parent.height; path: "LoadingBar"; kind: "caption"; tone: Theme.muted }
    }
    Spinner { // a server may take its time
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 160 }
        width: 72
        height: 72
        opacity: 0
        SequentialAnimation on opacity {
            PauseAnimation { duration: 2500 }
            NumberAnimation { to: 1; duration: Theme.calm }
        }
    }
    Tap {}
}
