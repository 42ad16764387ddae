import QtQuick
import kit
import theme

// A club fills the window: its name on top, and below it whatever tab is open.
Item {
    Backdrop { anchors.fill: parent }
    MouseArea { anchors.fill: parent; hoverEnabled: true; onWheel: {} }

    TitleBar {
        id: bar
        Crest {
            id: badge
            anchors { left: parent.left; leftMargin: Theme.margin; verticalCenter: parent.verticalCenter }
            width: 84; height: 84; path: "Badge"
        }
        Column {
            anchors { left: badge.right; leftMargin: 22; right: tabs.left; rightMargin: 22; verticalCenter: parent.verticalCenter }
            Label { width: parent.width; height: 50; path: "Title"; kind: "heading" }
            Row {
                spacing: 14
                Flag { anchors.verticalCenter: parent.verticalCenter; width: 42; height: 31; path: "Flag" }
                Label { height: 34; path: "Country"; kind: "caption"; tone: Theme.muted }
            }
        }
        Tabs { id: tabs; anchors { right: close.left; rightMargin: 24; verticalCenter: parent.verticalCenter } width: 1100; path: "Tabs" }
        Button {
            id: close; anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
            width: 120; path: "Close"; textPath: ""; icon: "icons/close"
        }
    }
    Item {
        anchors { fill: parent; topMargin: bar.height }
        Repeater { model: here.at("Panels").rows; Layer {} }
    }
}
