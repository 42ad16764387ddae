import QtQuick
import theme

// A verdict: up when the element's `value` is above 0, down when it is below, grey and level while there is none.
Item {
    property string path
    readonly property real verdict: here.at(path).value
    Picture {
        anchors.fill: parent
        name: "icons/thumb"
        tint: parent.verdict > 0 ? Theme.good : parent.verdict < 0 ? Theme.bad : Theme.faint
        rotation: parent.verdict < 0 ? 180 : parent.verdict > 0 ? 0 : 90
    }
}
