import QtQuick
import theme

// The ground of a row in a list: stripes, an answer to the finger, the club's colour when the element is selected.
Rectangle {
    id: row
    default property alias content: inside.data
    readonly property var element: here
    property int place: typeof index === "number" ? index : 0

    width: ListView.view ? ListView.view.width - 20 : parent ? parent.width : 0
    height: Theme.touch
    visible: here.shown
    radius: 8
    color: area.pressed ? Theme.pressed : here?.selected ? Theme.faded(Theme.accentGround, 0.24)
                        : place % 2 ? "transparent" : Theme.faded(Theme.raised, 0.45)
    Rectangle {
        anchors.left: parent.left
        width: 8
        height: parent.height
        radius: 4
        color: Theme.accent
        visible: here.selected
    }
    MouseArea {
        id: area
        // Of a finger, which meets the gap between two rows, but never the neighbour.
        readonly property real gap: (row.ListView.view ?? row.parent)?.spacing ?? 0
        readonly property real reach: Math.max(-gap / 2, Math.min(0, (row.height - Theme.finger) / 2))
        anchors { fill: parent; topMargin: reach; bottomMargin: reach }
        onClicked: { device.tap(); here?.click() }
    }
    Item { id: inside; anchors.fill: parent }
}
