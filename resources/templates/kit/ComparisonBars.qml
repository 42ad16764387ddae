import QtQuick
import theme

// What two players have of each ability: the longer half is the better one's.
Grid {
    id: bars
    property string path
    property real row: 76
    columns: 1
    columnSpacing: Theme.gap
    Repeater {
        model: here.at(bars.path).rows
        Item {
            id: bar
            width: (bars.width + bars.columnSpacing) / bars.columns - bars.columnSpacing
            height: bars.row
            visible: here.shown
            readonly property real share: here.at("Share").value
            Label { width: 110; height: 40; path: "First"; kind: "number" }
            Label {
                anchors.horizontalCenter: parent.horizontalCenter; height: 40
                path: "Title"; kind: "small"; tone: Theme.muted
            }
            Label { anchors.right: parent.right; height: 40; path: "Second"; kind: "number" }
            Rectangle { y: 44; width: bar.width * bar.share - 5; height: 18; radius: 9; color: Theme.accent }
            Rectangle {
                anchors.right: parent.right; y: 44; width: bar.width * (1 - bar.share) - 5
                height: 18; radius: 9; color: Theme.faint
            }
        }
    }
}
