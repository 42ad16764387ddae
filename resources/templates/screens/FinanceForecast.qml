import QtQuick
import kit
import theme

Panel { LineChart { anchors.fill: parent; path: "Graph"; colours: [Theme.good, Theme.bad, Theme.gold] } }
