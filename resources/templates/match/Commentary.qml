import QtQuick
import kit
import theme

// What the commentator says, in the colour of the side it is about.
Rectangle {
    id: box
    property real widest: 1180
    readonly property var line: here.at("Commentary")
    readonly property color ground: line.colour ?? Theme.background
    width: Math.min(widest, words.implicitWidth + 80) // at once: a bar that grows would cut the words
    height: 84
    radius: 12
    clip: true
    color: Theme.faded(ground, 0.94)
    opacity: line.shown && line.text ? 1 : 0
    visible: opacity > 0
    Behavior on opacity { NumberAnimation { duration: Theme.calm } }
    SequentialAnimation on scale { // a goal
        running: (box.line.data.flashing ?? false) && !here.at("Controls/Pause").selected
        alwaysRunToEnd: true
        loops: Animation.Infinite
        // Where one is left out by a long frame, Qt would go on from 0.
        NumberAnimation { from: 1; to: 1.05; duration: 250; easing.type: Easing.OutCubic }
        NumberAnimation { from: 1.05; to: 1; duration: 250 }
    }
    Text {
        id: words
        transform: Scale { origin.x: words.width / 2; xScale: Theme.side }
        anchors.centerIn: parent
        width: box.width - 60
        height: parent.height
        text: box.line.text
        textFormat: Text.PlainText
        color: Theme.on(box.ground)
        font.family: Theme.headline
        font.weight: Font.Bold
        font.pixelSize: 40
        fontSizeMode: wrapMode === Text.NoWrap ? Text.HorizontalFit : Text.Fit
        minimumPixelSize: 22
        wrapMode: implicitWidth > 1.3 * width ? Text.WordWrap : Text.NoWrap // small letters are worse than two lines
        maximumLineCount: 3 // with 2, a long line would lose its last words instead of getting smaller letters
        lineHeight: 0.9
        horizontalAlignment: Text.AlignHCenter
        verticalAlignment: Text.AlignVCenter
    }
}
