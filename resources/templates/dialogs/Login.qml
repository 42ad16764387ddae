import QtQuick
import kit
import theme

Dialog {
    panelHeight: 210 + question.implicitHeight + ways.height
    Label {
        id: question
        anchors { left: parent.left; right: parent.right; top: parent.top }
        path: "ModalText"
        wrapMode: Text.WordWrap
        fontSizeMode: Text.FixedSize
        tone: Theme.muted
    }
    Column {
        id: ways
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        spacing: Theme.gap
        Button { width: parent.width; path: "LoginBtn"; weight: "primary" }
        Button { width: parent.width; path: "LinkBtn" }
        Button { width: parent.width; path: "ContinueBtn"; weight: "quiet" }
    }
}
