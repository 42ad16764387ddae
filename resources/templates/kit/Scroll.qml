import QtQuick
import theme

// Content that may be higher than its place. An element that is told to play "top" goes back there.
Flickable {
    id: scroll
    property string path
    default property alias content: inside.data
    contentHeight: inside.childrenRect.height
    clip: true
    maximumFlickVelocity: 6000
    // What a finger flings is at rest after half a second. How quick it was is known only once the page runs on.
    property bool flung: false
    onDraggingChanged: flung = !dragging
    onMovementEnded: flung = false
    onFlickStarted: {
        if (!flung) return
        flung = false
        const usual = flickDeceleration // of a wheel
        flickDeceleration = Math.max(500, 2.1 * Math.abs(verticalVelocity))
        flick(0, -verticalVelocity)
        flickDeceleration = usual
    }
    boundsBehavior: contentHeight > height ? Flickable.DragAndOvershootBounds : Flickable.StopAtBounds
    rebound: Rebound {}
    onVisibleChanged: if (visible && !stage.at("Screens").data.isBack) contentY = 0
    Item { id: inside; width: scroll.width; height: childrenRect.height }
    Connections {
        target: here.at(scroll.path)
        function onPlayed(animation) { if (animation === "top") scroll.contentY = 0 }
    }
    ScrollMark { flickable: scroll }
}
