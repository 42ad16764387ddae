import QtQuick
import kit
import theme

Dialog {
    panelHeight: Math.min(900, 320 + question.implicitHeight)
    Label {
        id: question
        width: parent.width
        path: "ModalText"
        wrapMode: Text.WordWrap
        fontSizeMode: Text.FixedSize
        tone: Theme.muted
    }
    Row {
        id: buttons
        anchors { right: parent.right; bottom: parent.bottom }
        spacing: Theme.gap
        Button { path: "CancelBtn"; weight: "quiet"; width: Math.max(260, implicitWidth) }
        Button { path: "ConfirmBtn"; weight: "primary"; width: Math.max(260, implicitWidth) }
    }
}
