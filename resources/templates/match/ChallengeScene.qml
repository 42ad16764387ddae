import QtQuick
import scene

// Where a challenge ends. It stays when it is over: Qt can't take away a scene that has been drawn.
Item {
    Rectangle { anchors.fill: parent; color: "black" }
    MatchScene { anchors.fill: parent; visible: here.at("Picture").shown }
}
