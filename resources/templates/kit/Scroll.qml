import QtQuick
import theme

// Content that may be higher than its place.
Flickable {
    id: scroll
    default property alias content: inside.data
    contentHeight: inside.childrenRect.height
    clip: true
    maximumFlickVelocity: 6000
    flickDeceleration: 2600
    boundsBehavior: contentHeight > height ? Flickable.DragAndOvershootBounds : Flickable.StopAtBounds
    Item { id: inside; width: scroll.width; height: childrenRect.height }
    ScrollMark { flickable: scroll }
}
