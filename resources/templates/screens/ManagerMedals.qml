import QtQuick
import kit
import theme

Row {
    id: medals
    spacing: Theme.gap
    Repeater {
        model: here.at("Medals").rows
        Panel {
            width: (medals.width - 2 * medals.spacing) / 3
            height: medals.height
            headingPath: "Name"
            Column {
                anchors.centerIn: parent
                spacing: 10
                Picture {
                    anchors.horizontalCenter: parent.horizontalCenter; width: 260; height: 260; path: "Picture"
                    opacity: element.enabled ? 1 : 0.25
                }
                Label { anchors.horizontalCenter: parent.horizontalCenter; path: "Count"; kind: "figure" }
                Label { anchors.horizontalCenter: parent.horizontalCenter; path: "Text"; tone: Theme.muted }
            }
        }
    }
}
