import QtQuick
import kit
import theme

Item {
    anchors { fill: parent; margins: Theme.margin }

    Panel {
        id: players
        anchors { left: parent.left; right: summary.left; rightMargin: Theme.gap }
        height: parent.height
        readonly property real nameWidth: width - 1034 // the rest
        component Head: Label { height: 40; kind: "caption"; tone: Theme.muted } // begins where its column does
        Head { width: players.nameWidth; tone: Theme.accentText; path: "Forecast" }
        Head { x: players.nameWidth + 218; width: 400; key: "Squad-Rating" }
        Head { x: players.nameWidth + 640; width: 110; key: "abbv-team-chemistry" }
        Head { x: players.nameWidth + 758; width: 190; key: "fitness-title" }
        List {
            anchors { fill: parent; topMargin: 48; leftMargin: -12; rightMargin: -20; bottomMargin: -Theme.padding }
            path: "Rows"
            delegate: ListRow {
                Row {
                    x: 16
                    height: parent.height
                    spacing: 14
                    Chip { anchors.verticalCenter: parent.verticalCenter; width: 104; path: "Position" }
                    Flag { anchors.verticalCenter: parent.verticalCenter; width: 54; height: 40; path: "Flag" }
                    Label { width: players.nameWidth - 60; height: parent.height; path: "Name"; kind: "number"; font.pixelSize: 32 }
                    Label { width: 46; height: parent.height; path: "Age"; kind: "number"; tone: Theme.muted }
                }
                Label { x: players.nameWidth + 260; height: parent.height; path: "Injured"; tone: Theme.bad }
                Row {
                    x: players.nameWidth + 230
                    height: parent.height
                    spacing: 14
                    visible: here.at("Trains").shown
                    Rating { anchors.verticalCenter: parent.verticalCenter; width: 64; height: 64; path: "Trains/Rating" }
                    Item { // what he has, and what the run adds
                        anchors.verticalCenter: parent.verticalCenter
                        width: 160
                        height: 20
                        Progress { width: parent.width; height: 20; path: "Trains/After"; tone: Theme.faded(Theme.good, 0.55) }
                        Progress {
                            width: parent.width
                            height: 20
                            color: "transparent"
                            path: "Trains/Now"
                            tone: element.data.declines ? Theme.bad : Theme.good
                        }
                    }
                    Rating { anchors.verticalCenter: parent.verticalCenter; width: 52; height: 52; opacity: 0.5; path: "Trains/Next" }
                    Label {
                        width: 90
                        height: parent.height
                        path: "Trains/Gain"
                        kind: "number"
                        tone: text === "-" ? Theme.muted : Theme.good
                    }
                    Row {
                        width: 104
                        height: parent.height
                        spacing: 8
                        Label { height: parent.height; path: "Trains/Cohesion"; kind: "number" }
                        Label { height: parent.height; path: "Trains/CohesionGain"; kind: "caption"; tone: Theme.good }
                    }
                    Condition { anchors.verticalCenter: parent.verticalCenter; length: 80; path: "Trains/Fitness" }
                    Label { height: parent.height; path: "Trains/FitnessGain"; kind: "caption"; tone: Theme.good }
                }
            }
        }
    }
    Panel {
        id: summary
        anchors { right: parent.right; bottom: parent.bottom; top: parent.top }
        width: 500
        heading: "summary"
        Column {
            width: parent.width
            Repeater {
                model: here.at("Summary").rows
                Item {
                    width: summary.width - 2 * Theme.padding
                    height: 98
                    Column {
                        anchors.verticalCenter: parent.verticalCenter
                        width: parent.width - 130
                        Label { width: parent.width; height: 42; path: "Title" }
                        Label {
                            width: parent.width
                            height: Math.min(implicitHeight, 58)
                            fontSizeMode: Text.Fit
                            minimumPixelSize: 17
                            lineHeight: 0.9
                            visible: text
                            path: "Note"
                            kind: "caption"
                            tone: Theme.muted
                            wrapMode: Text.WordWrap
                            maximumLineCount: 2
                        }
                    }
                    Label {
                        anchors.right: parent.right
                        height: parent.height
                        path: "Value"
                        kind: "heading"
                        tone: Theme[element.data.tone ?? "text"]
                    }
                }
            }
        }
        TrainingActions { anchors { left: parent.left; right: parent.right; bottom: parent.bottom } path: "Actions" }
    }
}
