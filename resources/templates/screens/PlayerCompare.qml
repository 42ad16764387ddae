import QtQuick
import kit
import theme

Item {
    id: page
    anchors { fill: parent; margins: Theme.margin }
    readonly property real half: (width - Theme.gap) / 2
    PlayerCard { id: first; width: page.half; height: 500; path: "First" }
    PlayerCard { anchors.right: parent.right; width: page.half; height: 500; path: "Second" }
    ComparisonBars {
        anchors { top: first.bottom; topMargin: 20; left: parent.left; right: parent.right }
        columns: 2; columnSpacing: 56; row: 88; path: "Bars"
    }
}
