import QtQuick
import theme

// How the last matches of a club ended: a coloured letter for each row of the element.
Row {
    id: marks
    property string path
    property int size: 38
    spacing: 8
    Repeater {
        model: here.at(marks.path).rows
        Rectangle {
            width: marks.size
            height: marks.size
            radius: 8
            color: here.colour
            Label {
                anchors.fill: parent; horizontalAlignment: Text.AlignHCenter; text: here.text; kind: "caption"
                tone: Theme.on(parent.color)
            }
        }
    }
}
