import QtQuick
import theme

// Falls between two pictures: a band in the colours of both clubs sweeps across.
Item {
    id: curtain
    property string path
    readonly property color home: here.at("ScoreBar/Home").colour ?? Theme.accent
    readonly property color away: here.at("ScoreBar/Away").colour ?? Theme.raised
    visible: sweep.running
    clip: true
    Connections { target: here.at(curtain.path); function onPlayed(animation) { sweep.restart() } }
    Item {
        id: band
        width: parent.width * 1.9
        height: parent.height
        Repeater {
            model: [curtain.home, Theme.background, Theme.background, curtain.away]
            Rectangle {
                x: band.width * [0.02, 0.12, 0.5, 0.86][index]
                width: band.width * [0.12, 0.4, 0.4, 0.12][index]
                height: parent.height * 1.4
                y: -parent.height * 0.2
                rotation: 10
                color: modelData
            }
        }
    }
    NumberAnimation {
        id: sweep
        target: band
        property: "x"
        from: -band.width
        to: curtain.width
        duration: 900
        easing.type: Easing.InOutQuad
    }
}
