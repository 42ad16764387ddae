import QtQuick
import kit

Item {
    Label { anchors { left: parent.left; top: parent.top; leftMargin: Theme.margin; topMargin: 20 } path: "Title"; kind: "title" }
    Grid {
        anchors { left: parent.left; top: parent.top; leftMargin: Theme.margin; topMargin: 120 }
        spacing: Theme.gap; columns: 2
        Panel { width: 1100; height: 440; LineChart { anchors.fill: parent; path: "Money" } }
        Panel { width: 700; height: 440; PieChart { anchors.fill: parent; path: "Income" } }
        Panel { width: 1100; height: 420; RadarChart { anchors.fill: parent; path: "Skills" } }
        Panel { width: 700; height: 420; BarChart { anchors.fill: parent; path: "Goals" } }
    }
}
