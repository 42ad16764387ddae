import QtQuick
import kit

// The whole game is laid out on a stage of at least 1920 x 1080 that fills the window at any size and shape.
Window {
    id: window
    width: 1920
    height: 1080
    visible: true
    title: "Dugmoor D"
    color: Theme.background
    // A field that goes leaves the keys to nobody.
    onActiveFocusItemChanged: if (!activeFocusItem || activeFocusItem === contentItem) layers.forceActiveFocus()

    Item {
        id: layers
        readonly property real shape: window.width / Math.max(1, window.height)
        width: Math.max(1920, 1080 * shape)
        height: Math.max(1080, 1920 / shape)
        scale: window.width / width
        transformOrigin: Item.TopLeft
        property point finger: Qt.point(width / 2, height / 2) // where the person tapped last
        // The side menu pushes the game aside, from 0 to 1.
        property real aside: stage.at("SideBar").shown ? 1 : 0
        Behavior on aside { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutCubic } }
        transform: Scale { origin.x: window.width / 2; xScale: Theme.side }

        focus: true
        Keys.onPressed: event => event.accepted = device.key(event.key)

        Backdrop { anchors.fill: parent; visible: !rows.covered }
        Repeater {
            id: rows
            readonly property bool covered: Array.from({ length: count }, (_, row) => itemAt(row)).some(layer => layer?.covers)
            model: stage.rows
            Layer {
                transform: Translate { x: ["Screens", "TopBar"].includes(here.name) ? layers.aside * Theme.menu : 0 }
            }
        }
        Item { // what opens above everything: the list of a drop-down
            id: front
            anchors.fill: parent
            z: 1
            PointHandler { onActiveChanged: if (active) layers.finger = point.position }
        }
    }
}
