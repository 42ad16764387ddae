import QtQuick
import kit
import theme

Dialog {
    panelHeight: 560
    Column {
        width: parent.width
        spacing: 24
        Label {
            width: parent.width; path: "Text"; tone: Theme.muted
            wrapMode: Text.WordWrap; fontSizeMode: Text.FixedSize
        }
        Input { width: parent.width; path: "Folder"; first: true; onEntered: here.at("Confirm").click() }
    }
    Button { anchors { right: parent.right; bottom: parent.bottom } width: 320; path: "Confirm"; weight: "primary" }
}
