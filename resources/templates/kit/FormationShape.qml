import QtQuick
import theme

// A formation as dots on a small pitch: the element's "columns" and "rows" of the grid, one for each player.
Pitch {
    id: shape
    property string path
    property color tone: "white"
    readonly property var cells: here.at(path).data
    implicitWidth: 300
    implicitHeight: 194
    line: Math.max(1, width / 400)
    Repeater {
        model: shape.cells.rows ?? []
        Rectangle {
            width: parent.height * 0.12
            height: width
            radius: width / 2
            x: (index === 0 ? 0.5 : modelData) / 9 * parent.width - width / 2
            y: Theme.down((6.5 - shape.cells.columns[index]) / 7) * parent.height - height / 2
            color: shape.tone
        }
    }
}
