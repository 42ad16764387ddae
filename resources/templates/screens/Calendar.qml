import QtQuick
import kit
import theme

Item {
    id: page

    Item {
        id: head
        anchors {
            left: parent.left; right: parent.right; top: parent.top; leftMargin: Theme.margin
            rightMargin: Theme.margin; topMargin: 32
        }
        height: Theme.touch
        Button { width: 120; path: "Previous"; icon: "icons/back" }
        Label { anchors.centerIn: parent; path: "Month"; kind: "title" }
        Button {
            anchors.right: parent.right
            width: 120
            path: "Next"
            Picture { anchors.centerIn: parent; width: 44; height: 44; name: "icons/back"; tint: Theme.text; mirror: true }
        }
    }
    Row {
        id: weekdays
        anchors { left: head.left; right: head.right; top: head.bottom; topMargin: 8 }
        height: 44
        Repeater {
            model: here.at("Weekdays").rows
            Label {
                width: weekdays.width / 7; height: parent.height; horizontalAlignment: Text.AlignHCenter
                text: here.text; kind: "caption"; tone: Theme.muted
            }
        }
    }
    Grid {
        id: days
        anchors { left: head.left; right: head.right; top: weekdays.bottom; bottom: parent.bottom; bottomMargin: 24 }
        columns: 7
        spacing: 8
        Repeater {
            model: here.at("Days").rows
            Rectangle {
                id: day
                readonly property var match: here.at("Match")
                width: (days.width - 48) / 7
                height: (days.height - 40) / 6
                radius: 10
                opacity: here.data.otherMonth ? 0.45 : 1
                color: area.pressed && match.shown ? Theme.pressed : match.shown ? Theme.raised : Theme.surface
                border { width: here.selected ? 4 : 1; color: here.selected ? Theme.accent : Theme.line }
                Tap { id: area }
                Label {
                    anchors { left: parent.left; top: parent.top; leftMargin: 14; topMargin: 6 }
                    text: here.text; kind: "number"; tone: here.selected ? Theme.text : Theme.muted
                }
                Loader {
                    anchors.fill: parent
                    active: day.match.shown
                    sourceComponent: Item {
                        Crest {
                            id: badge
                            anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
                            width: 84; height: 84; path: "Match/Badge"
                        }
                        Label {
                            anchors { left: parent.left; leftMargin: 14; bottom: parent.bottom; bottomMargin: 6 }
                            path: "Match/Opponent"; kind: "caption"; elide: Text.ElideNone
                        }
                        Item {
                            anchors { right: badge.left; rightMargin: 8; top: parent.top; bottom: parent.bottom; margins: 8 }
                            width: 76
                            Picture {
                                anchors.horizontalCenter: parent.horizontalCenter
                                y: result.visible ? 0 : (parent.height - height) / 2; width: 48; height: 48
                                path: "Match/Competition"
                            }
                            Rectangle {
                                id: result
                                anchors.bottom: parent.bottom
                                width: parent.width
                                height: 42
                                radius: 8
                                visible: here.at("Match/Result").shown
                                color: here.at("Match/Result").colour ?? Theme.raised
                                Label {
                                    anchors.fill: parent; horizontalAlignment: Text.AlignHCenter
                                    text: Theme.score(here.at("Match/Result").text); kind: "number"; tone: Theme.on(result.color)
                                }
                            }
                            Button { anchors.fill: parent; path: "Match/Cancel"; weight: "danger"; icon: "icons/close" }
                        }
                    }
                }
                Rectangle {
                    anchors { fill: parent; margins: 8; leftMargin: 68 }
                    visible: here.at("Arrange").shown
                    radius: 8
                    color: friendly.pressed ? Theme.accent : Theme.faded(Theme.accent, 0.25)
                    border { color: Theme.accent; width: 2 }
                    Label {
                        anchors { fill: parent; leftMargin: 8; rightMargin: 8 }
                        horizontalAlignment: Text.AlignHCenter; key: "arrange-friendly"; kind: "caption"
                        wrapMode: Text.WordWrap; fontSizeMode: Text.Fit
                    }
                    Tap { id: friendly; path: "Arrange" }
                }
            }
        }
    }
}
