import QtQuick
import theme
import shell

// Slices of a whole: the element's "series", each with one value. Its text stands in the middle.
Item {
    id: chart
    property string path
    readonly property var element: here.at(path)
    readonly property var series: element.data.series ?? []
    readonly property var sums: series.reduce((all, one) => all.concat(all[all.length - 1] + Math.max(0, one.values[0])), [0])
    readonly property real whole: sums[sums.length - 1] || 1
    property bool legend: true
    visible: element.shown

    Item {
        id: pie
        width: Math.min(parent.height, parent.width * (chart.legend ? 0.46 : 1))
        height: width
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        Ring { anchors.fill: parent; thickness: pie.width * 0.19; color: Theme.raised; visible: !chart.sums[chart.sums.length - 1] }
        Repeater {
            model: chart.series
            Ring {
                anchors.fill: parent
                thickness: pie.width * 0.19
                color: Theme.chart[index % Theme.chart.length]
                from: chart.sums[index] / chart.whole
                to: Math.max(from, chart.sums[index + 1] / chart.whole - 0.004)
            }
        }
        Label {
            anchors.centerIn: parent; width: parent.width * 0.6; horizontalAlignment: Text.AlignHCenter
            text: chart.element.text; kind: "heading"; fontSizeMode: Text.Fit; minimumPixelSize: 20
        }
    }
    Column {
        anchors { left: pie.right; leftMargin: 30; right: parent.right; verticalCenter: parent.verticalCenter }
        visible: chart.legend
        spacing: 12
        Repeater {
            model: chart.series
            Row {
                spacing: 14
                width: parent.width
                Rectangle {
                    id: mark; anchors.verticalCenter: parent.verticalCenter; width: 24; height: 24; radius: 6
                    color: Theme.chart[index % Theme.chart.length]
                }
                Label { width: parent.width - 128; height: share.height; text: modelData.name; kind: "caption"; tone: Theme.text }
                Label {
                    id: share; width: 76; text: Math.round(100 * modelData.values[0] / chart.whole) + "%"
                    kind: "number"; tone: Theme.muted; horizontalAlignment: Theme.end
                }
            }
        }
    }
}
