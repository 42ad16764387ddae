import QtQuick
import theme

// One match: "Home" and "Away" with their "Logo", the "Score" or the kick-off, and a "Note" (leg, competition).
ListRow {
    height: 96
    Rectangle {
        id: score
        anchors { centerIn: parent; verticalCenterOffset: note.visible ? -14 : 0 }
        width: 160
        height: 56
        radius: 10
        color: Theme.background
        Label { anchors.fill: parent; horizontalAlignment: Text.AlignHCenter; path: "Score"; kind: "button" }
    }
    Label {
        id: note
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        width: 300
        visible: text && element.shown
        horizontalAlignment: Text.AlignHCenter
        path: "Note"
        kind: "caption"
        tone: Theme.muted
    }
    Crest { id: homeLogo; anchors { right: score.left; rightMargin: 20; verticalCenter: parent.verticalCenter } path: "Home/Logo" }
    Crest { id: awayLogo; anchors { left: score.right; leftMargin: 20; verticalCenter: parent.verticalCenter } path: "Away/Logo" }
    Label {
        anchors { left: parent.left; leftMargin: 20; right: homeLogo.left; rightMargin: 16 }
        height: parent.height
        horizontalAlignment: Text.AlignRight
        path: "Home"
        kind: "strong"
    }
    Label {
        anchors { left: awayLogo.right; leftMargin: 16; right: parent.right; rightMargin: 20 }
        height: parent.height
        path: "Away"
        kind: "strong"
    }
}
