import QtQuick

// The scene of a match until it is `over`. Then some frames show nothing, since the graphics keep what the last one has
// shown, and it goes: what else they keep of any scene, they give back when none is left.
Loader {
    id: stage
    property bool over: false
    property int begun: 0 // frames since then
    readonly property bool lingers: over && begun < 5
    readonly property bool beginning: item?.picture.beginning ?? true
    width: over ? 16 : parent.width // a single point wouldn't be drawn
    height: over ? 16 : parent.height
    opacity: over ? 0.1 : 1 // nobody sees it
    active: !over || lingers
    sourceComponent: MatchScene { over: stage.over }
    onOverChanged: begun = 0
    Connections {
        target: stage.lingers ? stage.Window.window : null
        function onAfterAnimating() { ++stage.begun }
    }
}
