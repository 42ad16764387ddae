import QtQuick
import theme

// Text of an element (`path`), or a fixed text of the translation (`key`). Shrinks a little before it is cut.
Text {
    property string path
    property string key
    property string kind: "body" // see Theme.kinds
    property color tone: Theme.text
    property bool excerpt: false // only the beginning of a text: it may be cut short
    readonly property var element: path ? here.at(path) : null
    readonly property var look: Theme.kinds[kind]

    transform: Scale { origin.x: width / 2; xScale: Theme.side }
    // These letters reach higher and lower, but a line of them takes no more room than any other. Qt goes on with a
    // height that is bound to `undefined` when its item has been deleted: so it only asks what went with the item.
    readonly property bool held: Theme.tall && wrapMode === Text.NoWrap
    height: held ? font.pixelSize * 1.2 : undefined
    text: element ? element.text : key ? device.words(key, device.language) : ""
    visible: !element || element.shown
    color: element && element.colour || tone
    font.pixelSize: look.size
    font.weight: look.weight
    font.family: look.condensed ? Theme.headline : Qt.application.font.family
    fontSizeMode: Text.HorizontalFit
    minimumPixelSize: 24
    elide: Text.ElideRight
    horizontalAlignment: Theme.start
    verticalAlignment: Text.AlignVCenter
    textFormat: Text.PlainText
}
