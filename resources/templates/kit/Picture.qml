import QtQuick
import theme

// The picture of an element, or a fixed one by `name`. `tint` colours a white icon.
Image {
    property string path
    property string name
    property var tint
    property string missing // shown in place of a picture that is not there
    readonly property var element: path ? here.at(path) : null
    readonly property string wanted: [element ? element.picture : name, missing].filter(one => one).join("|")
    readonly property var colour: element && element.colour || tint

    // A large one goes while nobody sees it: a match needs the memory.
    readonly property bool needed: visible || width * height < 500000

    source: !needed ? ""
          : wanted.startsWith("http") ? "image://web/" + encodeURIComponent(wanted)
          : wanted ? "image://picture/" + wanted + (colour ? "?ffffff=" + Theme.hex(colour) : "") : ""
    mirror: Theme.mirrored && !["icons/back", "icons/continue", "icons/exit"].includes(wanted)
    sourceSize: Qt.size(width, height)
    visible: !element || element.shown
    fillMode: Image.PreserveAspectFit
    asynchronous: true
}
