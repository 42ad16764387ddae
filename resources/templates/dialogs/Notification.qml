import QtQuick
import kit
import theme

Dialog {
    panelHeight: Math.min(900, 200 + text.implicitHeight)
    Scroll {
        anchors.fill: parent
        Label {
            id: text; width: parent.width - 28; path: "ModalText"; wrapMode: Text.WordWrap
            fontSizeMode: Text.FixedSize; tone: Theme.muted
        }
    }
}
