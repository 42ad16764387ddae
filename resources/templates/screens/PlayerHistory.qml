import QtQuick
import kit
import theme

Item {
    id: page
    anchors.fill: parent

    Rectangle {
        id: past
        width: parent.width
        height: 270
        radius: Theme.radius
        color: Theme.raised
        Label {
            x: 24
            y: 12
            height: 36
            key: "rating-history"
            kind: "caption"
            tone: Theme.muted
            capitals: true
            font.letterSpacing: 1.5
        }
        LineChart {
            anchors { fill: parent; topMargin: 44; leftMargin: 10; rightMargin: 170; bottomMargin: 8 }
            path: "Curve"
            legend: false
        }
        Rating {
            anchors { right: parent.right; rightMargin: 34; verticalCenter: parent.verticalCenter }
            width: 110
            height: 110
            path: "Rating"
        }
    }
    Row {
        id: choice
        anchors { top: past.bottom; topMargin: Theme.gap }
        spacing: Theme.gap
        Tabs { width: 1330; path: "Tabs" }
        Stepper { width: 400; path: "Season"; wraps: false }
    }
    Item {
        id: table
        anchors { top: choice.bottom; topMargin: 12; left: parent.left; right: parent.right; bottom: parent.bottom }
        visible: here.at("Table").shown
        readonly property int column: 126
        readonly property int figures: here.at("Table").data.isKeeper ? 10 : 9 // clean sheets are a keeper's
        readonly property real names: width - figures * column - 40
        Numbers {
            anchors { right: parent.right; rightMargin: 30 }
            height: 62
            column: table.column
            kind: "caption"
            wraps: true
            keys: [
                "Squad-Apps", "player-minutes", "Squad-GoalsScored", "player-assists", "MoM", "Squad-AvgPerformance",
                "player-yellow-cards", "player-red-cards", "player-own-goals", "player-clean-sheets"
            ].slice(0, table.figures)
        }
        List {
            anchors { fill: parent; topMargin: 66 }
            path: "Table/Rows"
            delegate: ListRow {
                height: 70
                Label { x: 20; y: 2; width: table.names - 20; height: here.at("Competition").text ? 34 : 66; path: "Team"; kind: "small" }
                Label { x: 20; y: 34; width: table.names - 20; height: 34; path: "Competition"; kind: "caption"; tone: Theme.muted }
                Numbers {
                    anchors { right: parent.right; rightMargin: 10 }
                    height: parent.height
                    column: table.column
                    paths: [
                        "Apps", "Minutes", "Goals", "Assists", "Mom", "Average", "Yellow", "Red", "OwnGoals", "Clean"
                    ].slice(0, table.figures)
                }
            }
        }
    }
    List {
        anchors { top: choice.bottom; topMargin: 12; left: parent.left; right: parent.right; bottom: parent.bottom }
        path: "Events"
        delegate: ListRow {
            id: row
            height: 72
            Label {
                x: 20; width: row.width * (here.at("Where").text ? 0.5 : 0.8); height: parent.height
                path: "What"; kind: "strong"; wrapMode: Text.WordWrap; maximumLineCount: 2; lineHeight: 0.9; fontSizeMode: Text.Fit
            }
            Label { x: row.width * 0.54; width: row.width * 0.26; height: parent.height; path: "Where"; tone: Theme.muted }
            Label { anchors { right: parent.right; rightMargin: 20 } height: parent.height; path: "When"; kind: "number" }
        }
    }
    Label { anchors { top: choice.bottom; topMargin: 120; horizontalCenter: parent.horizontalCenter } path: "None"; tone: Theme.muted }
}
