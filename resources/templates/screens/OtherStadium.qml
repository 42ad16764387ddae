import QtQuick
import kit
import scene
import theme

Item {
    id: page
    FullWidth {
        Loader { // anew for each club: nobody sees the last one
            anchors.fill: parent
            active: page.visible
            asynchronous: true
            sourceComponent: StadiumView { path: "View" }
        }
    }
    GroundFacts { anchors { left: parent.left; bottom: parent.bottom; margins: Theme.margin } factsPath: "Ground" }
}
