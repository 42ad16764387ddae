import QtQuick
import kit
import theme

Dialog {
    panelWidth: 900
    panelHeight: 560
    Row {
        id: reward
        anchors.horizontalCenter: parent.horizontalCenter
        height: 150
        spacing: 24
        Picture { anchors.verticalCenter: parent.verticalCenter; width: 110; height: 110; name: "icons/star"; tint: Theme.gold }
        Label { id: amount; height: parent.height; path: "Amount"; kind: "figure" }
    }
    NumberAnimation { id: grow; target: amount; property: "scale"; from: 1.6; to: 1; duration: 500; easing.type: Easing.OutBack }
    Connections {
        target: here.at("Amount")
        function onPlayed(animation) { if (animation === "grow") grow.restart() }
    }
    Label {
        anchors { top: reward.bottom; topMargin: 10 }
        width: parent.width; height: 90; path: "Text"; tone: Theme.muted
        horizontalAlignment: Text.AlignHCenter; wrapMode: Text.WordWrap; fontSizeMode: Text.Fit
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        spacing: Theme.gap
        Button { width: 380; path: "Watch"; icon: "icons/play" }
        Button { width: 380; path: "Continue"; weight: "primary" }
    }
}
