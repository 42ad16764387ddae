import QtQuick
import theme

// Shows, while it moves, which part of a list is in sight.
Rectangle {
    property Flickable flickable
    readonly property var area: flickable.visibleArea
    parent: flickable
    anchors.right: parent.right
    anchors.rightMargin: 2
    y: (flickable.contentY - flickable.originY) * area.heightRatio // its yPosition stays beyond an edge that was passed
    width: 8
    height: Math.max(48, area.heightRatio * flickable.height)
    radius: 4
    color: Theme.muted
    visible: area.heightRatio < 1
    opacity: flickable.moving ? 0.8 : 0.25
    Behavior on opacity { NumberAnimation { duration: Theme.calm } }
}
