import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1640
    panelHeight: 1000
    Grid {
        id: countries
        width: parent.width
        columns: 4
        spacing: 10
        Repeater {
            model: here.at("Countries").rows
            Rectangle {
                width: (countries.width - 30) / 4
                height: 100
                radius: 10
                color: area.pressed ? Theme.pressed : here.selected ? Theme.faded(Theme.accentGround, 0.3) : Theme.raised
                border { color: here.selected ? Theme.accent : "transparent"; width: 2 }
                Flag { id: flag; x: 20; anchors.verticalCenter: parent.verticalCenter; path: "Flag" }
                Label {
                    anchors { left: flag.right; leftMargin: 18; right: tick.left; rightMargin: 8 }
                    height: parent.height; path: "Name"; kind: "strong"
                }
                Picture {
                    id: tick
                    anchors { right: parent.right; rightMargin: 18; verticalCenter: parent.verticalCenter }
                    width: 40
                    height: 40
                    name: "icons/tick"
                    tint: Theme.text
                    opacity: here.selected ? 1 : 0
                }
                Tap { id: area }
            }
        }
    }
    Row {
        anchors.bottom: parent.bottom
        spacing: Theme.gap
        Button { path: "SelectAll"; weight: "quiet" }
        Button { path: "Deselect"; weight: "quiet" }
    }
    Button { anchors { right: parent.right; bottom: parent.bottom } width: 320; path: "Confirm"; weight: "primary" }
}
