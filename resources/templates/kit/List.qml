import QtQuick
import theme

// The rows of an element, as many as there are: only those in sight are built. A row finds its element as `here`.
// Code shows a row with chosen(i), and the first with play("top").
ListView {
    id: list
    property string path
    property color ground: Theme.surface // what it stands on: the last row in sight fades into it
    readonly property var element: here.at(path)

    visible: element.shown
    model: element.rows
    highlightFollowsCurrentItem: false // it would keep the window drawing
    clip: true
    spacing: 4
    reuseItems: true
    cacheBuffer: 200
    maximumFlickVelocity: 6000
    flickDeceleration: 2600
    boundsBehavior: Flickable.DragAndOvershootBounds

    Component.onCompleted: if (element.chosen > 0) positionViewAtIndex(element.chosen, ListView.Center)
    Connections {
        target: list.element
        function onChosenChanged() { list.positionViewAtIndex(list.element.chosen, ListView.Contain) }
        function onPlayed(animation) { if (animation === "top") list.positionViewAtBeginning() }
    }
    ScrollMark { flickable: list }
    Rectangle { // more below
        parent: list
        anchors.bottom: parent.bottom
        width: parent.width
        height: 56
        opacity: list.atYEnd ? 0 : 1
        gradient: Gradient {
            GradientStop { position: 0; color: "transparent" }
            GradientStop { position: 1; color: list.ground }
        }
    }
}
