import QtQuick
import kit
import theme

Item {
    id: wages
    component Cell: Label { height: parent.height; kind: "number" }
    component Head: Label { height: parent.height; kind: "caption"; tone: Theme.muted }

    Panel {
        id: earners
        width: parent.width
        height: 548
        heading: "top-five-earners"
        Row {
            anchors { right: parent.right; rightMargin: 4; top: parent.top; topMargin: -76 }
            height: 76
            spacing: 9
            Head { width: 62; key: "Squad-Age" }
            Head { width: 142; key: "wages" }
            Head { width: 150; key: "Squad-Value" }
            Head { width: 126; key: "fitness-title" }
            Head { width: 78; key: "Squad-Mor" }
            Head { width: 84; key: "Squad-Rating" }
            Head { width: 72; key: "abbv-team-chemistry" }
        }
        Column {
            anchors { fill: parent; leftMargin: -12; rightMargin: -12 }
            Repeater {
                model: here.at("Earners").rows
                ListRow {
                    height: 88
                    Row {
                        x: 16
                        height: parent.height
                        spacing: 9
                        Chip { anchors.verticalCenter: parent.verticalCenter; width: 100; path: "Position" }
                        Cell { width: 50; path: "Number"; tone: Theme.muted; horizontalAlignment: Text.AlignHCenter }
                        Flag { anchors.verticalCenter: parent.verticalCenter; width: 54; height: 40; path: "Flag" }
                        Cell { width: facts.x - 276; path: "Name" }
                    }
                    Row {
                        id: facts
                        anchors { right: parent.right; rightMargin: 16 }
                        height: parent.height
                        spacing: 9
                        Cell { width: 62; path: "Age"; tone: Theme.muted }
                        Cell { width: 142; path: "Wage" }
                        Cell { width: 150; path: "Value"; tone: Theme.muted }
                        Condition { width: 126; length: 52; anchors.verticalCenter: parent.verticalCenter; path: "Condition" }
                        Item {
                            width: 78; height: parent.height
                            Donut { width: 60; height: 60; anchors.verticalCenter: parent.verticalCenter; path: "Morale" }
                        }
                        Item {
                            width: 84; height: parent.height
                            Rating { width: 70; height: 70; anchors.verticalCenter: parent.verticalCenter; path: "Rating" }
                        }
                        Cell { width: 72; path: "Chemistry"; tone: Theme.muted }
                    }
                }
            }
        }
    }
    Panel {
        anchors { top: earners.bottom; topMargin: Theme.gap; bottom: parent.bottom }
        width: parent.width
        heading: "assistants-advice"
        Grid {
            columns: 2
            Repeater {
                model: here.at("Advice").rows
                Item {
                    width: (earners.width - 2 * Theme.padding) / 2
                    height: 40
                    Label { width: parent.width - 24; height: parent.height; text: here.text; kind: "caption" }
                }
            }
        }
        Label { path: "NoAdvice"; tone: Theme.muted }
    }
}
