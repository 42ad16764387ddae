import QtQuick
import scene

// Where a challenge ends. It stays when it is over: Qt can't take away a scene that has been drawn.
Item {
    readonly property bool covers: scene.visible
    Rectangle { anchors.fill: parent; color: "black"; visible: !parent.covers }
    MatchScene { id: scene; anchors.fill: parent; visible: here.at("Picture").shown }
}
