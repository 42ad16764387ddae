import QtQuick
import kit
import scene
import theme

Item {
    FullWidth { Loader { anchors.fill: parent; asynchronous: true; sourceComponent: ClubMap {} } }
    Button { anchors { right: parent.right; bottom: parent.bottom; margins: Theme.margin } path: "Reset" }
}
