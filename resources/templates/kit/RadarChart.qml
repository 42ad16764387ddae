import QtQuick
import theme
import shell

// Values from 0 to 100 on as many axes as the element has "labels". The first series is an area, others are
// outlines.
Item {
    id: chart
    property string path
    readonly property var element: here.at(path)
    readonly property var labels: element.data.labels ?? []
    readonly property var series: element.data.series ?? []
    readonly property real radius: Math.min(width / 2 - 150, height / 2 - 44)
    visible: element.shown

    function corner(axis, value) {
        const angle = 2 * Math.PI * axis / Math.max(1, labels.length)
        return Qt.point(width / 2 + Math.sin(angle) * radius * value / 100, height / 2 - Math.cos(angle) * radius * value / 100)
    }
    function shape(values) { return labels.map((label, axis) => corner(axis, values[axis] ?? 0)) }

    Repeater {
        model: [100, 75, 50, 25]
        Polyline {
            anchors.fill: parent
            closed: true
            thickness: 2
            color: Theme.line
            fill: modelData === 100 ? Theme.faded(Theme.raised, 0.5) : "transparent"
            points: chart.shape(chart.labels.map(() => modelData))
        }
    }
    Repeater {
        model: chart.series
        Polyline {
            anchors.fill: parent
            closed: true
            thickness: index ? 5 : 0
            color: Theme.chart[index]
            fill: index ? "transparent" : Theme.faded(Theme.accent, 0.7)
            dots: index ? 12 : 0
            points: chart.shape(modelData.values)
        }
    }
    Repeater {
        model: chart.labels
        Label {
            readonly property point place: chart.corner(index, 100 + 2400 / Math.max(1, chart.radius))
            readonly property real side: Math.abs(place.x - chart.width / 2) < 8 ? 0.5 : place.x < chart.width / 2 ? 1 : 0
            x: place.x - width * side
            y: place.y - height / 2
            text: modelData
            kind: "caption"
            tone: Theme.muted
        }
    }
}
