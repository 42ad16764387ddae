import QtQuick
import theme

// One match: "Home" and "Away" with their "Logo", the "Score" or the kick-off, and a "Note" (leg, competition).
ListRow {
    id: match
    height: 96
    readonly property real side: (width - 220) / 2
    Label { x: 28; width: match.side - 120; height: parent.height; path: "Home"; kind: "strong"; horizontalAlignment: Text.AlignRight }
    Crest { x: match.side - 76; anchors.verticalCenter: parent.verticalCenter; path: "Home/Logo" }
    Rectangle {
        anchors.centerIn: parent
        anchors.verticalCenterOffset: note.visible ? -12 : 0
        width: 160
        height: 56
        radius: 10
        color: Theme.background
        Label { anchors.fill: parent; horizontalAlignment: Text.AlignHCenter; path: "Score"; kind: "button" }
    }
    Label {
        id: note
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 2 }
        width: Math.min(implicitWidth, 320)
        visible: text && element.shown
        path: "Note"
        kind: "caption"
        tone: Theme.muted
        font.pixelSize: 24
    }
    Crest { x: parent.width - match.side + 12; anchors.verticalCenter: parent.verticalCenter; path: "Away/Logo" }
    Label { x: parent.width - match.side + 92; width: match.side - 120; height: parent.height; path: "Away"; kind: "strong" }
}
