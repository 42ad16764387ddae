import QtQuick
import theme

// Both sides of a match on one pitch: "Home" and "Away", each with its "Players", and its "Bench" at the edge.
Item {
    id: place
    property string path
    readonly property string root: path ? path + "/" : ""

    component Bench: Panel {
        id: bench
        property string side
        width: 270
        height: parent.height
        Column {
            anchors { fill: parent; margins: -12; rightMargin: -20 }
            spacing: (height - 7 * 88) / 6
            Repeater { model: here.at(place.root + bench.side + "/Bench").rows; MatchPlayer { benched: true } }
        }
    }
    component Side: Repeater {
        property string side
        model: here.at(place.root + side + "/Players").rows
        MatchPlayer {
            x: here.data.x * parent.width - width / 2
            y: Theme.down(here.data.y) * parent.height - height / 2
        }
    }

    Bench { id: homeBench; side: "Home" }
    Pitch {
        anchors { left: homeBench.right; right: awayBench.left; leftMargin: Theme.gap; rightMargin: Theme.gap }
        height: parent.height
        Side { side: "Home" }
        Side { side: "Away" }
    }
    Bench { id: awayBench; anchors.right: parent.right; side: "Away" }
}
