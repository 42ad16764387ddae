import QtQuick
import kit
import theme

// It lies over the scene in the stadium: what the challenge was worth.
Item {
    id: end
    readonly property bool won: here.at("Outcome").selected
    MouseArea { anchors.fill: parent; hoverEnabled: true } // the scene needs no mouse
    Tap { path: "Skip"; visible: element.shown }
    Rectangle { // a banner, while they sing
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 70 }
        width: banner.implicitWidth + 120
        height: 120
        radius: 8
        rotation: -1.5
        visible: banner.element.shown && here.at("Skip").shown
        color: Theme.accent
        Label { id: banner; anchors.centerIn: parent; path: "Banner"; kind: "title"; tone: Theme.accentInk }
    }
    FullWidth {
        color: Theme.shade
        opacity: here.at("Result").shown ? 1 : 0
        visible: opacity > 0
        Behavior on opacity { NumberAnimation { duration: 400 } }
        Item {
            anchors.centerIn: parent
            width: 1560
            height: 940
            Label {
                id: outcome
                width: parent.width
                horizontalAlignment: Text.AlignHCenter
                path: "Outcome"; kind: "figure"; tone: end.won ? Theme.gold : Theme.text
            }
            Row {
                anchors { top: outcome.bottom; topMargin: 24; left: parent.left; right: parent.right; bottom: go.top; bottomMargin: 28 }
                spacing: Theme.gap
                Panel {
                    width: 560
                    height: parent.height
                    Column {
                        anchors.centerIn: parent
                        width: parent.width
                        spacing: 26
                        Picture {
                            anchors.horizontalCenter: parent.horizontalCenter; width: 300; height: 300; path: "Trophy"
                            scale: here.at("Result").shown ? 1 : 0.4
                            Behavior on scale { NumberAnimation { duration: 700; easing.type: Easing.OutBack } }
                        }
                        Label {
                            width: parent.width; path: "Consolation"; wrapMode: Text.WordWrap
                            horizontalAlignment: Text.AlignHCenter
                        }
                        Row {
                            anchors.horizontalCenter: parent.horizontalCenter
                            visible: here.at("Reward").shown
                            height: 70
                            spacing: 16
                            Picture { anchors.verticalCenter: parent.verticalCenter; width: 56; height: 56; name: "icons/credits" }
                            Label { height: 70; path: "Reward/Credits"; kind: "title" }
                            Item { width: 24; height: 1 }
                            Picture { anchors.verticalCenter: parent.verticalCenter; width: 56; height: 56; name: "icons/boosts" }
                            Label { height: 70; path: "Reward/Boosts"; kind: "title" }
                        }
                    }
                }
                Panel {
                    width: parent.width - 560 - parent.spacing
                    height: parent.height
                    headingPath: "Title"
                    Column {
                        id: tasks
                        anchors { left: parent.left; right: parent.right }
                        spacing: 14
                        Row {
                            height: 96
                            spacing: 22
                            Crest { width: 92; height: 92; path: "Badge" }
                            Column {
                                anchors.verticalCenter: parent.verticalCenter
                                Label { height: 46; path: "Club"; kind: "heading" }
                                Row {
                                    spacing: 22
                                    Label { height: 36; path: "Length"; kind: "small"; tone: Theme.muted }
                                    Stars { anchors.verticalCenter: parent.verticalCenter; path: "Difficulty"; count: 5; size: 26 }
                                }
                            }
                        }
                        component Task: Row {
                            id: task
                            property string path
                            property bool done
                            width: tasks.width
                            height: 52
                            spacing: 18
                            Picture {
                                anchors.verticalCenter: parent.verticalCenter; width: 40; height: 40
                                name: task.done ? "icons/tick" : "icons/close"; tint: task.done ? Theme.good : Theme.bad
                            }
                            Label { width: parent.width - 58; height: parent.height; path: task.path; kind: "strong" }
                        }
                        Task { path: "Goal"; done: end.won }
                        Task { path: "Optional"; done: here.at("Progress").selected }
                        Row {
                            x: 58
                            height: 40
                            spacing: 20
                            Progress {
                                anchors.verticalCenter: parent.verticalCenter; width: tasks.width - 260; path: "Progress"
                                tone: element.selected ? Theme.good : element.data.isLimit ? Theme.bad : Theme.accent
                            }
                            Label { height: parent.height; path: "Progress"; kind: "number" }
                        }
                        Row {
                            height: 52
                            spacing: 18
                            Picture {
                                anchors.verticalCenter: parent.verticalCenter; width: 40
                                height: 40; name: "icons/lock"; tint: Theme.fair
                            }
                            Label { width: tasks.width - 58; height: parent.height; path: "Rule"; tone: Theme.muted }
                        }
                    }
                    List {
                        anchors { top: tasks.bottom; topMargin: 20; left: parent.left; right: parent.right; bottom: parent.bottom }
                        path: "Seasons"
                        delegate: ListRow {
                            height: 52 // four seasons, the most that a challenge takes, are seen at once
                            Picture { x: 16; anchors.verticalCenter: parent.verticalCenter; width: 44; height: 44; path: "Picture" }
                            Label { x: 92; height: parent.height; path: "Season"; kind: "strong" }
                            Label {
                                anchors { right: parent.right; rightMargin: 24 } height: parent.height
                                path: "Result"; kind: "heading"
                            }
                        }
                    }
                }
            }
            Button {
                id: go
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
                width: 520; path: "Continue"; weight: "primary"
            }
        }
    }
}
