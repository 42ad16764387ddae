import QtQuick
import theme

// Below a player's name: where he plays and where he is from, his age and his value. Filled by PlayerCard.
Row {
    property string path
    spacing: 14
    Chip { path: parent.path + "/Position" }
    Flag { anchors.verticalCenter: parent.verticalCenter; width: 50; height: 37; path: parent.path + "/Flag" }
    Label { height: 46; path: parent.path + "/Age"; kind: "number"; tone: Theme.muted }
    Label { height: 46; path: parent.path + "/Value"; kind: "number" }
}
