import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1760
    panelHeight: 1000
    List {
        id: categories
        width: 480
        height: ways.y - Theme.gap
        path: "Categories"
        delegate: ListRow {
            Label { x: 28; width: parent.width - 56; height: parent.height; path: "Name"; kind: "strong" }
        }
    }
    Column {
        id: ways
        anchors.bottom: parent.bottom
        width: categories.width - 20
        spacing: 14
        Button { width: parent.width; path: "RepairedSave"; icon: "icons/save"; weight: "primary" }
        Button { width: parent.width; path: "BugReport"; weight: "quiet" }
        Button { width: parent.width; path: "HelpButton"; icon: "icons/message" }
    }
    Item {
        id: page
        anchors { left: categories.right; leftMargin: 48; right: parent.right }
        height: parent.height
        Spinner { anchors.centerIn: parent; visible: here.at("Loading").shown }
        Scroll {
            id: answers
            anchors.fill: parent
            visible: here.at("Questions").shown
            path: "Questions"
            Column {
                width: answers.width - 30
                spacing: 14
                Label { width: parent.width; path: "Questions"; kind: "heading" }
                Repeater {
                    model: here.at("Questions/Rows").rows
                    Rectangle { // a press folds the answer out
                        width: parent.width
                        height: Theme.touch + 12 + (here.selected ? answer.height + 28 : 0)
                        radius: Theme.radius
                        color: Theme.raised
                        clip: true
                        Behavior on height { NumberAnimation { duration: Theme.quick } }
                        Tap {}
                        Label {
                            x: 28; width: parent.width - 120; height: Theme.touch + 12; path: "Title"; kind: "strong"
                            wrapMode: Text.WordWrap
                        }
                        Chevron { anchors { right: parent.right; rightMargin: 32 } y: 42; rotation: here.selected ? 180 : 0 }
                        Label {
                            id: answer
                            x: 28; y: Theme.touch + 12; width: parent.width - 56; path: "Answer"; wrapMode: Text.WordWrap
                            fontSizeMode: Text.FixedSize; lineHeight: 1.15
                        }
                    }
                }
            }
        }
        Item {
            anchors.fill: parent
            visible: here.at("Form").shown
            Label { id: prompt; width: parent.width; height: 80; path: "Form"; kind: "strong"; wrapMode: Text.WordWrap }
            Input { id: name; y: 96; width: 620; path: "Form/NameBox"; maximumLength: 40 }
            TextBox {
                anchors { top: name.bottom; topMargin: Theme.gap; bottom: send.top; bottomMargin: Theme.gap }
                width: parent.width; path: "Form/MessageBox"
            }
            Button {
                id: send; anchors { right: parent.right; bottom: parent.bottom } width: 320
                path: "Form/SendButton"; weight: "primary"
            }
        }
    }
}
