import QtQuick
import kit
import theme

// How a club will probably play, and who will be missing.
Item {
    readonly property bool isKnown: !here.at("Secret").text
    anchors { fill: parent; margins: Theme.margin; topMargin: Theme.gap }

    component Missing: Panel {
        property string names
        width: parent.width
        height: (parent.height - 320) / 2 - Theme.gap
        Label {
            anchors.fill: parent; verticalAlignment: Text.AlignTop; path: parent.parent.names
            wrapMode: Text.WordWrap; fontSizeMode: Text.Fit
        }
    }
    Column {
        id: facts
        width: 720
        height: parent.height
        visible: parent.isKnown
        spacing: Theme.gap
        Panel {
            width: parent.width
            height: 320
            heading: "key-player"
            PlayerCardSmall { anchors.fill: parent; path: "KeyPlayer" }
        }
        Missing { heading: "injuries"; names: "Injured" }
        Missing { heading: "suspensions"; names: "Suspended" }
    }
    Pitch {
        id: pitch
        anchors { left: facts.right; leftMargin: Theme.gap; right: parent.right }
        height: parent.height - 124
        visible: parent.isKnown
        Repeater {
            model: here.at("Lineup/Players").rows
            MatchPlayer {
                x: here.data.x * parent.width - width / 2
                y: Theme.down(here.data.y) * parent.height - height / 2
            }
        }
    }
    Row { // who may come on
        anchors { left: pitch.left; right: pitch.right; bottom: parent.bottom }
        visible: parent.isKnown
        Repeater {
            model: here.at("Lineup/Bench").rows
            MatchPlayer { width: pitch.width / 7 }
        }
    }
    Empty { path: "Secret"; icon: "icons/lock" }
}
