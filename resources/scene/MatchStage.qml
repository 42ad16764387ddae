import QtQuick

// The scene of a match until it is `over`. While it is `beginning`, something must cover it. At the end some frames show
// nothing, since the graphics keep what the last one has shown, and it goes: what else they keep of any scene, they give
// back when none is left.
Loader {
    id: stage
    property bool over: false
    property int begun: 0 // frames since it came or was over, up to 5
    readonly property bool lingers: over && begun < 5
    readonly property bool beginning: item?.picture.beginning ?? true
    width: over || beginning ? 16 : parent.width // a single point wouldn't be drawn
    height: over || beginning ? 16 : parent.height
    opacity: over ? 0.1 : 1 // nobody sees it
    active: over ? lingers : begun > 1 // what stands over it is there at once
    sourceComponent: MatchScene { over: stage.over; Component.onCompleted: picture.unfold(this) }
    onOverChanged: begun = 0
    Connections {
        target: stage.begun < 5 ? stage.Window.window : null
        function onAfterAnimating() { ++stage.begun }
    }
}
