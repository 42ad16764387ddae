import QtQuick
import kit
import theme

// The known formations, and after them the three places for the user's own.
Dialog {
    panelWidth: 1680
    panelHeight: 960
    Item {
        id: tiles
        readonly property int own: 3
        anchors.fill: parent
        Repeater {
            id: formations
            model: here.at("Formations").rows
            Rectangle {
                id: tile
                readonly property var element: here
                readonly property bool empty: !here.enabled && !here.selected
                readonly property int place: (index + formations.count - tiles.own) % formations.count
                x: place % 5 * (width + 16)
                y: Math.floor(place / 5) * (height + 16)
                width: (tiles.width - 64) / 5
                height: (tiles.height + 16) / Math.ceil(formations.count / 5) - 16
                radius: Theme.radius
                color: here.selected ? Theme.accent : area.pressed ? Theme.pressed : Theme.raised
                opacity: empty ? 0.5 : 1
                FormationShape { x: 10; y: 10; width: parent.width - 20; height: parent.height - 68; visible: !tile.empty; path: "Shape" }
                Column { // how to fill it
                    x: 16
                    y: (parent.height - 58 - height) / 2
                    width: parent.width - 32
                    spacing: 10
                    visible: tile.empty
                    Picture {
                        anchors.horizontalCenter: parent.horizontalCenter; width: 64; height: 64
                        name: "icons/save"; tint: Theme.text
                    }
                    Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; key: "save-tactics"; kind: "caption" }
                }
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
