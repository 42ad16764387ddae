import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1500
    panelHeight: 900
    Grid {
        id: drills
        width: 860
        height: parent.height
        columns: 3
        spacing: 10
        Repeater {
            model: here.at("Drills").rows
            Rectangle {
                width: (drills.width - 20) / 3
                height: (drills.height - 60) / 7
                radius: Theme.radius
                color: here.selected ? here.colour ?? Theme.accent : tap.pressed ? Theme.pressed : Theme.raised
                Rectangle { width: 8; height: parent.height; radius: 4; color: here.colour ?? Theme.line }
                Label {
                    anchors { fill: parent; leftMargin: 22; rightMargin: 8 }
                    text: here.text
                    kind: "small"
                    tone: here.selected ? Theme.on(parent.color) : Theme.text
                }
                Tap { id: tap }
            }
        }
    }
    Item {
        anchors { left: drills.right; leftMargin: 36; right: parent.right; top: parent.top; bottom: parent.bottom }
        Tabs { id: intensity; width: parent.width; path: "Intensity" }
        Row {
            id: costs
            anchors { top: intensity.bottom; topMargin: 20 }
            spacing: 20
            Label { height: 50; key: "injury-proness"; kind: "small"; tone: Theme.muted }
            Label { height: 50; path: "Injuries"; kind: "number" }
            Label { height: 50; key: "fitness-title"; kind: "small"; tone: Theme.muted }
            Label { height: 50; path: "Fitness"; kind: "number" }
        }
        Label {
            id: head
            anchors { top: costs.bottom; topMargin: 10 }
            height: 40
            key: "attributes-trained"
            visible: attributes.count > 0 // rest trains none
            kind: "caption"
            tone: Theme.muted
        }
        Flow {
            anchors { top: head.bottom; left: parent.left; right: parent.right }
            spacing: 8
            Repeater {
                id: attributes
                model: here.at("Attributes").rows
                Rectangle {
                    width: name.implicitWidth + 28
                    height: 52
                    radius: 10
                    color: Theme.raised
                    Label { id: name; anchors.centerIn: parent; text: here.text; kind: "small" }
                }
            }
        }
        Button { anchors { left: parent.left; right: parent.right; bottom: parent.bottom } path: "Confirm"; weight: "primary" }
    }
}
