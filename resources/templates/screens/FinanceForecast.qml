import QtQuick
import kit
import theme

Item {
    id: forecast
    component Heading: Label { y: -14; height: 36; kind: "caption"; tone: Theme.muted; capitals: true }

    Panel {
        id: balance
        width: parent.width
        height: (parent.height - Theme.gap) / 2
        Heading { key: "balance-projection" }
        Label { anchors.right: parent.right; y: -14; height: 36; path: "Basis"; kind: "caption"; tone: Theme.muted }
        LineChart { anchors { fill: parent; margins: -20; topMargin: 16 } path: "Balance"; legend: false }
    }
    Panel {
        anchors { top: balance.bottom; topMargin: Theme.gap; bottom: parent.bottom }
        width: parent.width
        Heading { key: "overall-projection" }
        LineChart {
            anchors { fill: parent; margins: -20; topMargin: 16 } path: "Months"
            colours: [Theme.good, Theme.bad, Theme.muted]
        }
    }
}
