import QtQuick
import theme

// The hexagon with a rating. The element's "HexagonOuter" and its "Hexagon" are coloured, "Number" holds the text.
Item {
    id: badge
    property string path
    readonly property var rim: here.at(path + "/HexagonOuter")
    readonly property var ground: here.at(path + "/HexagonOuter/Hexagon")
    readonly property var number: here.at(path + "/HexagonOuter/Hexagon/Number")

    implicitWidth: 76
    implicitHeight: 76
    visible: here.at(path).shown
    Picture {
        anchors.fill: parent
        name: "kit/hexagon"
        tint: badge.rim.colour ?? "black"
    }
    Picture {
        anchors { fill: parent; margins: badge.width * 0.06 }
        name: "kit/hexagon"
        tint: badge.ground.colour ?? Theme.raised
    }
    Text {
        id: figure
        transform: Scale { origin.x: figure.width / 2; xScale: Theme.side }
        anchors.centerIn: parent
        text: badge.number.text
        textFormat: Text.PlainText
        color: badge.number.colour ?? "white"
        font.family: Theme.headline
        font.weight: Font.Bold
        font.pixelSize: Math.max(26, badge.width * 0.46)
    }
}
