import QtQuick
import kit
import theme

// The game's sign, while the floodlights come on. A tap goes on as soon as the world is ready.
Item {
    FullWidth { color: Theme.background }
    MenuBackdrop { // what the menu shows first is drawn while the sign stands
        anchors.fill: parent
        NumberAnimation on opacity { from: 0; to: 0.3; duration: 900; easing.type: Easing.OutQuad }
    }
    Picture {
        id: sign
        anchors { centerIn: parent; verticalCenterOffset: -140 }
        width: 780
        height: 238
        asynchronous: false
        name: "KXC_Logo"
        NumberAnimation on opacity { from: 0; to: 1; duration: 400; easing.type: Easing.OutCubic }
        NumberAnimation on scale { from: 0.9; to: 1; duration: 1100; easing.type: Easing.OutCubic }
    }
    Column {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 100 }
        width: 1200
        spacing: 30
        Row { // why it takes longer
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 20
            opacity: status.text ? 1 : 0
            Behavior on opacity { NumberAnimation { duration: Theme.calm } }
            Spinner { width: 48; height: 48; visible: parent.opacity > 0 }
            Label { id: status; height: 48; path: "Status"; tone: Theme.muted }
        }
        Item {
            readonly property var loading: here.at("LoadingBar")
            anchors.horizontalCenter: parent.horizontalCenter
            width: sign.width
            height: 44
            Rectangle {
                id: rail
                anchors.verticalCenter: parent.verticalCenter
                width: parent.width
                height: 12
                radius: 6
                color: Theme.raised
                Rectangle {
                    width: Math.max(height, rail.width * rail.parent.loading.value); height: parent.height
                    radius: 6; color: Theme.accent
                }
            }
            Label {
                anchors { left: rail.right; leftMargin: 24 } width: 80; height: parent.height
                path: "LoadingBar"; kind: "caption"; tone: Theme.muted
            }
        }
    }
    Tap {}
}
