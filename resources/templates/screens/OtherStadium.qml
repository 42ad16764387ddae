import QtQuick
import kit
import scene
import theme

Item {
    FullWidth { StadiumView { anchors.fill: parent; path: "View" } }
    GroundFacts { anchors { left: parent.left; bottom: parent.bottom; margins: Theme.margin } factsPath: "Ground" }
}
