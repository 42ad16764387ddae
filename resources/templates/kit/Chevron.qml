import QtQuick
import theme
import shell

// A small arrow that points down.
Polyline {
    width: 30
    height: 18
    thickness: 5
    color: Theme.muted
    points: [Qt.point(3, 3), Qt.point(15, 14), Qt.point(27, 3)]
    Behavior on rotation { NumberAnimation { duration: Theme.quick } }
}
