import QtQuick
import theme

// A club of a match in its colour: "Badge" and "Name", the away side turned towards the home side.
Item {
    id: banner
    property string path
    property bool mirrored: false
    property real beside: 0 // how far its colour goes on at the outer end, beside a phone's notch
    implicitHeight: 116
    Rectangle {
        x: banner.mirrored ? 0 : -banner.beside
        width: parent.width + banner.beside
        height: parent.height
        color: here.at(banner.path).colour ?? Theme.raised
        border { color: Theme.rim(color); width: 2 }
    }
    Emblem {
        id: badge
        anchors {
            verticalCenter: parent.verticalCenter; left: banner.mirrored ? undefined : parent.left
            right: banner.mirrored ? parent.right : undefined; margins: 24
        }
        height: Math.min(100, banner.height - 12)
        path: banner.path + "/Badge"
    }
    Label {
        anchors { left: banner.mirrored ? parent.left : badge.right; right: banner.mirrored ? badge.left : parent.right; margins: 26 }
        height: parent.height
        horizontalAlignment: banner.mirrored ? Theme.end : Theme.start
        path: banner.path + "/Name"
        kind: "title"
    }
}
