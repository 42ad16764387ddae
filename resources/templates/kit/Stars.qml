import QtQuick
import theme

// Ten half steps in five stars, or ten whole ones: the element's `value` counts the stars that shine.
Row {
    id: stars
    property string path
    property int count: 10
    property int size: 34
    readonly property real value: here.at(path).value
    visible: here.at(path).shown
    spacing: size / 8
    Repeater {
        model: stars.count
        Item {
            width: stars.size
            height: stars.size
            Picture { anchors.fill: parent; name: "kit/star"; tint: Theme.pressed }
            Item {
                width: parent.width * Math.max(0, Math.min(1, stars.value - index))
                height: parent.height
                clip: true
                visible: width > 0
                Picture { width: stars.size; height: stars.size; name: "kit/star"; tint: Theme.gold }
            }
        }
    }
}
