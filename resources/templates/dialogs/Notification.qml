import QtQuick
import kit
import theme

Dialog {
    panelHeight: 520
    Scroll {
        anchors.fill: parent
        Label { width: parent.width; path: "ModalText"; wrapMode: Text.WordWrap; fontSizeMode: Text.FixedSize; tone: Theme.muted }
    }
}
