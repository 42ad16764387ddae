import QtQuick
import kit
import theme

// The longer the bar behind a line, the more it weighs in the season.
Item {
    id: accounts
    readonly property bool asGraphs: here.at("AsGraphs").selected
    readonly property int column: 218 // for the amounts of a season
    readonly property int amount: column - 12 - 16 // at most, beside those of a week

    component Head: Label { height: 48; kind: "caption"; tone: Theme.muted; capitals: true }
    component Pie: Column {
        id: pie
        property alias key: title.key
        property string path
        property real room // down to the legend
        width: parent.width / 2 - 12
        Head { id: title; width: parent.width; horizontalAlignment: Text.AlignHCenter }
        PieChart {
            anchors.horizontalCenter: parent.horizontalCenter
            width: Math.min(pie.width, pie.room - title.height); height: width; path: pie.path; legend: false
        }
    }
    component Side: Panel {
        id: side
        property string side
        property string total
        property color tone
        width: (accounts.width - Theme.gap) / 2
        height: accounts.height
        Label { height: 48; key: side.side.toLowerCase(); kind: "heading" }

        Item {
            id: list
            anchors { fill: parent; leftMargin: -12; rightMargin: -12; bottomMargin: -8 }
            visible: !accounts.asGraphs
            Head { anchors { right: parent.right; rightMargin: accounts.column } key: "weekly" }
            Head { anchors { right: parent.right; rightMargin: 12 } key: "gn-Season" }
            Column {
                id: lines
                anchors { fill: parent; topMargin: 52; bottomMargin: 72 }
                Repeater {
                    model: here.at(side.side + "/Rows").rows
                    Item {
                        width: lines.width
                        height: lines.height / 9
                        Rectangle {
                            x: 3; y: 3; width: (parent.width - 6) * here.at("Season").value
                            height: parent.height - 6; radius: 8; color: Theme.faded(side.tone, 0.24)
                        }
                        Label { x: 12; width: weekly.x - 24; height: parent.height; path: "Title"; kind: "strong" }
                        Label {
                            id: weekly; anchors { right: parent.right; rightMargin: accounts.column } height: parent.height
                            path: "Weekly"; kind: "number"; tone: Theme.muted
                        }
                        Label {
                            anchors { right: parent.right; rightMargin: 12 } width: Math.min(implicitWidth, accounts.amount)
                            height: parent.height; path: "Season"; kind: "number"
                        }
                    }
                }
            }
            Item {
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
                height: 68
                Rectangle { width: parent.width; height: 2; color: Theme.line }
                Label { x: 12; width: allWeekly.x - 24; height: parent.height; key: side.total; kind: "strong" }
                Label {
                    id: allWeekly; anchors { right: parent.right; rightMargin: accounts.column } height: parent.height
                    path: side.side + "/WeeklyPie"; kind: "number"; tone: Theme.muted
                }
                Label {
                    anchors { right: parent.right; rightMargin: 12 } width: Math.min(implicitWidth, accounts.amount)
                    height: parent.height; path: side.side + "/SeasonPie"; kind: "number"; font.weight: Font.Bold
                }
            }
        }
        Item {
            id: charts
            readonly property real room: height - legend.height - 16
            anchors { fill: parent; topMargin: 60 }
            visible: accounts.asGraphs
            Row {
                width: parent.width
                spacing: 24
                Pie { key: "weekly"; path: side.side + "/WeeklyPie"; room: charts.room }
                Pie { key: "gn-Season"; path: side.side + "/SeasonPie"; room: charts.room }
            }
            Legend {
                id: legend
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom } columns: 2
                series: here.at(side.side + "/SeasonPie").data.series ?? []
            }
        }
    }

    Row {
        spacing: Theme.gap
        Side { side: "Income"; total: "total-income"; tone: Theme.good }
        Side { side: "Expenditure"; total: "total-expenditure"; tone: Theme.bad }
    }
}
