import QtQuick
import theme

// The names of a chart's series beside their colours.
Flow {
    id: legend
    property var series: []
    property var colours: Theme.chart
    property var hidden: []
    signal tapped(int index)
    spacing: 28
    Repeater {
        model: legend.series
        Row {
            spacing: 12
            opacity: legend.hidden.includes(index) ? 0.38 : 1
            TapHandler { margin: 24; onTapped: { device.tap(); legend.tapped(index) } }
            Rectangle { anchors.verticalCenter: parent.verticalCenter; width: 24; height: 24; radius: 6; color: legend.colours[index % legend.colours.length] }
            Label { text: modelData.name; kind: "caption"; tone: Theme.muted }
        }
    }
}
