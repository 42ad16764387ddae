import QtQuick
import kit
import scene
import theme

Item {
    id: page
    FullWidth { SceneLoader { anchors.fill: parent; active: page.visible; sourceComponent: ClubMap {} } }
    Button { anchors { right: parent.right; bottom: parent.bottom; margins: Theme.margin } path: "Reset" }
}
