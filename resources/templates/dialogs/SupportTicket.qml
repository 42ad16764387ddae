import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1360
    panelHeight: 980
    List {
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: answer.top; bottomMargin: 24 }
        path: "Conversation"
        spacing: 18
        delegate: Item {
            width: ListView.view.width - 20
            height: bubble.height
            Rectangle {
                id: bubble
                anchors.right: here.selected ? parent.right : undefined
                anchors.left: here.selected ? undefined : parent.left
                width: Math.min(parent.width * 0.78, Math.max(head.implicitWidth, words.implicitWidth) + 56)
                height: words.height + 84
                radius: Theme.radius
                color: here.selected ? Theme.faded(Theme.accentGround, 0.28) : Theme.raised
                Row {
                    id: head
                    x: 28; y: 14
                    spacing: 18
                    Label { height: 34; path: "Name"; kind: "caption"; tone: here.selected ? Theme.text : Theme.gold }
                    Label { height: 34; path: "DateTime"; kind: "caption"; tone: Theme.muted }
                }
                Label {
                    id: words
                    x: 28; y: 52; width: parent.width - 56; path: "Text"; wrapMode: Text.Wrap; fontSizeMode: Text.FixedSize
                }
            }
        }
    }
    Item {
        id: answer
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: 150
        TextBox { anchors { left: parent.left; right: send.left; rightMargin: 20 } height: parent.height; path: "Reply" }
        Button { id: send; anchors { right: parent.right; bottom: parent.bottom } width: 240; path: "Send"; weight: "primary" }
        Label {
            anchors.verticalCenter: parent.verticalCenter; width: parent.width - 420
            path: "Closed"; tone: Theme.muted; wrapMode: Text.WordWrap
        }
        Button { anchors { right: parent.right; verticalCenter: parent.verticalCenter } width: 380; path: "NewReport" }
    }
}
