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
        anchors.bottom: parent.bottom
        anchors.right: cancel.element.shown ? parent.right : undefined
        anchors.horizontalCenter: cancel.element.shown ? undefined : parent.horizontalCenter
        spacing: Theme.gap
        Button { id: cancel; path: "CancelBtn"; weight: "quiet"; width: Math.max(260, implicitWidth) }
        Button { path: "ConfirmBtn"; weight: "primary"; width: Math.max(260, implicitWidth) }
    }
}
