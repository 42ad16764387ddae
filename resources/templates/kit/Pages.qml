import QtQuick
import theme

// Pages side by side, changed by a swipe: the children of an element, each shown by its own template. The swipe
// chooses a page of the element; the code may as well.
Flickable {
    id: pages
    property string path
    readonly property var element: here.at(path)
    readonly property int page: element.chosen
    property real fingerSpeed: 0 // to the right of the window as it left; the window tells it
    property real dragStart: 0
    property real start: 0 // from where the view slides to its page
    property real slid: 1

    visible: element.shown
    interactive: element.enabled && all.count > 1
    contentWidth: placeOf(all.count - 1) + width
    flickableDirection: Flickable.HorizontalFlick
    boundsBehavior: Flickable.DragOverBounds
    clip: true

    // Whole pixels everywhere: when a page leaves with a button under a finger, Flickable would round them itself.
    function placeOf(page) { return Math.round(page * (width + Theme.gap)) }
    function settle() {
        sliding.complete() // cut short, it would take the page back under the next finger
        if (page >= 0) contentX = placeOf(page)
    }
    function slide() {
        start = contentX
        sliding.restart()
    }
    // A tenth of the width turns the page, and so does a finger that still moves on. One that comes back doesn't.
    function turn() {
        cancelFlick()
        const way = contentX - dragStart
        const speed = fingerSpeed * Theme.side
        const turns = Math.abs(speed) > 0.5 ? speed * way < 0 : Math.abs(way) > width / 10
        const next = page + (turns ? Math.sign(way) : 0)
        fingerSpeed = 0 // a finger that the system takes away tells none
        if (next === page || next < 0 || next >= all.count) slide()
        else element.choose(next)
    }

    onPageChanged: visible ? slide() : settle() // whoever comes from elsewhere is there at once
    onWidthChanged: settle()
    Component.onCompleted: settle()
    function follow() { contentX = Math.round(start + (placeOf(page) - start) * Math.pow(slid, 0.8)) }
    onSlidChanged: follow()
    NumberAnimation { id: sliding; target: pages; property: "slid"; from: 0; to: 1; duration: 200 }

    onDragStarted: {
        element.press() // before another page comes into sight
        follow() // a finger may catch a page on its way, which has gone on since it came down
        sliding.stop()
        dragStart = contentX
    }
    onDragEnded: Qt.callLater(turn)

    // Two fingers that scroll a list go a little aside, too, and nobody would lay the pages straight after them.
    MouseArea { width: pages.contentWidth; height: pages.height; acceptedButtons: Qt.NoButton; onWheel: {} }
    Repeater {
        id: all
        model: pages.element.rows
        Layer {
            anchors.fill: undefined
            asynchronous: index !== pages.page // the page in sight first, the others in the frames after it
            x: pages.placeOf(index)
            width: pages.width
            height: pages.height
            visible: opacity > 0 && Math.abs(x - pages.contentX) < pages.width
        }
    }
}
