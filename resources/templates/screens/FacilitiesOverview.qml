import QtQuick
import kit
import scene
import theme

Item {
    id: page
    FullWidth { SceneLoader { id: map; anchors.fill: parent; active: page.visible; sourceComponent: ClubMap {} } }
    Spinner { anchors.centerIn: parent; visible: !map.stands }
    Button { anchors { right: parent.right; bottom: parent.bottom; margins: Theme.margin } path: "Reset" }
}
