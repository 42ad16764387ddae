import QtQuick
import theme

// The names of a chart's series beside their colours.
Flow {
    id: legend
    property var series: []
    signal tapped(int index)
    spacing: 28
    Repeater {
        model: legend.series
        Row {
            spacing: 12
            TapHandler { onTapped: legend.tapped(index) }
            Rectangle { anchors.verticalCenter: parent.verticalCenter; width: 24; height: 24; radius: 6; color: Theme.chart[index % Theme.chart.length] }
            Label { text: modelData.name; kind: "caption"; tone: Theme.muted }
        }
    }
}
