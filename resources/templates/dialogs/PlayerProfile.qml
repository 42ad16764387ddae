import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1840
    panelHeight: 1020
    beside: controls.width + 16

    component Facts: Row { // a caption above each figure
        id: facts
        property string list
        width: parent.width
        spacing: 20
        Repeater {
            id: columns
            model: here.at(facts.list).rows
            Column {
                width: (facts.width + facts.spacing) / Math.max(3, columns.count) - facts.spacing
                Label { width: parent.width; path: "Label"; kind: "caption"; tone: Theme.muted }
                Label { width: parent.width; path: "Value"; kind: "number" }
            }
        }
    }

    // What he is like today, with the boost that would help him.
    component Condition: Block {
        id: condition
        property string path
        property string boost
        property bool explained: true
        Loader { // a tap on its name tells what it is
            anchors { left: parent.left; top: parent.top; leftMargin: -24; topMargin: -56 }
            width: 360
            height: Theme.touch
            active: condition.explained
            sourceComponent: Component { Tap { path: condition.path + "/Help" } }
        }
        Item {
            anchors { right: parent.right; top: parent.top; rightMargin: -16; topMargin: -48 }
            width: 92
            height: 92
            z: 1
            visible: here.at(condition.path + "/Boost").shown
            scale: tap.pressed ? 0.92 : 1
            Picture { anchors { fill: parent; margins: 8 } name: condition.boost }
            Rectangle {
                anchors { right: parent.right; bottom: parent.bottom; margins: 4 }
                width: 34
                height: 34
                radius: 17
                color: Theme.text
                Picture { anchors { fill: parent; margins: 6 } name: "icons/plus"; tint: Theme.background }
            }
            Tap { id: tap; path: condition.path + "/Boost" }
        }
    }

    Row { // beside the heading
        id: controls
        anchors { right: parent.right; rightMargin: Theme.touch }
        y: -104
        spacing: 16
        Tabs { width: 980; path: "Tabs" }
        Button {
            width: next.visible ? Theme.touch : 220
            path: "Actions"
            textPath: next.visible ? "" : path
            icon: next.visible ? "icons/more" : ""
        }
        Button { id: next; width: 270; path: "NextStep"; weight: "primary" }
    }
    Item {
        anchors.fill: parent
        Repeater { model: here.at("Pages").rows; Layer {} }
    }
    Item {
        id: left
        visible: here.at("Overview").shown
        width: 900
        height: parent.height
        PlayerCard { id: card; width: parent.width; height: 510; path: "Card" }
        Item {
            anchors { right: card.right; bottom: card.bottom; margins: 12 }
            width: Theme.touch
            height: Theme.touch
            Picture {
                anchors.centerIn: parent; width: 44; height: 44; name: "icons/help"
                tint: help.pressed ? Theme.text : Theme.faint
            }
            Tap { id: help; path: "Help" }
        }
        Rectangle {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            height: parent.height - 530
            radius: Theme.radius
            color: Theme.raised
            Item {
                id: past
                readonly property var columns: ["Apps", "Goals", "Assists", "Cards", "Mom", "Average"]
                anchors { fill: parent; margins: 28; topMargin: 20; bottomMargin: 8 }
                Facts { id: contract; list: "Contract" }
                Label {
                    id: market
                    anchors { left: parent.left; right: parent.right; top: contract.bottom }
                    height: visible ? 52 : 0
                    path: "MarketState"; kind: "small"; tone: Theme.accent
                }
                Numbers {
                    id: heads
                    anchors { right: parent.right; top: market.bottom; rightMargin: 20; topMargin: market.visible ? 0 : 8 }
                    height: 52; column: 112; kind: "caption"; tone: Theme.muted; wraps: true
                    paths: past.columns.map(each => "Seasons/Heads/" + each)
                }
                List {
                    anchors { left: parent.left; right: parent.right; top: heads.bottom; bottom: parent.bottom }
                    path: "Seasons/Rows"
                    ground: Theme.raised
                    delegate: Item {
                        width: past.width - 20
                        height: events.text ? 48 + events.height : 48
                        Label { height: 48; path: "Season"; kind: "small"; tone: Theme.muted }
                        Numbers {
                            anchors.right: parent.right; height: 48; column: heads.column
                            paths: past.columns
                        }
                        Label {
                            id: events; y: 44; width: parent.width; path: "Events"; kind: "caption"
                            tone: Theme.accent; wrapMode: Text.WordWrap; fontSizeMode: Text.FixedSize
                        }
                    }
                }
            }
        }
    }
    Item {
        id: right
        visible: here.at("Overview").shown
        anchors { left: left.right; leftMargin: Theme.gap; right: parent.right; top: parent.top; bottom: parent.bottom }
        readonly property real half: (width - Theme.gap) / 2
        readonly property real row: 220

        Condition {
            width: right.half
            height: right.row
            title: "fitness-title"
            path: "Condition/Fitness"
            boost: here.at("Condition/Fitness/Injury").shown ? "HealBoost" : "FitnessBoost"
            Label { height: 50; path: "Condition/Fitness"; kind: "heading" }
            Progress { y: 54; width: parent.width - 90; path: "Condition/Fitness"; tone: Theme.fitness(element.value) }
            Label {
                y: 78; width: parent.width; height: 72; path: "Condition/Fitness/Note"; kind: "caption"
                tone: here.at("Condition/Fitness/Injury").shown ? Theme.bad : Theme.muted
                wrapMode: Text.WordWrap; fontSizeMode: Text.Fit; elide: Text.ElideNone
            }
        }
        Condition {
            anchors.right: parent.right
            width: right.half
            height: right.row
            title: "suspensions"
            path: "Condition/Suspensions"
            boost: "SuspensionBoost"
            explained: false
            Label { width: parent.width - 80; height: 50; path: "Condition/Suspensions"; kind: "heading" }
        }
        Condition {
            id: chemistry
            y: right.row + Theme.gap
            width: parent.width
            height: 262
            title: "team-chemistry"
            path: "Condition/Chemistry"
            boost: "ChemistryBoost"
            Picture { width: 44; height: 50; name: "icons/heart"; tint: Theme.accent }
            Label { x: 56; height: 50; path: "Condition/Chemistry"; kind: "heading" }
            Column {
                y: 60
                width: parent.width
                Repeater {
                    model: here.at("Condition/Chemistry/Shares").rows
                    Row {
                        height: 46
                        spacing: 16
                        Label { width: 132; height: parent.height; path: "Name"; kind: "caption"; tone: Theme.muted; minimumPixelSize: 20 }
                        Label { width: 92; height: parent.height; path: "Value"; kind: "number" }
                        Label { width: chemistry.width - 308; height: parent.height; path: "Comment"; kind: "small" }
                    }
                }
            }
        }
        Condition {
            anchors { left: parent.left; right: parent.right; top: chemistry.bottom; topMargin: Theme.gap; bottom: parent.bottom }
            title: "Squad-Morale"
            path: "Condition/Morale"
            boost: "MoraleBoost"
            Donut { width: 64; height: 64; path: "Condition/Morale/Donut" }
            Label { x: 84; height: 64; path: "Condition/Morale"; kind: "heading" }
            List {
                anchors { fill: parent; topMargin: 78 }
                path: "Condition/Morale/Concerns"
                ground: Theme.raised
                delegate: Row {
                    height: 44
                    spacing: 14
                    Picture {
                        anchors.verticalCenter: parent.verticalCenter; width: 30; height: 30
                        name: here.selected ? "arrow2" : "arrow9"
                    }
                    Label { width: right.width - 100; height: parent.height; text: here.text; kind: "small" }
                }
            }
        }
    }
}
