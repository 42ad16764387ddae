import QtQuick
import kit
import theme

Dialog {
    panelHeight: 760
    Column {
        width: parent.width
        spacing: 20
        Input { width: parent.width; path: "Packname"; maximumLength: 40; first: true }
        Input { width: parent.width; path: "URL" }
        Item {
            width: parent.width
            height: Theme.touch
            Label { width: parent.width - 300; height: parent.height; path: "Public/Text"; kind: "strong" }
            Label { anchors { right: toggle.left; rightMargin: 24 } height: parent.height; path: "Public"; tone: Theme.muted }
            Toggle { id: toggle; anchors.right: parent.right; path: "Public"; on: Theme.good }
        }
        Label {
            width: parent.width; path: "Hint"; kind: "small"; tone: Theme.muted
            wrapMode: Text.WordWrap; fontSizeMode: Text.FixedSize
        }
        Button { path: "FooterText"; weight: "quiet"; icon: "icons/world" }
    }
    Button { anchors { right: parent.right; bottom: parent.bottom } width: 320; path: "Select"; weight: "primary" }
}
