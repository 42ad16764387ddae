import QtQuick
import theme

// A line of text to type. The element's `text` is the hint while it is empty.
Rectangle {
    id: field
    property string path
    property alias maximumLength: line.maximumLength
    property alias hints: line.inputMethodHints
    readonly property var element: here.at(path)
    property bool first: false // the person can type as soon as it is there
    property bool stays: false // after Enter the next line follows
    property bool secret: false
    signal entered

    implicitWidth: 520
    implicitHeight: Theme.touch
    visible: element.shown
    enabled: element.enabled
    opacity: element.enabled ? 1 : 0.38
    radius: Theme.radius
    color: Theme.background
    border.width: line.activeFocus ? 3 : 2
    border.color: line.activeFocus ? Theme.accent : Theme.line

    Label {
        anchors.fill: line
        visible: !line.text
        text: field.element.text
        tone: Theme.faint
    }
    TextInput {
        id: line
        transform: Scale { origin.x: line.width / 2; xScale: Theme.side }
        anchors { fill: parent; leftMargin: 28; rightMargin: 28 }
        clip: true
        verticalAlignment: TextInput.AlignVCenter
        horizontalAlignment: Theme.start
        font.pixelSize: Theme.kinds.body.size
        color: Theme.text
        selectionColor: Theme.accent
        selectByMouse: true
        echoMode: field.secret ? TextInput.Password : TextInput.Normal
        text: field.element.input
        onTextEdited: {
            field.element.type(text)
            if (text !== field.element.input) text = field.element.input // the code refused a character
        }
        onActiveFocusChanged: field.element.edit(activeFocus)
        function begin() { if (field.first && visible) forceActiveFocus() }
        Component.onCompleted: begin()
        onVisibleChanged: visible ? begin() : focus = false // nobody types what he can't see
        onAccepted: { if (!field.stays) focus = false; field.entered() }
        Keys.onEscapePressed: focus = false
        PointHandler { // at the right end of its field a Latin name begins on the free side, where people mean to go on
            enabled: Theme.mirrored
            readonly property bool beside: Math.max(point.pressPosition.x, point.position.x) < line.width - line.contentWidth
            onActiveChanged: if (!active && beside) line.cursorPosition = line.length
        }
    }
    Connections {
        target: field.element
        function onInputChanged() { if (line.text !== field.element.input) line.text = field.element.input }
    }
}
