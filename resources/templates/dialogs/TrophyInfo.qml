import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1100
    panelHeight: 700
    Picture { id: trophy; width: 360; height: parent.height; path: "Trophy"; missing: "Trophies/default" }
    Column {
        anchors { left: trophy.right; leftMargin: 44; right: parent.right; verticalCenter: parent.verticalCenter }
        spacing: 4
        Label { visible: holder.visible; key: "current-holders"; kind: "caption"; tone: Theme.muted }
        Label { id: holder; width: parent.width; path: "Holder"; kind: "heading" }
        Item { visible: holder.visible; width: 1; height: 20 }
        Label { width: parent.width; path: "TimesWon/Title"; kind: "caption"; tone: Theme.muted }
        Label { path: "TimesWon"; kind: "figure"; tone: Theme.gold }
        Item { width: 1; height: 20 }
        Label { key: "years-won"; kind: "caption"; tone: Theme.muted }
        Label {
            width: parent.width; path: "Years"; kind: "caption"; fontSizeMode: Text.FixedSize
            wrapMode: Text.WordWrap; maximumLineCount: 6
        }
    }
}
