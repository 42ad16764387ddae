import QtQuick
import kit
import theme

// Falls between two pictures: a band in the colours of both clubs sweeps across. The match cuts one second
// after it is called; then the band covers everything.
Item {
    id: curtain
    property string path
    readonly property color home: here.at("ScoreBar/Home").colour ?? Theme.accent
    readonly property color away: here.at("ScoreBar/Away").colour ?? Theme.raised
    function ground(colour) { return Qt.tint(Theme.background, Theme.faded(colour, 0.4)) } // for badges
    visible: fall.running
    clip: true
    Connections { target: here.at(curtain.path); function onPlayed(animation) { fall.restart() } }
    Item {
        id: band
        x: -width
        width: parent.width * 2.6
        height: parent.height
        Repeater {
            model: [curtain.home, curtain.ground(curtain.home), curtain.ground(curtain.away), curtain.away]
            Rectangle {
                x: band.width * [0.02, 0.1, 0.5, 0.9][index]
                width: band.width * [0.09, 0.41, 0.41, 0.08][index]
                height: parent.height * 1.4
                y: -parent.height * 0.2
                rotation: 10
                color: modelData
            }
        }
        Row { // in the middle of the picture when the match cuts
            anchors.centerIn: parent
            spacing: 90
            Crest { width: 300; height: 300; path: "ScoreBar/Home/Badge" }
            Crest { width: 300; height: 300; path: "ScoreBar/Away/Badge" }
        }
    }
    SequentialAnimation {
        id: fall
        PropertyAction { target: band; property: "x"; value: -band.width }
        PauseAnimation { duration: 500 }
        NumberAnimation {
            target: band
            property: "x"
            to: curtain.width
            duration: 1000
            easing.type: Easing.InOutQuad
        }
    }
}
