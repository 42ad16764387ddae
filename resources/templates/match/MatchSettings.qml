import QtQuick
import kit
import theme

Rectangle {
    width: 1320
    height: list.height + 170
    radius: Theme.radius + 6
    color: Theme.surface
    border { color: Theme.pressed; width: 2 }
    MouseArea { anchors.fill: parent }
    Label { x: 44; height: 110; path: "Settings/Title"; kind: "title" }
    Button {
        anchors { right: parent.right; rightMargin: 16; top: parent.top; topMargin: 12 }
        path: "Settings/Close"
        icon: "icons/close"
        weight: "quiet"
    }
    Column {
        id: list
        x: 44
        y: 120
        width: parent.width - 88
        spacing: 14
        Repeater {
            model: here.at("Settings/Groups").rows
            Item {
                id: group
                width: list.width
                height: Theme.touch
                Label { width: 360; height: parent.height; path: "Title"; kind: "strong"; tone: Theme.muted }
                Row {
                    anchors.right: parent.right
                    spacing: 10
                    Repeater {
                        id: buttons
                        model: here.at("Buttons").rows
                        Button {
                            width: (850 - 10 * (buttons.count - 1)) / buttons.count
                            textPath: ""
                            Label {
                                anchors.fill: parent
                                horizontalAlignment: Text.AlignHCenter
                                text: here.text
                                kind: "button"
                                tone: here.selected ? Theme.accentInk : Theme.text
                            }
                        }
                    }
                }
            }
        }
    }
}
