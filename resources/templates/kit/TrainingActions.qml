import QtQuick
import theme

// The ways to a run of training: the weekly one, or the days until it with the extra ones. Filled by
// DrawTrainingActions.
Item {
    id: actions
    property string path
    implicitHeight: Theme.touch
    Button { anchors.fill: parent; path: actions.path + "/Start"; weight: "primary" }
    Column {
        anchors { left: parent.left; right: extra.left; rightMargin: 20; verticalCenter: parent.verticalCenter }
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
        Button { width: 190; path: actions.path + "/Video"; icon: "icons/play" }
        Button { width: 190; path: actions.path + "/Credits"; icon: "icons/credits" }
    }
}
