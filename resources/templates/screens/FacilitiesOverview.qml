import QtQuick
import kit
import scene
import theme

Item {
    FullWidth { ClubMap { anchors.fill: parent } }
    Button { anchors { right: parent.right; bottom: parent.bottom; margins: Theme.margin } path: "Reset" }
}
