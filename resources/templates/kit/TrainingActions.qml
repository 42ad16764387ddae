import QtQuick
import theme

// The ways to a run of training: the weekly one, or the days until it with the extra ones. Filled by
// DrawTrainingActions.
Item {
    id: actions
    property string path
    readonly property bool isNarrow: width < 700 // the words stand above the buttons
    implicitHeight: Theme.touch
    Button { anchors.fill: parent; path: actions.path + "/Start"; weight: "primary" }
    Column {
        width: actions.isNarrow ? parent.width : extra.x - 20
        y: actions.isNarrow ? -height - 12 : (parent.height - height) / 2
        Label {
            width: parent.width
            path: actions.path + "/Wait"
            kind: "caption"
            wrapMode: Text.WordWrap
            maximumLineCount: 2
            lineHeight: 0.9
        }
        Label { width: parent.width; path: actions.path + "/Again"; kind: "caption"; tone: Theme.muted; minimumPixelSize: 20 }
    }
    Row {
        id: extra
        anchors.right: parent.right
        spacing: Theme.gap
        readonly property real room: actions.isNarrow ? actions.width - spacing : 410
        Button { width: 0.6 * extra.room; path: actions.path + "/Video"; icon: "icons/play" } // a word needs more than a price
        Button { width: 0.4 * extra.room; path: actions.path + "/Credits"; icon: "icons/credits" }
    }
}
