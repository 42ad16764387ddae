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
            Behavior on opacity { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutCubic } }
        }
    }
    Repeater {
        id: all
        model: here.rows
        Layer {
            opened: false
            z: 2 * index
            Component.onCompleted: if (!activeFocus) forceActiveFocus() // nobody writes into what lies below
        }
    }
}
