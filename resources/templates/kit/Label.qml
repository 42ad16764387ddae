import QtQuick
import theme

// Text of an element (`path`), or a fixed text of the translation (`key`). Shrinks a little before it is cut.
Text {
    property string path
    property string key
    property string kind: "body" // see Theme.kinds
    property color tone: Theme.text
    property bool capitals: false
    property bool excerpt: false // only the beginning of a text: it may be cut short
    readonly property var element: path ? here.at(path) : null
    readonly property var look: Theme.kinds[kind]

    transform: Scale { origin.x: width / 2; xScale: Theme.side }
    // Some letters reach higher and lower, but a line of them takes no more room than any other. A height that has
    // been a number never becomes `undefined` again: Qt would stumble over it when the item is deleted.
    height: wrapMode === Text.NoWrap ? Math.ceil(font.pixelSize * (Theme.tall ? 1.2 : 1.32)) : undefined
    text: {
        const words = element ? element.text : key ? device.words(key, device.language) : ""
        const isUpper = capitals && Theme.capitals === Font.AllUppercase
        return isUpper ? words.replace(/ß/g, "ss") : words // Qt has no capital for it
    }
    visible: !element || element.shown
    color: element && element.colour || tone
    font.pixelSize: look.size
    font.weight: look.weight
    font.capitalization: capitals ? Theme.capitals : Font.MixedCase
    font.family: look.condensed ? Theme.headline : Qt.application.font.family
    fontSizeMode: Text.HorizontalFit
    minimumPixelSize: 24
    elide: Text.ElideRight
    horizontalAlignment: Theme.start
    verticalAlignment: Text.AlignVCenter
    textFormat: Text.PlainText
}
