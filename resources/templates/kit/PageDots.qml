import QtQuick
import theme

// Which of the pages of an element is in sight.
Row {
    id: dots
    property string path
    readonly property alias count: marks.count
    readonly property var element: here.at(path)
    spacing: 14
    visible: element.shown
    Repeater {
        id: marks
        model: dots.element.rows
        Rectangle {
            readonly property bool current: index === dots.element.chosen
            width: current ? 44 : 16
            height: 16
            radius: 8
            color: current ? Theme.accent : Theme.faint
            Behavior on width { NumberAnimation { duration: Theme.calm } }
            MouseArea { // a finger is wider than a dot
                anchors { fill: parent; leftMargin: -7; rightMargin: -7; topMargin: -12; bottomMargin: -16 }
                onClicked: { device.tap(); dots.element.choose(index) }
            }
        }
    }
}
