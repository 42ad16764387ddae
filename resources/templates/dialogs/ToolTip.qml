import QtQuick
import kit
import theme

Dialog {
    panelWidth: 900
    panelHeight: 172 + text.implicitHeight + (buttons.visible ? Theme.touch + Theme.gap : 0)
    Label {
        id: text; width: parent.width; path: "Text"; wrapMode: Text.WordWrap; fontSizeMode: Text.FixedSize; lineHeight: 1.1
    }
    Row {
        id: buttons
        anchors { right: parent.right; bottom: parent.bottom }
        visible: here.at("Handbook").shown || here.at("Confirm").shown
        spacing: Theme.gap
        Button { path: "Handbook"; weight: "quiet"; icon: "icons/book" }
        Button { path: "Confirm"; weight: "primary" }
    }
}
