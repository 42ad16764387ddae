import QtQuick
import kit
import theme

Dialog {
    id: dialog
    panelWidth: 1300
    panelHeight: 800
    readonly property var store: here.at("Store")
    Rectangle {
        anchors { fill: parent; bottomMargin: Theme.touch + 24 }
        radius: Theme.radius
        color: Theme.raised
        clip: true
        Picture { anchors.fill: parent; fillMode: Image.PreserveAspectCrop; opacity: 0.5; path: "Background" }
        Picture {
            id: logo
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 30 }
            width: 600; height: 180; path: "Logo"
        }
        Label {
            anchors { left: parent.left; right: parent.right; top: logo.bottom; bottom: small.top; margins: 30 }
            path: "Text"; kind: "strong"; wrapMode: Text.WordWrap; fontSizeMode: Text.Fit
            horizontalAlignment: Text.AlignHCenter
        }
        Label {
            id: small
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 20 }
            height: 40; path: "Disclaimer"; kind: "caption"; tone: Theme.muted; horizontalAlignment: Text.AlignHCenter
        }
    }
    Button {
        anchors { left: parent.left; bottom: parent.bottom } width: 460
        path: "Refuse"; weight: "quiet"
    }
    Button {
        anchors { right: parent.right; bottom: parent.bottom } width: 420
        path: "Store"; weight: "primary"
        Picture { anchors.fill: parent; name: dialog.store.picture }
    }
}
