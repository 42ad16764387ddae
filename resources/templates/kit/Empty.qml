import QtQuick
import theme

// Says in the middle of a page that there is nothing on it yet.
Column {
    id: empty
    property alias path: words.path
    property alias icon: sign.name
    anchors.centerIn: parent
    spacing: 20
    visible: words.element.shown && words.text
    Picture { id: sign; anchors.horizontalCenter: parent.horizontalCenter; width: 150; height: 150; tint: Theme.faint }
    Label {
        id: words
        anchors.horizontalCenter: parent.horizontalCenter
        width: Math.min(implicitWidth, empty.parent.width)
        kind: "heading"; tone: Theme.muted
    }
}
