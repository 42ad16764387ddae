import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1400
    panelHeight: 168 + languages.implicitHeight
    Grid {
        id: languages
        width: parent.width
        columns: 3
        spacing: 14
        Repeater {
            model: here.at("Languages").rows
            Rectangle {
                width: (languages.width - 28) / 3
                height: 100
                radius: Theme.radius
                color: here.selected ? Theme.accent : area.pressed ? Theme.pressed : Theme.raised
                Flag { id: flag; x: 24; anchors.verticalCenter: parent.verticalCenter; path: "Flag" }
                Label { anchors { left: flag.right; leftMargin: 20; right: parent.right; rightMargin: 10 } height: parent.height; path: "Name"; kind: "strong"; tone: here.selected ? Theme.accentInk : Theme.text }
                Tap { id: area }
            }
        }
    }
}
