import QtQuick
import kit
import theme

// A button for the mouse: as low as the rows around it.
Rectangle {
    id: button
    property string path
    property string icon
    property bool primary: false
    readonly property var element: here.at(path)
    visible: element.shown
    enabled: element.enabled
    opacity: element.enabled ? 1 : 0.38
    implicitWidth: word.implicitWidth + 32
    height: 60
    radius: 10
    color: primary ? Theme.accent : area.containsMouse ? Theme.pressed : Theme.raised
    Picture { anchors.centerIn: parent; visible: name; width: 30; height: 30; name: button.icon; tint: Theme.text }
    Label {
        id: word
        anchors.centerIn: parent
        visible: !button.icon
        text: button.element.text
        kind: "caption"
        tone: button.primary ? Theme.accentInk : Theme.text
    }
    MouseArea { id: area; anchors.fill: parent; hoverEnabled: true; onClicked: { device.tap(); button.element.click() } }
}
