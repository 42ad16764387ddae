import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1000
    panelHeight: 760
    Row {
        height: 56
        spacing: 16
        Picture { anchors.verticalCenter: parent.verticalCenter; width: 44; height: 44; name: "icons/schedule"; tint: Theme.gold }
        Label { height: 56; path: "TimeLeft"; kind: "heading"; tone: Theme.gold }
    }
    Clock { path: "TimeLeft" }
    BundleCard { y: 90; width: parent.width; large: true }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: buy.top; bottomMargin: 20 }
        height: 56
        spacing: 20
        visible: here.at("Was").text && here.at("Now").text
        Label { height: 56; key: "was"; kind: "strong"; tone: Theme.muted }
        Label { height: 56; path: "Was"; kind: "strong"; tone: Theme.muted; font.strikeout: true }
        Label { height: 56; key: "now-only"; kind: "strong" }
        Label { height: 56; path: "Now"; kind: "heading"; tone: Theme.gold }
    }
    Button {
        id: buy
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom } width: 460
        path: "Buy"; weight: "primary"
    }
}
