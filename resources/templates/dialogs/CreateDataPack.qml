import QtQuick
import kit
import theme

Dialog {
    panelHeight: 700
    Column {
        width: parent.width
        spacing: 20
        Input { width: parent.width; path: "Packname"; maximumLength: 40; first: true }
        Input { width: parent.width; path: "URL" }
        Label {
            width: parent.width; path: "Hint"; kind: "small"; tone: Theme.muted
            wrapMode: Text.WordWrap; fontSizeMode: Text.FixedSize
        }
    }
    Button { anchors { right: parent.right; bottom: parent.bottom } width: 320; path: "Select"; weight: "primary" }
}
