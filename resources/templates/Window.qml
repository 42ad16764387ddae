import QtQuick
import kit

// The whole game is laid out on a stage of at least 1920 x 1080 that fills the window at any size and shape, but for
// what a phone keeps for itself: a notch at the sides, and below the keyboard.
Window {
    id: window
    width: 1920
    height: 1080
    visible: true
    title: "Dugmoor D"
    color: Theme.background
    // A field that goes leaves the keys to nobody. One that waits behind another window keeps them.
    onActiveFocusItemChanged: if (activeFocusItem === contentItem) layers.forceActiveFocus()

    // A keyboard lies over the game or takes its part of the window. The game keeps its size, and moves up until the
    // line that is written stands above it.
    readonly property Item text: activeFocusItem?.cursorRectangle ? activeFocusItem : null
    readonly property rect keyboard: Qt.inputMethod.visible ? Qt.inputMethod.keyboardRectangle : Qt.rect(0, 0, 0, 0)
    property real unfolded: 1080 // its height without a keyboard
    onHeightChanged: if (!text) unfolded = height
    readonly property real wholeHeight: keyboard.height > 0 ? Math.max(height, unfolded) : height
    readonly property real lift: {
        if (!text || keyboard.height === 0) return 0
        const line = text.cursorRectangle
        const below = text.mapToItem(layers, 0, line.y + line.height).y + Theme.margin
        return Math.max(0, below * layers.scale - Math.min(height, keyboard.y))
    }

    Item {
        id: layers
        readonly property real room: window.width - 2 * device.notch
        readonly property real shape: room / Math.max(1, window.wholeHeight)
        readonly property real beside: device.notch / scale // only what is no text and no button reaches there
        x: device.notch
        y: -window.lift
        Behavior on y { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutCubic } }
        width: Math.max(1920, 1080 * shape)
        height: Math.max(1080, 1920 / shape)
        scale: room / width
        transformOrigin: Item.TopLeft
        property point finger: Qt.point(width / 2, height / 2) // where the person tapped last
        // The side menu pushes the game aside, from 0 to 1.
        property real aside: stage.at("SideBar").shown ? 1 : 0
        Behavior on aside { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutCubic } }
        transform: Scale { origin.x: layers.room / 2; xScale: Theme.side }

        focus: true
        // One that is held a moment too long is pressed once.
        Keys.onPressed: event => event.accepted = event.isAutoRepeat || device.key(event.key)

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
            PointHandler {
                onActiveChanged: {
                    if (!active) return
                    layers.finger = point.position
                    stage.at("Screens").press()
                }
            }
        }
    }
}
