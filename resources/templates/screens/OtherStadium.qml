import QtQuick
import kit
import scene
import theme

Item {
    id: page
    FullWidth {
        SceneLoader { // anew for each club: nobody sees the last one
            anchors.fill: parent
            active: page.visible
            sourceComponent: StadiumView { path: "View" }
        }
    }
    GroundFacts { anchors { left: parent.left; bottom: parent.bottom; margins: Theme.margin } factsPath: "Ground" }
}
