import QtQuick
import theme

// One match: "Home" and "Away" with their "Logo", the "Score", the kick-off or only a "v", and a "Note" (leg, shoot-out).
ListRow {
    id: row
    readonly property bool noted: note.text !== ""
    property bool roomy: noted // with room for a note, also beside a match that has one
    readonly property bool narrow: width < 1000 // long names need a condensed font
    property bool tall: false
    height: (roomy ? 108 : 80) + (tall ? 44 : 0)
    Item {
        id: line
        width: parent.width
        height: parent.height - (row.roomy ? 32 : 0)
        Rectangle {
            id: score
            anchors.centerIn: parent
            width: 150
            height: 56
            radius: 10
            readonly property bool isVersus: here.at("Score").data.isVersus ?? false
            color: isVersus ? "transparent" : Theme.background
            Label {
                anchors.fill: parent; horizontalAlignment: Text.AlignHCenter; path: "Score"
                text: Theme.score(element.text)
                kind: score.isVersus ? "body" : "button"; tone: score.isVersus ? Theme.muted : Theme.text
            }
        }
        Crest {
            id: homeLogo
            anchors { right: score.left; rightMargin: 20; verticalCenter: parent.verticalCenter }
            path: "Home/Logo"; width: row.tall ? 84 : 64; height: width
        }
        Crest {
            id: awayLogo; anchors { left: score.right; leftMargin: 20; verticalCenter: parent.verticalCenter }
            path: "Away/Logo"; width: homeLogo.width; height: width
        }
        Name {
            anchors { left: parent.left; leftMargin: 16; right: homeLogo.left; rightMargin: 16 }
            height: parent.height
            horizontalAlignment: Theme.end
            path: "Home"
            kind: row.narrow ? "number" : "strong"
            size: row.narrow ? 32 : look.size
        }
        Name {
            anchors { left: awayLogo.right; leftMargin: 16; right: parent.right; rightMargin: 16 }
            height: parent.height
            path: "Away"
            kind: row.narrow ? "number" : "strong"
            size: row.narrow ? 32 : look.size
        }
    }
    Label {
        id: note
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; bottomMargin: 6; leftMargin: 20; rightMargin: 20 }
        horizontalAlignment: Text.AlignHCenter
        path: "Note"
        kind: "caption"
        minimumPixelSize: 20
        tone: Theme.muted
    }
}
