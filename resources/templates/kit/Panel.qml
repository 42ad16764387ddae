import QtQuick
import theme

// A quiet ground for things that belong together, with a heading when it has one.
Rectangle {
    id: panel
    property string path
    property string heading    // a key of the translation
    property string headingPath
    property real headingRoom: 0 // for what stands at its end
    readonly property var element: path ? here.at(path) : null
    default property alias content: inside.data

    visible: !element || element.shown
    color: Theme.surface
    radius: Theme.radius
    border.color: Theme.line
    border.width: 1

    Label {
        id: head
        anchors { left: parent.left; right: parent.right; margins: Theme.padding; rightMargin: Theme.padding + panel.headingRoom }
        height: panel.heading || panel.headingPath ? 76 : 0
        visible: height > 0
        kind: "caption"
        tone: Theme.muted
        key: panel.heading
        path: panel.headingPath
        capitals: true
        font.letterSpacing: 1.5
        wrapMode: Text.WordWrap
        maximumLineCount: 2
        fontSizeMode: Text.Fit
        minimumPixelSize: 20
        lineHeight: 0.85
    }
    Item {
        id: inside
        anchors { fill: parent; topMargin: head.height || Theme.padding; margins: Theme.padding }
    }
}
