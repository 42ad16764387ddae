import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1400
    panelHeight: Math.min(900, 168 + credits.implicitHeight)
    Scroll {
        anchors.fill: parent
        Label {
            id: credits; width: parent.width - 20; path: "Text"; kind: "small"; textFormat: Text.MarkdownText
            wrapMode: Text.WordWrap; fontSizeMode: Text.FixedSize
        }
    }
}
