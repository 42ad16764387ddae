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
    flickDeceleration: 2600 // as a list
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
