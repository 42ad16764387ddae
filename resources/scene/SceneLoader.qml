import QtQuick
import kit

// A place that is built bit by bit, while its page stands already and a ring turns. Until it is whole it lies outside the
// window: whenever another place is drawn, the graphics take over all that lies in there, and half a material stays black.
Item {
    id: place
    property alias active: loader.active
    property alias sourceComponent: loader.sourceComponent
    readonly property alias item: loader.item
    readonly property alias status: loader.status
    readonly property bool stands: item?.picture.grounds.stands ?? false // there is something to see
    Loader {
        id: loader
        parent: status === Loader.Ready ? place : null
        width: place.width
        height: place.height
        asynchronous: true
    }
    Spinner { anchors.centerIn: parent; visible: !place.stands }
}
