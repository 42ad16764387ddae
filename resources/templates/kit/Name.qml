import QtQuick
import theme

// A name that takes two smaller lines before it would be cut. It needs a height of two lines.
Label {
    id: name
    property int size: look.size
    property int small: 27 // pixels of the two lines
    readonly property bool broken: shortest.advanceWidth > width
    font.pixelSize: broken ? small : size
    wrapMode: broken ? Text.WordWrap : Text.NoWrap
    maximumLineCount: broken ? 2 : 1
    fontSizeMode: broken ? Text.Fit : Text.HorizontalFit
    lineHeight: broken ? 0.85 : 1
    TextMetrics {
        id: shortest
        text: name.text
        font { family: name.look.condensed ? Theme.headline : Qt.application.font.family; weight: name.look.weight; pixelSize: 24 }
    }
}
