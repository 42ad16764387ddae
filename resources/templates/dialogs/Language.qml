import QtQuick
import kit
import theme

Dialog {
    panelWidth: 88 + languages.columns * 437
    panelHeight: 168 + languages.implicitHeight
    Grid {
        id: languages
        width: parent.width
        columns: Math.min(3, all.count)
        spacing: 14
        Repeater {
            id: all
            model: here.at("Languages").rows
            Rectangle {
                width: (languages.width - (languages.columns - 1) * languages.spacing) / languages.columns
                height: 100
                radius: Theme.radius
                color: here.selected ? Theme.accent : area.pressed ? Theme.pressed : Theme.raised
                Flag { id: flag; x: 24; anchors.verticalCenter: parent.verticalCenter; path: "Flag" }
                Label {
                    anchors { left: flag.right; leftMargin: 20; right: parent.right; rightMargin: 10 }
                    height: parent.height; path: "Name"; kind: "strong"
                    tone: here.selected ? Theme.accentInk : Theme.text
                }
                Tap { id: area }
            }
        }
    }
}
