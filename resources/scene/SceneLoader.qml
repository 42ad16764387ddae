import QtQuick

// A place that is built bit by bit, while its page stands already. Until it is whole it lies outside the window: whenever
// another place is drawn, the graphics take over all that lies in there, and half a material stays black. And it is
// emptied some frames before it goes: what is deleted with its view, the graphics keep, and show it in the next one.
Item {
    id: place
    property bool active: true
    property alias sourceComponent: loader.sourceComponent
    readonly property Item item: leaves ? null : loader.item
    readonly property alias status: loader.status
    property int frames: -1 // until it goes; with none left it isn't there, and may come anew
    readonly property bool leaves: frames > 0
    onActiveChanged: {
        if (active || status !== Loader.Ready) return
        loader.item.scene.children = []
        frames = 3
    }
    Connections {
        target: place.frames >= 0 ? place.Window.window : null
        function onAfterAnimating() {
            --place.frames
            place.Window.window.update()
        }
    }
    Loader {
        id: loader
        parent: status === Loader.Ready ? place : null
        width: place.width
        height: place.height
        active: place.leaves || place.active && place.frames < 0
        asynchronous: true
    }
}
