import QtQuick
import kit
import theme

Dialog {
    id: report
    panelWidth: 1760
    panelHeight: 1000

    component Group: Column {
        id: group
        property string path
        property string title
        Label { height: 50; key: group.title; kind: "strong"; tone: Theme.accentText }
        Repeater {
            model: here.at(group.path).rows
            Item {
                width: group.width
                height: 54
                readonly property real change: here.at("Then").value
                Label { width: parent.width - 250; height: parent.height; path: "Name"; kind: "small" }
                Label {
                    anchors { right: parent.right; rightMargin: 130 }
                    height: parent.height
                    path: "Now"
                    kind: "number"
                    tone: Theme.muted
                }
                Label {
                    anchors.right: parent.right
                    height: parent.height
                    path: "Then"
                    kind: "number"
                    tone: parent.change > 0.004 ? Theme.good : parent.change < -0.004 ? Theme.bad : Theme.text
                }
            }
        }
    }
    readonly property real column: (panelWidth - 88 - 2 * 50) / 3
    Row {
        spacing: 24
        Label { height: 40; key: "monthly-progression"; kind: "caption"; tone: Theme.muted }
        Label { height: 40; path: "Month"; kind: "caption" }
        Progress { anchors.verticalCenter: parent.verticalCenter; width: 420; path: "Progress" }
    }
    Row {
        y: 44
        spacing: 50
        Group { width: report.column; path: "Technical"; title: "technical" }
        Group { width: report.column; path: "Physical"; title: "attr-type-physical" }
        Group { width: report.column; path: "Mental"; title: "mental" }
    }
    Button { anchors { right: parent.right; bottom: parent.bottom } width: 320; path: "Profile" }
}
