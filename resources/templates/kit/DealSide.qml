import QtQuick
import theme

// The left side of talks about a player: who he is ("Card"), and the figures that count ("Facts").
Item {
    id: side
    default property alias content: rest.data
    property int columns: 3
    PlayerCardSmall { id: card; width: parent.width; height: 200; path: "Card" }
    Rectangle {
        id: ground
        y: 220
        width: parent.width
        height: facts.height + 40
        radius: Theme.radius
        color: Theme.raised
        Grid {
            id: facts
            x: 28
            y: 20
            width: parent.width - 56
            columns: side.columns
            columnSpacing: 20
            rowSpacing: 12
            Repeater {
                model: here.at("Facts").rows
                Column {
                    width: (facts.width - (side.columns - 1) * facts.columnSpacing) / side.columns
                    Label { width: parent.width; path: "Label"; kind: "caption"; tone: Theme.muted }
                    Label {
                        width: parent.width; path: "Value"; kind: "number"
                        tone: here.at("Value").selected ? Theme.bad : Theme.text
                    }
                }
            }
        }
    }
    Item {
        id: rest
        anchors { left: parent.left; right: parent.right; top: ground.bottom; topMargin: Theme.gap; bottom: parent.bottom }
    }
}
