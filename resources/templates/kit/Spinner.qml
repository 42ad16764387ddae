import QtQuick
import theme
import shell

// Something is under way.
Item {
    implicitWidth: 88
    implicitHeight: 88
    Ring { anchors.fill: parent; thickness: parent.width * 0.1; color: Theme.pressed }
    Ring {
        anchors.fill: parent
        thickness: parent.width * 0.1
        color: Theme.accent
        to: 0.28
        RotationAnimation on rotation { from: 0; to: 360; duration: 1100; loops: Animation.Infinite; running: visible }
    }
}
