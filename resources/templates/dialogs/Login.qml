import QtQuick
import kit
import theme

Dialog {
    panelHeight: 760
    Label {
        anchors { left: parent.left; right: parent.right; top: parent.top }
        path: "ModalText"
        wrapMode: Text.WordWrap
        fontSizeMode: Text.FixedSize
        tone: Theme.muted
    }
    Column {
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        spacing: Theme.gap
        Button { width: parent.width; path: "LoginBtn"; weight: "primary" }
        Button { width: parent.width; path: "LinkBtn" }
        Button { width: parent.width; path: "ContinueBtn"; weight: "quiet" }
    }
}
