import QtQuick
import theme

// A heading that sorts its column; the element is `selected` while it does.
Item {
    id: head
    property string path
    property int alignment: Theme.start
    readonly property var element: here.at(path)
    height: 64
    visible: element.shown
    Label {
        width: parent.width
        height: parent.height
        horizontalAlignment: head.alignment
        text: head.element.text
        kind: "caption"
        tone: head.element.selected || tap.pressed ? Theme.text : Theme.muted
    }
    Picture {
        anchors { left: parent.left; bottom: parent.bottom; bottomMargin: -6 }
        width: 24
        height: 24
        visible: head.element.selected
        name: head.element.data.ascending ? "icons/up" : "icons/down"
        tint: Theme.accent
    }
    Tap { id: tap; path: head.path }
}
