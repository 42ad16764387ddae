import QtQuick
import kit
import scene
import theme

// The club's grounds behind the pages of a facility, drawn at half the size: nobody sees it through the veil, and each of
// their pictures takes a quarter of the memory.
FullWidth {
    id: behind
    SceneLoader {
        width: behind.width / 2
        height: behind.height / 2
        scale: 2
        transformOrigin: Item.TopLeft
        active: behind.visible
        opacity: stands ? 1 : 0 // the page before it has its own ring
        sourceComponent: ClubMap { enabled: false }
    }
    Rectangle { anchors.fill: parent; color: Theme.faded(Theme.background, 0.76) }
}
