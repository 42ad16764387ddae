import QtQuick
import kit
import theme

// The opponent on top, his probable side below.
Item {
    component Judged: Column {
        property alias key: heading.key
        property alias path: stars.path
        anchors.verticalCenter: parent.verticalCenter
        Label { id: heading; height: 34; kind: "caption"; tone: Theme.muted }
        Stars { id: stars; size: 28 }
    }
    Item {
        id: head
        anchors { left: parent.left; right: parent.right; top: parent.top; margins: Theme.margin; topMargin: 36 }
        height: 92
        visible: here.at("Opponent").shown
        Crest { id: badge; width: 88; height: 88; path: "Opponent/Badge" }
        Column {
            anchors { left: badge.right; leftMargin: 22; right: ratings.left; rightMargin: 22; verticalCenter: parent.verticalCenter }
            Label { width: parent.width; height: 50; path: "Opponent/Name"; kind: "heading" }
            Label { width: parent.width; height: 36; path: "Opponent/Fixture"; kind: "small"; tone: Theme.muted }
        }
        Row {
            id: ratings
            anchors.right: parent.right
            height: parent.height
            spacing: 50
            Judged { key: "overall-rating"; path: "Opponent/OverallRating" }
            Judged { key: "finance-rating"; path: "Opponent/FinanceRating" }
        }
    }
    Item {
        anchors { fill: parent; topMargin: 128 }
        Repeater { model: here.at("Panels").rows; Layer {} }
    }
    Empty { path: "Nothing"; icon: "icons/whistle" }
}
