import QtQuick
import kit
import theme

// The result on top, the way there below: months on the left, causes on the right.
Item {
    id: season
    component Heading: Label { height: 36; kind: "caption"; tone: Theme.muted; capitals: true }
    component Figure: Column {
        property alias path: amount.path
        property alias tone: amount.tone
        anchors.verticalCenter: parent.verticalCenter
        Heading { path: amount.path + "/Title" }
        Label { id: amount; height: 66; kind: "title" }
    }
    component Amount: Row { // of a category, with the colour of its slice
        id: amount
        property string path
        readonly property var element: here.at(path)
        anchors.right: parent.right
        height: parent.height
        visible: element.shown
        spacing: 12
        Label {
            width: Math.min(implicitWidth, amount.parent.width - 32); height: parent.height
            text: amount.element.text; kind: "number"
        }
        Rectangle {
            anchors.verticalCenter: parent.verticalCenter; width: 20; height: 20; radius: 5
            color: Theme.chart[amount.element.data.slice ?? 0]
        }
    }
    component Columns: Item { // of the table: a title, income, expenditure
        property alias title: first.data
        property alias income: second.data
        property alias expenditure: third.data
        width: parent.width
        height: 42
        Item { id: first; width: 200; height: parent.height }
        Item { id: second; x: 200; width: 186; height: parent.height }
        Item { id: third; anchors.right: parent.right; width: 186; height: parent.height }
    }

    Panel {
        id: result
        width: parent.width
        height: 130
        Label {
            anchors { left: parent.left; right: figures.left; rightMargin: 30; verticalCenter: parent.verticalCenter }
            path: "Season"; kind: "title"
        }
        Row {
            id: figures
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            spacing: 90
            Figure { path: "StartBalance" }
            Figure { path: "ProfitLoss"; tone: here.at("ProfitLoss").selected ? Theme.good : Theme.bad }
            Figure { path: "EndBalance" }
        }
    }

    Column {
        id: months
        anchors {
            left: parent.left; right: causes.left; rightMargin: Theme.gap; top: result.bottom
            topMargin: Theme.gap; bottom: parent.bottom
        }
        spacing: Theme.gap
        Panel {
            width: parent.width
            height: (parent.height - Theme.gap) / 2
            Row {
                y: -14
                spacing: 10
                Heading { key: "income"; tone: Theme.good }
                Heading { text: "/" }
                Heading { key: "expenditure"; tone: Theme.bad }
            }
            Label { anchors.right: parent.right; y: -14; height: 36; path: "Months/Basis"; kind: "caption"; tone: Theme.muted }
            LineChart {
                anchors { fill: parent; margins: -20; topMargin: 16 } path: "Months"
                colours: [Theme.good, Theme.bad]; legend: false
            }
        }
        Panel {
            width: parent.width
            height: (parent.height - Theme.gap) / 2
            Heading { y: -14; path: "Balance/Title" }
            LineChart { anchors { fill: parent; margins: -20; topMargin: 16 } path: "Balance" }
        }
    }

    Panel {
        id: causes
        anchors { right: parent.right; top: months.top; bottom: parent.bottom }
        width: 640
        Column {
            width: parent.width
            Columns {
                title: Heading { key: "finances" }
                income: Heading { anchors.right: parent.right; key: "income" }
                expenditure: Heading { anchors.right: parent.right; key: "expenditure" }
            }
            Repeater {
                model: here.at("Categories").rows
                Columns {
                    title: Label {
                        width: parent.width - 10; height: parent.height; path: "Title"; kind: "number"; font.pixelSize: 33
                        minimumPixelSize: 20
                    }
                    income: Amount { path: "Income" }
                    expenditure: Amount { path: "Expenditure" }
                }
            }
        }
        Row {
            anchors { bottom: parent.bottom; bottomMargin: -8; horizontalCenter: parent.horizontalCenter }
            spacing: 48
            Repeater {
                model: ["Income", "Expenditure"]
                Column {
                    Heading { width: parent.width; horizontalAlignment: Text.AlignHCenter; key: modelData.toLowerCase() }
                    PieChart { width: 224; height: 224; path: modelData; legend: false }
                }
            }
        }
    }
}
