import QtQuick
import kit
import theme

// The answer on the left, its reasons on the right.
Item {
    id: finances

    // A week's or a season's income against its expenditure
    component Period: Column {
        id: period
        property string path
        width: parent.width
        spacing: 6
        Item {
            width: parent.width
            height: 70
            Label {
                id: caption; anchors.baseline: net.baseline; path: period.path; kind: "caption"; tone: Theme.muted
                capitals: true
            }
            Profit {
                id: net; anchors.right: parent.right; width: Math.min(implicitWidth, parent.width - caption.width - 16)
                height: parent.height; path: period.path + "/Net"; kind: "title"
            }
        }
        Side { path: period.path + "/Income"; key: "income"; tone: Theme.good }
        Side { path: period.path + "/Expenditure"; key: "expenditure"; tone: Theme.bad }
    }
    component Side: Item {
        property string path
        property alias key: title.key
        property alias tone: bar.tone
        width: parent.width
        height: 72
        Label { id: title; width: parent.width - amount.width - 16; height: 42; kind: "strong" }
        Label { id: amount; anchors.right: parent.right; height: 42; path: parent.path; kind: "number" }
        Progress { id: bar; anchors { bottom: parent.bottom; bottomMargin: 10 } width: parent.width; height: 14; path: parent.path }
    }

    Panel {
        id: summary
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; leftMargin: Theme.margin; topMargin: 44; bottomMargin: 28 }
        width: 500
        Column {
            width: parent.width
            spacing: 4
            Label { key: "current-balance"; kind: "caption"; tone: Theme.muted; capitals: true }
            Label { width: parent.width; path: "Summary/Balance"; kind: "figure"; tone: element.selected ? Theme.text : Theme.bad }
            Label { key: "wage-bill"; kind: "caption"; tone: Theme.muted; capitals: true }
            Label { width: parent.width; path: "Summary/WageBill"; kind: "number" }
            Period { path: "Summary/Season" }
            Period { path: "Summary/Weekly" }
        }
        Button { anchors.bottom: parent.bottom; width: parent.width; path: "Summary/Cash"; icon: "icons/cash" }
    }

    Tabs {
        id: tabs; anchors { left: summary.right; leftMargin: Theme.gap; top: summary.top }
        width: finances.width - summary.width - 2 * Theme.margin - Theme.gap - (graphs.visible ? graphs.width + Theme.gap : 0)
        path: "Tabs"
    }
    Button {
        id: graphs
        anchors { right: parent.right; rightMargin: Theme.margin; top: summary.top }
        width: 110
        visible: here.at("Tabs").chosen === 0
        path: "Panels/FinanceAccounts/AsGraphs"
        textPath: ""
        icon: "icons/chart"
    }
    Item {
        anchors { left: tabs.left; right: graphs.right; top: tabs.bottom; topMargin: Theme.gap; bottom: summary.bottom }
        Repeater { model: here.at("Panels").rows; Layer {} }
    }
}
