import QtQuick
import theme

// A player in brief; a tap opens his profile. Filled by PlayerCard.
Rectangle {
    id: card
    property string path
    readonly property var element: here.at(path)
    readonly property real photo: Math.min(height * 0.95, width * 0.32)
    implicitWidth: 620
    implicitHeight: 220
    radius: Theme.radius
    color: tap.pressed ? Theme.pressed : Theme.raised
    visible: element.shown
    clip: true
    Picture { anchors { left: parent.left; bottom: parent.bottom } width: card.photo; height: width; path: card.path + "/Photo" }
    Column {
        anchors {
            left: parent.left; leftMargin: card.photo * 1.03; right: rating.left; rightMargin: 12
            verticalCenter: parent.verticalCenter
        }
        spacing: 6
        Label { width: parent.width; path: card.path + "/Name"; kind: "strong" }
        Row {
            width: parent.width
            spacing: 12
            Crest { width: 36; height: 36; path: card.path + "/Badge" }
            Label {
                width: Math.min(implicitWidth, parent.width - 48); height: 36
                path: card.path + "/Club"; kind: "caption"; tone: Theme.muted
            }
        }
        PlayerFacts { room: parent.width; path: card.path }
    }
    Rating {
        id: rating; anchors { right: parent.right; rightMargin: 18; verticalCenter: parent.verticalCenter }
        width: 96; height: 96; path: card.path + "/Rating"
    }
    Tap { id: tap; path: card.path }
}
