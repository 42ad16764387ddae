import QtQuick
import kit
import theme

// The open dialogs; all but the top one lie in the shade.
Item {
    id: modals
    readonly property alias count: all.count
    readonly property bool isShadeBrought: all.itemAt(count - 1)?.item?.bringsShade ?? false
    FullWidth {
        z: 2 * modals.count - 3
        MouseArea { anchors.fill: parent; visible: modals.count > 0 } // also beside a notch nothing below is pressed
        Rectangle {
            anchors.fill: parent
            color: Theme.shade
            opacity: modals.count > 0 && !modals.isShadeBrought ? 1 : 0
            visible: opacity > 0
            Behavior on opacity { NumberAnimation { duration: Theme.calm } }
        }
    }
    Repeater {
        id: all
        model: here.rows
        Layer {
            z: 2 * index
            visible: true // from its first moment on it keeps the finger from what lies below
            Component.onCompleted: if (!activeFocus) forceActiveFocus() // nobody writes into what lies below
            NumberAnimation on opacity { from: 0; to: 1; duration: Theme.calm; easing.type: Easing.OutCubic }
        }
    }
}
