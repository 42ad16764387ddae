import QtQuick
import theme

// The frame of a dialog. "Title" is its heading; "Close" and a tap beside it are the ways out.
Item {
    id: dialog
    default property alias content: inside.data
    property int panelWidth: 1100
    property int panelHeight: 760
    property bool closable: true
    property int beside: 0 // what a dialog has put at the right of its heading
    anchors.fill: parent

    MouseArea {
        anchors.fill: parent; hoverEnabled: true; onWheel: {} enabled: here.at("Beside").enabled
        onClicked: here.at("Beside").click()
    }
    Rectangle {
        anchors.centerIn: parent
        width: Math.min(dialog.panelWidth, parent.width - 2 * Theme.margin)
        height: Math.min(dialog.panelHeight, parent.height - 2 * Theme.margin)
        radius: Theme.radius + 6
        color: Theme.surface
        border { color: Theme.pressed; width: 2 }
        NumberAnimation on opacity { from: 0; to: 1; duration: 500; easing.type: Easing.OutCubic }
        NumberAnimation on scale { from: 0.96; to: 1; duration: Theme.calm; easing.type: Easing.OutCubic }

        MouseArea { anchors.fill: parent }
        Rectangle { // the club's colour above the heading
            anchors { top: parent.top; horizontalCenter: parent.horizontalCenter }
            width: parent.width - 2 * parent.radius
            height: 6
            color: Theme.accent
        }
        Label {
            id: title
            anchors { left: parent.left; right: parent.right; top: parent.top; leftMargin: 44; topMargin: 26 }
            anchors.rightMargin: 44 + (dialog.closable ? Theme.touch : 0) + dialog.beside
            height: 80
            path: "Title"
            kind: "heading"
            capitals: true
        }
        Button {
            anchors { right: parent.right; top: parent.top; margins: 20 }
            visible: dialog.closable && element.shown
            width: Theme.touch
            path: "Close"
            textPath: ""
            icon: "icons/close"
            weight: "quiet"
        }
        Item { id: inside; anchors { fill: parent; margins: 44; topMargin: 124 } }
    }
}
