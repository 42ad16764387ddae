import QtQuick
import kit
import theme

// What both sides have come to, each with its share in its colour.
Column {
    id: stats
    property string path
    Repeater {
        id: figures
        model: here.at(stats.path).rows
        Item {
            id: figure
            width: stats.width
            height: stats.height / Math.max(1, figures.count)
            Label { width: 140; height: 40; path: "Home"; kind: "number"; color: Theme.text }
            Label { anchors.horizontalCenter: parent.horizontalCenter; height: 40; path: "Name"; kind: "small"; tone: Theme.muted }
            Label {
                anchors.right: parent.right
                width: 140
                height: 40
                horizontalAlignment: Theme.end
                path: "Away"
                kind: "number"
                color: Theme.text
            }
            Row {
                y: 44
                width: parent.width
                spacing: 6
                Repeater {
                    model: ["Home", "Away"]
                    Rectangle {
                        readonly property var element: here.at(modelData)
                        property real share: element.value
                        width: (figure.width - 6) * share
                        height: 12
                        color: Theme.lit(element.colour)
                        Behavior on share { NumberAnimation { duration: Theme.calm } }
                    }
                }
            }
        }
    }
}
