import QtQuick
import theme

// One bar for each of the element's "series", up to its value "to".
Row {
    id: chart
    property string path
    readonly property var element: here.at(path)
    readonly property var series: element.data.series ?? []
    readonly property real to: element.data.to ?? 100
    spacing: 24
    visible: element.shown
    Repeater {
        model: chart.series
        Item {
            width: (chart.width + chart.spacing) / chart.series.length - chart.spacing
            height: chart.height
            Rectangle {
                id: bar
                anchors { bottom: parent.bottom; bottomMargin: 44 }
                width: parent.width
                height: Math.max(4, (parent.height - 96) * modelData.values[0] / chart.to)
                radius: 8
                color: Theme.chart[index % Theme.chart.length]
                Behavior on height { NumberAnimation { duration: 500; easing.type: Easing.OutCubic } }
            }
            Label {
                anchors { bottom: bar.top; bottomMargin: 4 } width: parent.width
                horizontalAlignment: Text.AlignHCenter; text: modelData.values[0]; kind: "number"
            }
            Label {
                anchors.bottom: parent.bottom; width: parent.width; horizontalAlignment: Text.AlignHCenter
                text: modelData.name; kind: "caption"; tone: Theme.muted
            }
        }
    }
}
