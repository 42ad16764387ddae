import QtQuick
import theme
import shell

// A ring filled to the element's `value` in its colour, with the element's "Image" (an arrow) or text inside.
Item {
    id: donut
    property string path
    readonly property var element: here.at(path)
    implicitWidth: 76
    implicitHeight: 76
    visible: element.shown
    Ring { anchors.fill: parent; thickness: donut.width * 0.13; color: Theme.pressed }
    Ring {
        anchors.fill: parent
        thickness: donut.width * 0.13
        color: donut.element.colour ?? Theme.accent
        to: donut.element.value
        Behavior on to { NumberAnimation { duration: 500; easing.type: Easing.OutCubic } }
    }
    Picture { anchors { fill: parent; margins: donut.width * 0.27 } path: donut.path + "/Image" }
    Label {
        anchors.centerIn: parent
        text: donut.element.text
        kind: "number"
        font.pixelSize: donut.width * 0.36
        minimumPixelSize: 10
    }
}
