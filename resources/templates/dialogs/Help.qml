import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1760
    panelHeight: 1000
    List {
        id: topics
        width: 480
        height: parent.height - Theme.touch - Theme.gap
        path: "Topics"
        delegate: ListRow {
            Label { x: 28; width: parent.width - 56; height: parent.height; path: "Name"; kind: "strong" }
        }
    }
    Button {
        anchors.bottom: parent.bottom; width: topics.width - 20; path: "Support"; icon: "icons/message"
        CountMark { path: "Support/Unread" }
    }
    Scroll {
        id: page
        anchors { left: topics.right; leftMargin: 48; right: parent.right }
        height: parent.height
        path: "Topic"
        Column {
            width: page.width - 30
            spacing: 28
            Label { width: parent.width; path: "Topic"; kind: "heading" }
            Repeater {
                model: here.at("Sections").rows
                Column {
                    width: page.width - 30
                    spacing: 8
                    Label { width: parent.width; path: "Title"; kind: "button"; tone: Theme.accent }
                    Label {
                        width: parent.width; path: "Text"; tone: Theme.text; wrapMode: Text.WordWrap
                        fontSizeMode: Text.FixedSize; lineHeight: 1.15
                    }
                }
            }
            Repeater {
                model: here.at("Terms").rows
                Item {
                    width: page.width - 30
                    height: meaning.height
                    Label { width: 250; path: "Term"; kind: "strong"; tone: Theme.accent }
                    Label {
                        id: meaning
                        x: 270; width: parent.width - x; path: "Meaning"; wrapMode: Text.WordWrap; fontSizeMode: Text.FixedSize
                    }
                }
            }
        }
    }
}
