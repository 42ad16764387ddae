import QtQuick
import theme

// Left what board and fans think of the manager, right what the board asks: a row for each kind, short and long.
Item {
    id: board
    property string path
    readonly property var element: path ? here.at(path) : here
    visible: element.shown

    Column {
        id: opinions
        width: 500
        spacing: Theme.gap
        Repeater {
            model: board.element.at("Opinions").rows
            Panel {
                width: opinions.width
                height: (board.height - Theme.gap) / 2
                headingPath: "Title"
                Stars { id: stars; path: "Stars"; count: 5; size: 62 }
                Label { anchors { top: stars.bottom; topMargin: Theme.gap } path: "NoHighlight"; tone: Theme.muted }
                Column {
                    id: highlights
                    anchors { top: stars.bottom; topMargin: Theme.gap; left: parent.left; right: parent.right; bottom: parent.bottom }
                    Repeater {
                        model: here.at("Highlights").rows
                        Item {
                            width: highlights.width
                            height: highlights.height / 3
                            Thumb { id: thumb; anchors.verticalCenter: parent.verticalCenter; width: 38; height: 38; path: "Thumb" }
                            Label { anchors { fill: parent; leftMargin: thumb.width + 18 } path: "Text" }
                        }
                    }
                }
            }
        }
    }
    Column {
        id: sections
        anchors { left: opinions.right; leftMargin: Theme.gap; right: parent.right }
        spacing: Theme.gap
        Repeater {
            model: board.element.at("Objectives").rows
            Panel {
                id: section
                width: sections.width
                height: (board.height - 2 * Theme.gap) / 3
                headingPath: "Title"
                Row {
                    id: goals
                    anchors { fill: parent; topMargin: -8; margins: -8 }
                    spacing: 16
                    Repeater {
                        id: asked
                        model: here.at("Goals").rows
                        Rectangle {
                            width: (goals.width - 16 * (asked.count - 1)) / Math.max(1, asked.count)
                            height: goals.height
                            radius: Theme.radius
                            color: Theme.raised
                            Label {
                                id: title
                                anchors {
                                    left: parent.left; right: verdict.left; top: parent.top
                                    bottom: figures.top; margins: 16; bottomMargin: 0
                                }
                                path: "Title"
                                kind: "strong"
                                wrapMode: Text.WordWrap
                                fontSizeMode: Text.Fit
                            }
                            Thumb {
                                id: verdict
                                anchors { right: parent.right; rightMargin: 20; verticalCenter: title.verticalCenter }
                                width: 48; height: 48; path: "Thumb"
                            }
                            Row {
                                id: figures
                                anchors { left: parent.left; leftMargin: 16; bottom: parent.bottom; bottomMargin: 20 }
                                height: 44
                                spacing: 14
                                Label { height: parent.height; key: "obj-current"; kind: "caption"; tone: Theme.muted }
                                Label { height: parent.height; path: "Current"; kind: "number" }
                                Item { width: 18; height: 1 }
                                Label { height: parent.height; key: "obj-deadline"; kind: "caption"; tone: Theme.muted }
                                Label { height: parent.height; path: "Deadline"; kind: "number" }
                            }
                            Progress {
                                anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 16; bottomMargin: 8 }
                                height: 10
                                path: "Progress"
                                tone: element.data.reached ? Theme.good : Theme.fair
                            }
                        }
                    }
                }
            }
        }
    }
    Label {
        anchors { left: sections.left; right: sections.right; verticalCenter: parent.verticalCenter }
        horizontalAlignment: Text.AlignHCenter
        text: board.element.at("NoObjectives").text
        visible: board.element.at("NoObjectives").shown
        tone: Theme.muted
    }
}
