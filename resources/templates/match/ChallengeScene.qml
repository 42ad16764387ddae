import QtQuick
import kit
import scene

// Where a challenge ends
Item {
    readonly property bool covers: here.shown && scene.visible
    readonly property bool lingers: scene.lingers
    id: end
    FullWidth {
        Rectangle { anchors.fill: parent; color: "black"; visible: !end.covers }
        MatchStage { id: scene; over: !here.shown; visible: over || here.at("Picture").shown }
        Rectangle { anchors.fill: parent; color: "black"; visible: end.covers && scene.beginning }
    }
}
