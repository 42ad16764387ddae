import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1680
    panelHeight: 960
    Grid {
        id: tiles
        anchors.fill: parent
        columns: 5
        spacing: 16
        Repeater {
            model: here.at("Formations").rows
            Rectangle {
                readonly property var element: here
                width: (tiles.width - 64) / 5
                height: (tiles.height - 32) / 3
                radius: Theme.radius
                color: here.selected ? Theme.accent : area.pressed ? Theme.pressed : Theme.raised
                opacity: here.enabled ? 1 : 0.4
                FormationShape { x: 10; y: 10; width: parent.width - 20; height: parent.height - 68; path: "Shape" }
                Label {
                    anchors { bottom: parent.bottom; left: parent.left; right: parent.right; margins: 6 }
                    height: 46
                    horizontalAlignment: Text.AlignHCenter
                    text: here.text
                    kind: "button"
                    tone: Theme.on(parent.color)
                }
                MouseArea { id: area; anchors.fill: parent; enabled: here.enabled; onClicked: { device.tap(); here.click() } }
            }
        }
    }
}
