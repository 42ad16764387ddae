import QtQuick
import kit
import theme

Dialog {
    panelHeight: 760
    Label {
        id: prompt; width: parent.width; height: 90; path: "ModalText"; tone: Theme.muted
        wrapMode: Text.WordWrap; fontSizeMode: Text.Fit
    }
    TextBox {
        anchors { top: prompt.bottom; topMargin: 16; bottom: buttons.top; bottomMargin: Theme.gap }
        width: parent.width; path: "ErrorDescription"
    }
    Row {
        id: buttons
        anchors { right: parent.right; bottom: parent.bottom }
        spacing: Theme.gap
        Button { path: "CancelBtn"; weight: "quiet"; width: Math.max(260, implicitWidth) }
        Button { path: "ConfirmBtn"; weight: "primary"; width: Math.max(260, implicitWidth) }
    }
}
