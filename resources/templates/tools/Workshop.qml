import QtQuick
import kit
import theme

// The bar with all tools, and the windows that they have opened. The game below goes on.
Item {
    id: workshop
    anchors.fill: parent
    PointHandler { // a press beside a window takes its focus away
        target: null
        enabled: here.at("Pointer").enabled
        acceptedButtons: Qt.AllButtons
        onActiveChanged: if (active) here.at("Pointer").drag(0, point.position, Qt.point(0, 0), [])
    }
    Rectangle {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 8 }
        width: bar.width + 16
        height: 64
        z: 1
        radius: 14
        color: "#f0050a12"
        border { width: 2; color: Theme.accent }
        MouseArea { anchors.fill: parent }
        Row {
            id: bar
            anchors.centerIn: parent
            spacing: 4
            Repeater {
                model: here.at("Tools").rows
                Rectangle {
                    readonly property var element: here
                    width: word.implicitWidth + 28
                    height: 48
                    radius: 10
                    color: area.containsMouse ? Theme.pressed : "transparent"
                    Label { id: word; anchors.centerIn: parent; text: here.text; kind: "caption" }
                    MouseArea { id: area; anchors.fill: parent; hoverEnabled: true; onClicked: { device.tap(); here.click() } }
                }
            }
        }
    }
    Repeater {
        model: here.at("Windows").rows
        FloatingWindow {}
    }
}
