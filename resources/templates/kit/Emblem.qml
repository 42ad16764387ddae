import QtQuick

// A club's badge on its colour: the ground keeps light badges visible on light shirts.
Rectangle {
    id: ground
    property string path
    width: height
    radius: height / 5
    color: "#330a101b"
    Crest { anchors.centerIn: parent; width: ground.width * 0.84; height: width; path: ground.path }
}
