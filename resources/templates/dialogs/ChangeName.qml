import QtQuick
import kit
import theme

Dialog {
    panelHeight: 455 + why.implicitHeight
    Column {
        width: parent.width
        spacing: 24
        Label {
            id: why; width: parent.width; path: "NameText"; tone: Theme.muted
            wrapMode: Text.WordWrap; fontSizeMode: Text.FixedSize
        }
        Input {
            width: parent.width; path: "NameInputField"; maximumLength: 20; first: true
            onEntered: here.at("Confirm").click()
        }
    }
    Button { anchors { right: parent.right; bottom: parent.bottom } width: 320; path: "Confirm"; weight: "primary" }
}
