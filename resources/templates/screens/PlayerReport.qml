import QtQuick
import kit
import theme

Item {
    id: page
    anchors.fill: parent

    Column {
        anchors.centerIn: parent
        visible: here.at("Way").shown
        spacing: 24
        Picture { anchors.horizontalCenter: parent.horizontalCenter; width: 150; height: 150; name: "icons/scouting"; tint: Theme.faint }
        Label { anchors.horizontalCenter: parent.horizontalCenter; path: "Way/Title"; kind: "heading" }
        Label { anchors.horizontalCenter: parent.horizontalCenter; path: "Way/Text"; tone: Theme.muted }
        Button { anchors.horizontalCenter: parent.horizontalCenter; width: 480; path: "Way/Button"; weight: "primary" }
    }

    component Part: Rectangle {
        id: part
        property string title
        default property alias content: inside.data
        radius: Theme.radius
        color: Theme.raised
        Label {
            x: 24
            y: 12
            height: 36
            key: part.title
            kind: "caption"
            tone: Theme.muted
            capitals: true
            font.letterSpacing: 1.5
        }
        Item { id: inside; anchors { fill: parent; margins: 24; topMargin: 56 } }
    }

    Item {
        id: full
        anchors.fill: parent
        visible: here.at("Full").shown
        readonly property real half: (width - Theme.gap) / 2
        Part {
            width: full.half
            height: parent.height
            title: "information"
            Column {
                width: parent.width
                spacing: 18
                Repeater {
                    model: here.at("Full/Sentences").rows
                    Row {
                        width: full.half - 48
                        spacing: 16
                        Rectangle { y: 18; width: 10; height: 10; radius: 5; color: Theme.accent }
                        Label {
                            width: parent.width - 26
                            text: here.text
                            wrapMode: Text.WordWrap
                            fontSizeMode: Text.FixedSize
                            elide: Text.ElideNone
                        }
                    }
                }
            }
        }
        Column {
            anchors.right: parent.right
            width: full.half
            height: parent.height
            spacing: Theme.gap
            readonly property real part: (height - 3 * Theme.gap - 110) / 3
            Part {
                width: parent.width
                height: 110
                title: "facilities-name-scouting-network"
                Stars { path: "Full/Network"; size: 30 }
            }
            Part {
                width: parent.width
                height: parent.part
                title: "potential-report"
                Picture { id: arrow; width: 56; height: 56; path: "Full/Development/Development" }
                Label {
                    anchors { left: arrow.right; leftMargin: 18; right: range.visible ? range.left : parent.right }
                    height: 56
                    path: "Full/Development/Title"
                }
                Row {
                    id: range
                    anchors.right: parent.right
                    spacing: 10
                    visible: here.at("Full/Development/Range").shown
                    Rating { width: 84; height: 84; path: "Full/Development/Range/Lower" }
                    Rating { width: 84; height: 84; path: "Full/Development/Range/Higher" }
                }
            }
            Part {
                width: parent.width
                height: parent.part
                title: "squad-chemistry"
                Label { id: amount; height: 56; path: "Full/Chemistry/Value"; kind: "heading" }
                Label {
                    anchors { left: amount.right; leftMargin: 24; right: parent.right }
                    y: 6
                    path: "Full/Chemistry/Text"
                    tone: Theme.muted
                    wrapMode: Text.WordWrap
                    fontSizeMode: Text.FixedSize
                }
            }
            Part {
                width: parent.width
                height: parent.part
                visible: here.at("Full/Transfer").shown
                title: "transfer-status"
                Label { width: parent.width; height: 50; path: "Full/Transfer/Text" }
                Label { y: 54; width: parent.width; height: 50; path: "Full/Transfer/Fee"; kind: "number" }
            }
            Button { width: parent.width; path: "Full/Again" }
        }
    }
}
