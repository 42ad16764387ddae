import QtQuick
import theme

// How many there are, at the corner of what it lies on. Nothing without a text.
Rectangle {
    property string path
    anchors { right: parent.right; rightMargin: -8; top: parent.top; topMargin: -8 }
    visible: here.at(path).text
    width: Math.max(height, count.implicitWidth + 16)
    height: 36
    radius: 18
    color: Theme.dark(Theme.bad)
    Label { id: count; anchors.centerIn: parent; path: parent.path; kind: "caption"; tone: "white" }
}
