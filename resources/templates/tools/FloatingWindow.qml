import QtQuick
import kit
import theme

// The frame of ui/Window.h round the template that the element names.
Rectangle {
    id: frame
    readonly property var element: here
    readonly property var edges: here.at("Edges")
    x: here.data.x ?? 0
    y: here.data.y ?? 0
    width: here.data.width ?? 100
    height: here.data.height ?? 100
    visible: here.shown
    radius: 12
    color: Theme.surface
    border { width: 2; color: here.selected ? Theme.accent : Theme.pressed }

    component Grip: MouseArea {
        property var handle
        property int shape
        cursorShape: shape
        preventStealing: true
        function tell(phase, mouse) { handle.drag(phase, mapToItem(front, mouse.x, mouse.y), Qt.point(0, 0), []) }
        onPressed: mouse => { frame.focusOn(); tell(0, mouse) }
        onPositionChanged: mouse => tell(1, mouse)
        onReleased: mouse => tell(2, mouse)
    }
    function focusOn() { here.press() }

    MouseArea { anchors.fill: parent; acceptedButtons: Qt.AllButtons; onPressed: frame.focusOn(); onWheel: {} }
    Grip { handle: frame.edges.at("Up"); shape: Qt.SizeVerCursor; width: parent.width; height: 8 }
    Grip { handle: frame.edges.at("Down"); shape: Qt.SizeVerCursor; width: parent.width; height: 10; anchors.bottom: parent.bottom }
    Grip { handle: frame.edges.at("Left"); shape: Qt.SizeHorCursor; width: 10; height: parent.height }
    Grip { handle: frame.edges.at("Right"); shape: Qt.SizeHorCursor; width: 10; height: parent.height; anchors.right: parent.right }
    Grip {
        handle: here.at("Header")
        shape: Qt.SizeAllCursor
        x: 10
        y: 8
        width: parent.width - 80
        height: 48
    }
    Label { x: 22; y: 8; height: 48; width: parent.width - 100; path: "Title"; kind: "strong" }
    Rectangle {
        readonly property var element: here.at("Close")
        anchors { right: parent.right; top: parent.top; margins: 10 }
        visible: element.shown
        width: 44
        height: 44
        radius: 8
        color: area.containsMouse ? Theme.pressed : "transparent"
        Picture { anchors.centerIn: parent; width: 26; height: 26; name: "icons/close"; tint: Theme.text }
        MouseArea { id: area; anchors.fill: parent; hoverEnabled: true; onClicked: { device.tap(); parent.element.click() } }
    }
    Loader {
        anchors { fill: parent; margins: 14; topMargin: 60 }
        source: device.templateFile(here.look)
    }
}
