import QtQuick
import theme

// A short text on a coloured ground: a player's position, a status.
Rectangle {
    id: chip
    property string path
    readonly property var element: here.at(path)
    implicitWidth: Math.max(74, caption.implicitWidth + 24)
    implicitHeight: 46
    radius: 8
    visible: element.shown && element.text
    color: element.colour ?? Theme.raised
    Label {
        id: caption
        anchors.fill: parent
        horizontalAlignment: Text.AlignHCenter
        kind: "caption"
        text: chip.element.text
        tone: Theme.on(chip.color)
        font.weight: Font.Bold
    }
}
