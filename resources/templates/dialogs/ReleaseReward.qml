import QtQuick
import kit
import theme

Dialog {
    panelHeight: 640
    Label { id: text; width: parent.width; path: "Text"; wrapMode: Text.WordWrap; tone: Theme.muted }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; top: text.bottom; bottom: claim.top }
        spacing: 90
        component Gift: Row {
            id: gift
            property string path
            property string icon
            anchors.verticalCenter: parent.verticalCenter
            spacing: 22
            Picture { width: 100; height: 100; name: gift.icon }
            Label { height: 100; path: gift.path; kind: "figure" }
        }
        Gift { path: "Boosts"; icon: "icons/boosts" }
        Gift { path: "Credits"; icon: "icons/credits" }
    }
    Button {
        id: claim; anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom } width: 420
        path: "Claim"; weight: "primary"
    }
}
