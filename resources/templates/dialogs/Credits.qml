import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1400
    panelHeight: 860
    Scroll {
        anchors.fill: parent
        Label { width: parent.width - 20; path: "Text"; kind: "small"; textFormat: Text.MarkdownText; wrapMode: Text.WordWrap; fontSizeMode: Text.FixedSize }
    }
}
