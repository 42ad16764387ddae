import QtQuick
import theme

// An amount of money: its digits on keys, and a slider. Filled by NumberPad.
Item {
    id: pad
    property string path
    property color tone: Theme.text // of the amount
    readonly property real key: (width - 24) / 3
    implicitWidth: 560
    implicitHeight: 96 + 88 + 4 * 100
    visible: here.at(path).shown
    component Key: Button { width: pad.key; height: Theme.touch }

    Label {
        width: parent.width; height: 90; path: pad.path + "/Amount"; kind: "figure"; tone: pad.tone
        horizontalAlignment: Text.AlignHCenter
    }
    Slider { y: 92; width: parent.width; path: pad.path + "/Slider" }
    Grid {
        y: 192
        columns: 3
        spacing: 12
        layoutDirection: Theme.mirrored ? Qt.RightToLeft : Qt.LeftToRight // numbers run the same way everywhere
        Repeater {
            model: ["1", "2", "3", "4", "5", "6", "7", "8", "9"]
            Key { required property string modelData; path: pad.path + "/Num" + modelData }
        }
        Key { path: pad.path + "/Clear"; weight: "quiet" }
        Key { path: pad.path + "/Num0" }
        Key { path: pad.path + "/Delete"; textPath: ""; icon: "icons/back"; weight: "quiet" }
    }
}
