import QtQuick
import QtQuick.Shapes
import theme

// Over the picture of a live match: lines in the scene, and the edges that the ball should not reach.
Item {
    id: marks
    anchors.fill: parent
    transform: Scale { origin.x: marks.width / 2; xScale: Theme.side }
    Repeater {
        model: here.at("Lines").rows
        Shape {
            ShapePath {
                strokeColor: here.colour ?? "yellow"
                strokeWidth: here.data.width ?? 2
                fillColor: "transparent"
                PathPolyline { path: marks.points(here.data.points ?? []) }
            }
        }
    }
    Repeater {
        model: here.at("Marks").rows
        Text {
            x: (here.data.x ?? 0) * marks.width
            y: (here.data.y ?? 0) * marks.height
            text: here.text
            textFormat: Text.PlainText
            color: here.colour ?? "white"
        }
    }
    function points(list) {
        const way = []
        for (let i = 0; i + 1 < list.length; i += 2) way.push(Qt.point(list[i] * width, list[i + 1] * height))
        return way
    }
    Item {
        id: edges
        readonly property var zone: here.at("Edges")
        readonly property real toLeft: (zone.data.left ?? 0) * width
        readonly property real toRight: (zone.data.right ?? 0) * width
        anchors.fill: parent
        visible: zone.shown
        component Band: Rectangle { color: "#60ff3030" }
        Band { width: edges.toLeft; height: parent.height }
        Band { x: parent.width - edges.toRight; width: edges.toRight; height: parent.height }
        Band { x: edges.toLeft; width: parent.width - x - edges.toRight; height: (edges.zone.data.top ?? 0) * parent.height }
        Band {
            x: edges.toLeft
            width: parent.width - x - edges.toRight
            height: (edges.zone.data.bottom ?? 0) * parent.height
            y: parent.height - height
        }
    }
}
