import QtQuick
import kit
import scene
import theme

Item {
    id: page
    FullWidth { Loader { anchors.fill: parent; active: page.visible; asynchronous: true; sourceComponent: ClubMap {} } }
    Button { anchors { right: parent.right; bottom: parent.bottom; margins: Theme.margin } path: "Reset" }
}
