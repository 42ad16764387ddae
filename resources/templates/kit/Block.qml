import QtQuick
import theme

// One thing among others on a page: a raised ground with a caption.
Rectangle {
    id: block
    property string title // a key of the translation
    property bool framed  // for what holds controls, which are raised themselves
    default property alias content: inside.data
    radius: Theme.radius
    color: framed ? "transparent" : Theme.raised
    border { color: Theme.line; width: framed ? 2 : 0 }
    Label {
        id: head; x: 24; y: 12; width: parent.width - 48; height: 36; key: block.title; kind: "caption"; tone: Theme.muted
        capitals: true; font.letterSpacing: 1.5
    }
    Item { id: inside; anchors { fill: parent; margins: 24; topMargin: 56 } }
}
