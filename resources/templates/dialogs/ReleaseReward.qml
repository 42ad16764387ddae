import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1000
    panelHeight: 640
    component Present: Column {
        id: present
        property string path
        property string icon
        spacing: 10
        Picture { anchors.horizontalCenter: parent.horizontalCenter; width: 120; height: 120; name: present.icon }
        Label { anchors.horizontalCenter: parent.horizontalCenter; path: present.path; kind: "figure" }
    }
    Label {
        width: parent.width; height: 100; path: "Text"; tone: Theme.muted
        wrapMode: Text.WordWrap; fontSizeMode: Text.Fit; verticalAlignment: Text.AlignTop
    }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 120
        spacing: 140
        Present { path: "Boosts"; icon: "icons/boosts" }
        Present { path: "Credits"; icon: "icons/credits" }
    }
    Button {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom } width: 420
        path: "Claim"; weight: "primary"
    }
}
