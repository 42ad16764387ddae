import QtQuick

// The scene of a match until it is `over`. While it is `beginning`, something must cover it. At the end some frames show
// nothing, since the graphics keep what the last one has shown, and it goes: what else they keep of any scene, they give
// back when none is left.
Loader {
    id: stage
    property bool over: false
    property bool paused: false
    property bool covered: false
    property int begun: 0 // frames since it was asked for, up to 2: what stands over it is there at once
    property int ended: 0 // frames since it was over, up to 5
    readonly property bool lingers: over && active
    readonly property bool beginning: item?.picture.beginning ?? true
    readonly property real part: over || beginning ? 0.01 : 1 // its camera knows its shape from the first frame on
    width: parent.width * part
    height: parent.height * part
    opacity: over ? 0.1 : 1 // nobody sees it
    active: begun > 1 && ended < 5
    sourceComponent: MatchScene {
        over: stage.over
        paused: stage.paused
        covered: stage.covered
        Component.onCompleted: picture.unfold(this)
    }
    onOverChanged: if (!over) {
        if (!active) begun = 0
        ended = 0
    }
    Connections {
        target: (stage.over ? stage.active : stage.begun < 2) ? stage.Window.window : null
        function onAfterAnimating() { stage.over ? ++stage.ended : ++stage.begun }
    }
}
