import QtQuick
import theme

// Below a player's name: where he plays and where he is from, his age and his value. Filled by PlayerCard.
Row {
    id: facts
    property string path
    property real room: 1000
    spacing: 10
    Chip { path: parent.path + "/Position" }
    Flag { anchors.verticalCenter: parent.verticalCenter; width: 50; height: 37; path: parent.path + "/Flag" }
    Label { id: age; height: 46; path: parent.path + "/Age"; kind: "number"; tone: Theme.muted }
    Label {
        width: Math.min(implicitWidth, facts.room - x); height: 46
        path: parent.path + "/Value"; kind: "number"; minimumPixelSize: 20
    }
}
