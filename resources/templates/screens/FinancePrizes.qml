import QtQuick
import kit
import theme

Item {
    id: prizes
    component Fact: Item {
        property alias title: name
        property string path
        width: parent.width
        height: 46
        Label { id: name; width: parent.width - value.width - 12; height: parent.height; kind: "small"; tone: Theme.muted }
        Label { id: value; anchors.right: parent.right; height: parent.height; path: parent.path; kind: "number" }
    }
    Grid {
        columns: 2
        spacing: Theme.gap
        Repeater {
            model: here.at("Competitions").rows
            Panel {
                width: (prizes.width - Theme.gap) / 2
                height: (prizes.height - 2 * Theme.gap) / 3
                Picture {
                    id: trophy; anchors.verticalCenter: parent.verticalCenter; width: 130; height: 150
                    path: "Trophy"; missing: "Trophies/default"
                }
                Column {
                    anchors { left: trophy.right; leftMargin: 24; right: parent.right; verticalCenter: parent.verticalCenter }
                    Label { width: parent.width; height: 56; path: "Name"; kind: "heading" }
                    Fact { title.path: "Position/Title"; path: "Position" }
                    Fact { title.path: "Prize/Title"; path: "Prize" }
                    Fact { title.key: "CompetitionWinners"; path: "Winners" }
                }
            }
        }
    }
}
