import QtQuick
import theme
import shell

// Lines over a row of times. The element's data: "series" (each a name and its values), "labels" below,
// "marks" beside (texts from the bottom to the top), "from" and "to" the least and greatest value shown. After
// the first "known" values the ground is lighter: what follows is only expected.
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
    property var hidden: [] // series whose legend was tapped
    onSeriesChanged: hidden = []
    visible: element.shown

    Item {
        id: plot
        anchors { fill: parent; leftMargin: chart.marks.length ? 130 : 10; rightMargin: 20; topMargin: 20; bottomMargin: chart.legend ? 96 : 48 }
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
                readonly property real place: plot.height * (1 - index / Math.max(1, chart.marks.length - 1))
                width: plot.width
                y: place
                Rectangle { width: parent.width; height: 2; color: Theme.line }
                Label { x: -130; width: 112; y: -height / 2; text: modelData; kind: "caption"; tone: Theme.muted; horizontalAlignment: Text.AlignRight }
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
            model: chart.labels
            Label {
                readonly property real step: plot.width / Math.max(1, chart.labels.length - 1)
                x: index * step - width / 2
                y: plot.height + 10
                width: step
                horizontalAlignment: Text.AlignHCenter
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
        onTapped: index => chart.hidden = chart.hidden.concat(index)
    }
}
