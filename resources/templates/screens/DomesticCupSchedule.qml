import QtQuick
import kit
import theme

Item {
    Filters { paths: ["Country", "Competition"] }
    Panel {
        id: state
        anchors { left: parent.left; right: parent.right; top: parent.top; margins: Theme.margin; topMargin: 152 }
        height: 176
        path: "Content"
        Picture {
            id: trophy; anchors.verticalCenter: parent.verticalCenter; width: 130; height: 130
            path: "Content/Trophy"; missing: "Trophies/default"
        }
        Column {
            anchors { left: trophy.right; leftMargin: 28; right: winner.left; verticalCenter: parent.verticalCenter }
            Label { width: parent.width; path: "Content/Name"; kind: "heading" }
            Label { width: parent.width; path: "Content/DrawDue"; tone: Theme.muted }
        }
        Row {
            id: winner
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            spacing: 24
            visible: here.at("Content/Winner").shown
            Column {
                anchors.verticalCenter: parent.verticalCenter
                Label { anchors.right: parent.right; key: "CompetitionWinners"; kind: "caption"; tone: Theme.gold }
                Label { path: "Content/Winner/Name"; kind: "heading" }
            }
            Crest { width: 110; height: 110; path: "Content/Winner/Badge" }
        }
        Tap { anchors.fill: winner; path: "Content/Winner"; visible: winner.visible }
    }
    RoundRows {
        anchors { fill: parent; margins: Theme.margin; topMargin: 152 + state.height + Theme.gap; bottomMargin: 0 }
        path: "Content/Ties"
    }
    Empty { path: "Nothing"; icon: "icons/domesticcup" }
}
