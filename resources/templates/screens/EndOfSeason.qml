import QtQuick
import kit
import theme

// How the season went, and the way into the next one, where Continue always is.
Item {
    id: end

    TitleBar {
        id: bar
        Crest {
            id: badge
            anchors { left: parent.left; leftMargin: Theme.margin; verticalCenter: parent.verticalCenter }
            width: 84; height: 84; path: "Badge"
        }
        Column {
            anchors { left: badge.right; leftMargin: 22; right: tabs.left; rightMargin: 22; verticalCenter: parent.verticalCenter }
            Label { width: parent.width; height: 50; path: "Club"; kind: "heading" }
            Label { width: parent.width; height: 34; path: "Season"; kind: "caption"; tone: Theme.muted }
        }
        Tabs {
            id: tabs; anchors { right: on.left; rightMargin: 24; verticalCenter: parent.verticalCenter }
            width: Math.min(implicitWidth, 1100); path: "Tabs"
        }
        Button {
            id: on; anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
            width: 300; path: "Continue"; icon: here.at("Continue").picture; weight: "primary"
        }
    }

    Item {
        anchors {
            fill: parent; topMargin: bar.height + Theme.gap; leftMargin: Theme.margin
            rightMargin: Theme.margin; bottomMargin: Theme.margin
        }
        Repeater { model: here.at("Panels").rows; Layer {} }
    }
}
