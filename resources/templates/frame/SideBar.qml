import QtQuick
import kit
import theme

// Every section of the career, two to a row; a tap beside it closes it.
Item {
    Rectangle {
        anchors.fill: parent
        color: Theme.shade
        Tap { path: "Beside" }
    }
    Rectangle {
        id: panel
        width: 760
        height: parent.height
        color: Theme.surface
        transform: Translate {
            x: (here.shown ? 0 : -panel.width) * (panel.LayoutMirroring.enabled ? -1 : 1)
            Behavior on x { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutCubic } }
        }
        MouseArea { anchors.fill: parent }
        Rectangle { anchors.right: parent.right; width: 2; height: parent.height; color: Theme.line }

        Grid {
            id: sections
            anchors { left: parent.left; right: parent.right; top: parent.top; margins: 24 }
            columns: 2
            spacing: 12
            Repeater {
                model: here.at("Sections").rows
                Rectangle {
                    id: section
                    readonly property color ink: here.selected ? Theme.accentInk : Theme.text
                    width: (sections.width - 12) / 2
                    height: 100
                    radius: Theme.radius
                    opacity: here.enabled ? 1 : 0.35
                    color: here.selected ? Theme.accent : area.pressed ? Theme.pressed : Theme.raised
                    Picture {
                        id: icon
                        anchors { left: parent.left; leftMargin: 24; verticalCenter: parent.verticalCenter }
                        width: 48
                        height: 48
                        name: here.picture
                        tint: section.ink
                    }
                    Label {
                        anchors { left: icon.right; leftMargin: 20; right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
                        path: "Title"
                        kind: "button"
                        color: section.ink
                    }
                    Tap { id: area }
                }
            }
        }
        Row {
            anchors { left: sections.left; bottom: parent.bottom; bottomMargin: 24 }
            spacing: 12
            Button { width: (sections.width - 12) / 2; path: "saveBtn"; key: "save"; icon: "icons/save"; weight: "quiet" }
            Button { width: (sections.width - 12) / 2; path: "settingsBtn"; key: "settings"; icon: "icons/settings"; weight: "quiet" }
        }
    }
}
