import QtQuick
import theme

// A shirt: the element's colour, its "pattern" (stripes, sleeves, halves, hoops) in "patternColour", and a number.
Item {
    id: shirt
    property string path
    readonly property var element: here.at(path)
    readonly property color first: element.colour ?? Theme.muted
    readonly property color second: element.data.patternColour ?? first
    readonly property string pattern: element.data.pattern || "block"
    implicitWidth: 120
    implicitHeight: 120
    visible: element.shown
    Image {
        anchors.fill: parent
        asynchronous: true
        mirror: Theme.mirrored
        sourceSize: Qt.size(width, height)
        source: "image://picture/kit/shirt-" + shirt.pattern + "?ff0001=" + Theme.hex(shirt.first)
                + "&ff0002=" + Theme.hex(shirt.second)
    }
    Rectangle { // keeps the number readable on stripes
        anchors.centerIn: number
        width: number.width + shirt.width * 0.06
        height: number.height * 0.86
        radius: height * 0.2
        color: shirt.first
        visible: number.text && ["stripes", "halves", "hoops"].includes(shirt.pattern)
    }
    Text {
        id: number
        transform: Scale { origin.x: number.width / 2; xScale: Theme.side }
        anchors { centerIn: parent; verticalCenterOffset: parent.height * 0.05 }
        text: shirt.element.text
        textFormat: Text.PlainText
        color: Theme.on(shirt.first)
        font.family: Theme.headline
        font.weight: Font.Bold
        font.pixelSize: parent.height * 0.34
    }
}
