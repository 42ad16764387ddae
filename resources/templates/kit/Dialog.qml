import QtQuick
import theme

// The frame of a dialog: what lies behind is dimmed and out of reach. "Title" is its heading; "Close", when the code
// gives it a handler, the way out.
Item {
    id: dialog
    default property alias content: inside.data
    property int panelWidth: 1100
    property int panelHeight: 760
    property bool closable: true
    anchors.fill: parent

    Rectangle {
        anchors.fill: parent
        color: Theme.shade
        MouseArea { anchors.fill: parent; hoverEnabled: true; onWheel: {} }
    }
    Rectangle {
        anchors.centerIn: parent
        width: Math.min(dialog.panelWidth, parent.width - 2 * Theme.margin)
        height: Math.min(dialog.panelHeight, parent.height - 2 * Theme.margin)
        radius: Theme.radius + 6
        color: Theme.surface
        border { color: Theme.pressed; width: 2 }
        scale: here.shown ? 1 : 0.96
        Behavior on scale { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutCubic } }

        Rectangle { // the club's colour above the heading
            anchors { top: parent.top; horizontalCenter: parent.horizontalCenter }
            width: parent.width - 2 * parent.radius
            height: 6
            color: Theme.accent
        }
        Label {
            id: title
            anchors { left: parent.left; right: parent.right; top: parent.top; leftMargin: 44; topMargin: 26 }
            anchors.rightMargin: 44 + (dialog.closable ? Theme.touch : 0)
            height: 80
            path: "Title"
            kind: "heading"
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
