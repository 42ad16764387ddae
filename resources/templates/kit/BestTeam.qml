import QtQuick
import theme

// The best eleven of a month or a season, as a 4-4-2: each with his club and his average match rating.
Pitch {
    id: pitch
    property string path
    readonly property var places: [[0.12, 0.5],
        [0.373, 0.125], [0.373, 0.375], [0.373, 0.625], [0.373, 0.875],
        [0.627, 0.125], [0.627, 0.375], [0.627, 0.625], [0.627, 0.875],
        [0.88, 0.3], [0.88, 0.7]]
    visible: here.at(path).shown
    Repeater {
        model: here.at(pitch.path).rows
        Rectangle {
            id: player
            x: pitch.places[index][0] * parent.width - width / 2
            y: Theme.down(pitch.places[index][1]) * parent.height - height / 2
            width: parent.width * 0.235
            height: 132
            radius: Theme.radius
            color: tap.pressed ? Theme.pressed : "#d9131c2c"
            Picture {
                id: photo; anchors { left: parent.left; leftMargin: 4; bottom: parent.bottom } width: 104
                height: 104; path: "Photo"
            }
            Column {
                anchors { left: photo.right; leftMargin: 10; right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
                Label { width: parent.width; height: 40; path: "Name"; kind: "strong" }
                Row {
                    spacing: 6
                    Crest { width: 34; height: 34; path: "Badge" }
                    Label { width: player.width - 166; height: 34; path: "Club"; kind: "caption"; tone: Theme.muted; minimumPixelSize: 17 }
                }
                Label { height: 38; path: "Performance"; kind: "number"; tone: Theme.gold }
            }
            Tap { id: tap }
        }
    }
}
