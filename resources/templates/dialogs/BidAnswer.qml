import QtQuick
import kit
import theme

Dialog {
    panelWidth: here.at("Counter").shown ? 1800 : 1028
    panelHeight: 1000
    Item {
        id: side
        width: 940
        height: parent.height
        PlayerCardSmall { width: parent.width; height: 200; path: "Card" }
        List {
            y: 220
            width: parent.width + 20
            height: parent.height - 460
            path: "Bids"
            delegate: ListRow {
                height: 96
                Crest { x: 24; anchors.verticalCenter: parent.verticalCenter; width: 60; height: 60; path: "Badge" }
                Label { x: 108; width: parent.width - 400; height: parent.height; path: "Name"; kind: "strong" }
                Label {
                    anchors { right: parent.right; rightMargin: 28 }
                    width: 260; height: parent.height; path: "Offer"; kind: "number"; horizontalAlignment: Theme.end
                }
            }
        }
        Block {
            anchors { top: parent.top; topMargin: 340; bottom: stance.top; bottomMargin: Theme.gap }
            width: parent.width
            visible: here.at("Advice").shown
            title: "assistants-advice"
            Label { anchors.fill: parent; path: "Advice"; wrapMode: Text.WordWrap; fontSizeMode: Text.Fit }
        }
        Label {
            anchors { left: parent.left; right: parent.right; bottom: stance.top; bottomMargin: Theme.gap }
            path: "Warning"; kind: "small"; tone: Theme.fair; wrapMode: Text.WordWrap
        }
        Judgement {
            id: stance
            anchors { left: parent.left; right: parent.right; bottom: answers.top; bottomMargin: Theme.gap }
            height: 100
            path: "Stance"
        }
        Row {
            id: answers
            anchors.bottom: parent.bottom
            spacing: Theme.gap
            Button { width: (side.width - Theme.gap) / 2; path: "Reject"; weight: "danger" }
            Button { width: (side.width - Theme.gap) / 2; path: "Accept"; weight: "primary" }
        }
    }
    Item {
        anchors { left: side.right; leftMargin: 44; right: parent.right }
        height: parent.height
        visible: here.at("Counter").shown
        MoneyEditor {
            width: parent.width; path: "Counter/Pad"
            enabled: here.at("Counter").enabled
            opacity: here.at("Counter").enabled ? 1 : 0.38
        }
        Judgement {
            anchors { left: parent.left; right: parent.right; bottom: send.top; bottomMargin: Theme.gap }
            height: 100
            path: "Counter/Hint"
        }
        Button { id: send; anchors.bottom: parent.bottom; width: parent.width; path: "Counter/Send" }
    }
}
