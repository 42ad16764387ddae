import QtQuick
import theme

// Figures in columns of one width. `paths` name the elements, or `keys` the headings above them.
Row {
    id: numbers
    property var paths: []
    property var keys: []
    property int column: 84
    property bool wraps: false // long headings take two lines
    property string kind: keys.length ? "caption" : "number"
    property color tone: keys.length ? Theme.muted : Theme.text
    Repeater {
        model: numbers.paths.length || numbers.keys.length
        Label {
            width: numbers.column
            height: numbers.height
            horizontalAlignment: Text.AlignHCenter
            path: numbers.paths[modelData] ?? ""
            key: numbers.keys[modelData] ?? ""
            kind: numbers.kind
            tone: numbers.tone
            wrapMode: numbers.wraps ? Text.WordWrap : Text.NoWrap
            lineHeight: numbers.wraps ? 0.85 : 1
            fontSizeMode: numbers.wraps ? Text.Fit : Text.HorizontalFit
            minimumPixelSize: numbers.wraps ? 20 : 24
        }
    }
}
