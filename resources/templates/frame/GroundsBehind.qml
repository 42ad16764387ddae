import QtQuick
import kit
import scene
import theme

// The club's grounds behind the pages of a facility. Once they stand, they are only drawn when another place is looked at,
// at half the size: nobody sees it through the veil, and each of its pictures takes a quarter of the memory.
FullWidth {
    id: behind
    SceneLoader {
        width: behind.width / 2
        height: behind.height / 2
        scale: 2
        transformOrigin: Item.TopLeft
        active: behind.visible
        sourceComponent: ClubMap {
            id: map
            readonly property var seen: [stage.at("TopBar/Grounds").value, width, height]
            enabled: false
            onSeenChanged: asleep = false
            Timer { running: map.opacity === 1 && !map.asleep; interval: 200; onTriggered: map.asleep = true }
        }
    }
    Rectangle { anchors.fill: parent; color: Theme.faded(Theme.background, 0.76) }
}
