import QtQuick
import theme

// The rows of an element, as many as there are: only those in sight are built. A row finds its element as `here`.
// Code brings a row in sight with chosen(i), to the middle with play("chosen"), and the first with play("top").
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
    rebound: Rebound {}

    // The chosen row in the middle, and no row cut at the top
    function centre() {
        positionViewAtIndex(element.chosen, ListView.Center)
        positionViewAtIndex(indexAt(1, contentY + spacing), ListView.Beginning)
        reveal()
    }
    // The chosen row in sight, and not where the last one fades
    function reveal() {
        positionViewAtIndex(element.chosen, ListView.Contain)
        const row = itemAtIndex(element.chosen)
        const faded = row ? row.y + row.height + fade.height - contentY - height : 0
        if (faded > 0) contentY = Math.min(contentY + faded, Math.max(originY, originY + contentHeight + bottomMargin - height))
    }
    // A list that has only now got its size, or another one, still shows the chosen row; but nobody is pulled
    // away from where he has scrolled to.
    property bool scrolled: false
    onMovementStarted: scrolled = true
    onHeightChanged: if (!scrolled && visible) Qt.callLater(enter)
    // Whoever comes finds the chosen row or the first ones, and on the way back those he has left
    function enter() {
        scrolled = false
        element.chosen > 0 ? centre() : positionViewAtBeginning()
    }
    Component.onCompleted: enter()
    onVisibleChanged: if (visible && !stage.at("Screens").data.isBack) enter()
    Connections {
        target: list.element
        function onChosenChanged() { list.reveal() }
        function onPlayed(animation) {
            if (animation === "top") list.positionViewAtBeginning()
            if (animation === "chosen") list.centre()
        }
    }
    ScrollMark { flickable: list }
    Rectangle { // more below
        id: fade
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
