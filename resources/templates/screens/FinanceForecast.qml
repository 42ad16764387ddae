import QtQuick
import kit
import theme

Panel {
    Label { id: basis; width: parent.width; height: 40; key: "forecast-basis"; kind: "caption"; tone: Theme.muted }
    LineChart { anchors { fill: parent; topMargin: basis.height } path: "Graph"; colours: [Theme.good, Theme.bad, Theme.gold] }
}
