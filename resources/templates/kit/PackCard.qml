import QtQuick
import theme

// A pack that credits pay for: a tap on its price asks, the second one buys. Filled by DrawPackCards.
Rectangle {
    id: card
    property string icon: here.at("Price").selected ? "" : "icons/credits" // selected: real money
    default property alias content: inside.data
    radius: Theme.radius
    color: Theme.surface
    border { color: here.selected ? Theme.accent : here.at("Banner").text ? Theme.pressed : Theme.line; width: here.selected ? 4 : 2 }

    Item { id: inside; anchors { fill: parent; margins: 20; bottomMargin: Theme.touch + 32 } }
    Button {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 20 }
        visible: !here.selected
        textPath: "Price"
        icon: card.icon
    }
    Button {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 20 }
        visible: here.selected
        path: "Confirm"
        icon: "icons/tick"
        weight: "primary"
    }
}
