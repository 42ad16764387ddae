import QtQuick

// A place on which a Draggable can be dropped.
Item {
    property string path
    readonly property var element: here.at(path)
    readonly property bool takesDrops: true
    visible: element.shown
}
