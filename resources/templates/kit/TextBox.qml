import QtQuick
import theme

// Several lines to type. The element's `text` is the hint while it is empty.
Rectangle {
    id: box
    property string path
    readonly property var element: here.at(path)

    visible: element.shown
    radius: Theme.radius
    color: Theme.background
    border { width: lines.activeFocus ? 3 : 2; color: lines.activeFocus ? Theme.accent : Theme.line }

    Label { x: 28; y: 24; visible: !lines.text; text: box.element.text; tone: Theme.faint }
    Flickable {
        id: view
        anchors { fill: parent; leftMargin: 28; rightMargin: 28; topMargin: 24; bottomMargin: 24 }
        contentHeight: lines.height
        clip: true
        boundsBehavior: Flickable.StopAtBounds
        TextEdit {
            id: lines
            transform: Scale { origin.x: lines.width / 2; xScale: Theme.side }
            horizontalAlignment: Theme.start
            width: parent.width
            height: Math.max(implicitHeight, view.height)
            wrapMode: TextEdit.Wrap
            textFormat: TextEdit.PlainText
            font.pixelSize: Theme.kinds.body.size
            color: Theme.text
            selectionColor: Theme.accent
            selectByMouse: true
            Component.onCompleted: take()
            function take() { // where the code refused a character, the person writes on at the same place
                if (text === box.element.input) return
                const behind = length - cursorPosition
                text = box.element.input
                cursorPosition = Math.max(0, length - behind)
            }
            onTextChanged: if (activeFocus) box.element.type(text)
            onActiveFocusChanged: box.element.edit(activeFocus)
            onCursorRectangleChanged: {
                const lowest = cursorRectangle.y + cursorRectangle.height - view.height
                view.contentY = Math.max(0, Math.min(cursorRectangle.y, Math.max(view.contentY, lowest)))
            }
            Keys.onEscapePressed: focus = false
        }
    }
    Connections {
        target: box.element
        function onInputChanged() { lines.take() }
    }
}
