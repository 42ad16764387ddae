import QtQuick
import theme

// Pages side by side, changed by a swipe: the children of an element, each shown by its own template. The swipe
// chooses a page of the element; the code may as well.
ListView {
    id: pages
    property string path
    readonly property var element: here.at(path)
    readonly property int page: element.chosen

    visible: element.shown
    interactive: element.enabled && count > 1
    orientation: ListView.Horizontal
    model: element.rows
    spacing: Theme.gap
    clip: true
    cacheBuffer: 20000 // all pages stay
    snapMode: ListView.SnapOneItem
    highlightRangeMode: ListView.StrictlyEnforceRange
    highlightMoveDuration: Theme.calm
    boundsBehavior: Flickable.DragOverBounds
    flickDeceleration: 6000
    delegate: Layer {
        anchors.fill: undefined
        width: pages.width
        height: pages.height
    }
    onPageChanged: if (page >= 0) currentIndex = page
    function settle() { if (page >= 0) positionViewAtIndex(page, ListView.SnapPosition) }
    Component.onCompleted: settle()
    onWidthChanged: Qt.callLater(settle) // once the pages are as wide
    onMovementEnded: if (currentIndex !== page) element.choose(currentIndex)
}
