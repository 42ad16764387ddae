import QtQuick
import theme

// The names of a chart's series beside their colours.
Flow {
    id: legend
    property var series: []
    property var colours: Theme.chart
    property var hidden: []
    property int columns: 0 // of one width; else each name takes what it needs
    property bool hides: false // a tap hides a series, and no other brings it back
    signal tapped(int index)
    spacing: 28
    Repeater {
        model: legend.series
        Row {
            width: legend.columns ? (legend.width + legend.spacing) / legend.columns - legend.spacing : implicitWidth
            spacing: 12
            opacity: legend.hidden.includes(index) ? 0.38 : 1
            TapHandler {
                enabled: legend.hides && !legend.hidden.includes(index); margin: 24
                onTapped: { device.tap(); legend.tapped(index) }
            }
            Rectangle {
                anchors.verticalCenter: parent.verticalCenter; width: 24; height: 24; radius: 6
                color: legend.colours[index % legend.colours.length]
            }
            Label { width: legend.columns ? parent.width - 36 : implicitWidth; text: modelData.name; kind: "caption"; tone: Theme.muted }
        }
    }
}
