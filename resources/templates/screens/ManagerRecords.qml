import QtQuick
import kit
import theme

Item {
    Flow {
        id: records
        anchors.fill: parent
        spacing: Theme.gap
        Repeater {
            model: here.at("Records").rows
            Panel {
                readonly property int inRow: index < 4 ? 4 : 3
                width: Math.floor((records.width - (inRow - 1) * records.spacing) / inRow)
                height: (records.height - records.spacing) / 2
                Column {
                    anchors.centerIn: parent
                    width: parent.width
                    spacing: 6
                    Picture { anchors.horizontalCenter: parent.horizontalCenter; width: 130; height: 130; path: "Picture" }
                    Label {
                        width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Value"; kind: "title"
                        text: Theme.score(element.text)
                    }
                    Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Name"; kind: "strong" }
                    Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Title"; kind: "small"; tone: Theme.muted }
                }
            }
        }
    }
}
