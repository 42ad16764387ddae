import QtQuick
import theme
import shell

// Lines over a row of times. The element's data: "series" (each a name and its values), "labels" below, as many
// as have room, "marks" beside (each a text and its value), "from" and "to" the least and greatest value shown.
// After the first "known" values the ground is lighter: what follows is only expected.
Item {
    id: chart
    property string path
    readonly property var element: here.at(path)
    readonly property var series: element.data.series ?? []
    readonly property var labels: element.data.labels ?? []
    readonly property var marks: element.data.marks ?? []
    readonly property real from: element.data.from ?? 0
    readonly property real to: element.data.to ?? 100
    readonly property int known: element.data.known ?? 0
    property bool legend: series.length > 1
    property var colours: Theme.chart
    property var hidden: [] // series whose legend was tapped, until the page is left
    onSeriesChanged: hidden = []
    onVisibleChanged: hidden = []
    visible: element.shown
    Label {
        id: longest; visible: false; kind: "caption"
        text: chart.labels.reduce((longer, one) => one.length > longer.length ? one : longer, "")
    }

    Item {
        id: plot
        anchors {
            fill: parent; leftMargin: chart.marks.length ? 130 : 10; rightMargin: 20; topMargin: 20
            bottomMargin: chart.legend ? 96 : 48
        }
        Rectangle {
            anchors.right: parent.right
            visible: chart.known > 0
            width: plot.width * Math.max(0, 1 - (chart.known - 1) / Math.max(1, chart.labels.length - 1))
            height: parent.height
            color: Theme.faded(Theme.raised, 0.6)
        }
        Repeater {
            model: chart.marks
            Item {
                width: plot.width
                y: plot.height * (chart.to - modelData.values[0]) / (chart.to - chart.from)
                readonly property bool isZero: modelData.values[0] === 0 && chart.from < 0 // debts lie below
                Rectangle { width: parent.width; height: isZero ? 3 : 2; color: isZero ? Theme.faint : Theme.line }
                Label {
                    x: -130; width: 112; y: -height / 2; text: modelData.name; kind: "caption"
                    tone: Theme.muted; horizontalAlignment: Theme.end
                }
            }
        }
        Repeater {
            model: chart.series
            Polyline {
                anchors { fill: parent; margins: -8 }
                visible: !chart.hidden.includes(index)
                readonly property int count: Math.max(2, chart.labels.length, modelData.values.length)
                color: chart.colours[index]
                fill: chart.series.length === 1 ? Theme.faded(color, 0.35) : "transparent"
                thickness: 6
                dots: 14
                points: modelData.values.map((value, i) => Qt.point(8 + i * plot.width / (count - 1),
                    8 + plot.height * (1 - (value - chart.from) / Math.max(1e-9, chart.to - chart.from))))
            }
        }
        Repeater {
            id: times
            readonly property real step: plot.width / Math.max(1, chart.labels.length - 1)
            // The last one stands further in, by up to half its width.
            readonly property real room: Math.max(longest.implicitWidth + 24, longest.implicitWidth * 1.5)
            readonly property int each: Math.max(1, Math.ceil(room / step))
            model: chart.labels
            Label {
                x: Math.min(index * times.step - width / 2, plot.width + 20 - width)
                y: plot.height + 10
                visible: index % times.each === 0
                text: modelData
                kind: "caption"
                tone: Theme.muted
            }
        }
    }
    Legend {
        anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
        visible: chart.legend
        series: chart.series
        colours: chart.colours
        hidden: chart.hidden
        hides: true
        onTapped: index => chart.hidden = chart.hidden.concat(index)
    }
}
