import QtQuick
import kit
import theme

Dialog {
    id: dialog
    panelWidth: 1300
    panelHeight: 800
    readonly property var store: here.at("Store")
    Rectangle {
        id: view
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; bottomMargin: Theme.touch + 24 }
        width: 640
        radius: Theme.radius
        color: Theme.raised
        clip: true
        Picture { anchors.fill: parent; fillMode: Image.PreserveAspectCrop; path: "Background" }
    }
    Item {
        anchors { left: view.right; leftMargin: 30; right: parent.right; top: view.top; bottom: view.bottom }
        Picture { id: logo; width: parent.width; height: 180; path: "Logo" }
        Label {
            anchors { left: parent.left; right: parent.right; top: logo.bottom; bottom: small.top; margins: 10 }
            path: "Text"; kind: "strong"; wrapMode: Text.WordWrap; fontSizeMode: Text.Fit
            horizontalAlignment: Text.AlignHCenter
        }
        Label {
            id: small
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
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
