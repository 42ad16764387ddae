import QtQuick
import theme

// The headings above a list of TableRow: one key of the translation for each column of figures, the points last.
Item {
    property alias keys: heads.keys
    property alias column: heads.column
    property string points
    implicitHeight: 56
    Numbers { id: heads; anchors { right: last.left } height: parent.height }
    Label {
        id: last
        anchors { right: parent.right; rightMargin: 36 }
        width: parent.points ? 90 : 0
        height: parent.height
        horizontalAlignment: Text.AlignHCenter
        key: parent.points
        kind: "caption"
        tone: Theme.muted
    }
}
