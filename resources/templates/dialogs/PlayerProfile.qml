import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1560
    panelHeight: 780

    component Facts: Panel {
        id: facts
        property string list
        color: Theme.raised
        Column {
            anchors.fill: parent
            spacing: 6
            Repeater {
                model: here.at(facts.list).rows
                Item {
                    width: parent.width
                    height: 48
                    Label { width: parent.width * 0.6; height: parent.height; path: "Label"; kind: "small"; tone: Theme.muted }
                    Label { anchors.right: parent.right; width: parent.width * 0.4; height: parent.height; path: "Value"; kind: "number"; horizontalAlignment: Text.AlignRight }
                }
            }
        }
    }

    PlayerCard { id: card; width: 960; height: parent.height; path: "Card" }
    Column {
        anchors { left: card.right; leftMargin: Theme.gap; right: parent.right }
        height: parent.height
        spacing: Theme.gap
        Facts { width: parent.width; height: (parent.height - Theme.gap) * 0.46; heading: "contract"; list: "Contract" }
        Facts { width: parent.width; height: (parent.height - Theme.gap) * 0.54; heading: "season-stats"; list: "Season" }
    }
}
