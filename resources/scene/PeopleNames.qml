import QtQuick

// Names over the heads of those the play is about. `picture` is that of People.
Item {
    id: root
    property var picture

    Repeater {
        model: root.picture ? root.picture.labels : []
        delegate: Text {
            required property var modelData
            visible: modelData.alpha > 0
            opacity: modelData.alpha
            x: modelData.x - width / 2
            y: modelData.y - (modelData.isNumber ? height / 2 : height)
            text: modelData.text
            textFormat: Text.PlainText
            color: modelData.ink
            style: modelData.isNumber ? Text.Normal : Text.Outline
            styleColor: "#a0101418"
            font { family: "Roboto Condensed"; pixelSize: modelData.isNumber ? 24 : 26; bold: true }
            Rectangle { // the boards have white letters, too
                visible: !modelData.isNumber
                z: -1
                anchors { fill: parent; leftMargin: -8; rightMargin: -8 }
                radius: 6
                color: "#78101418"
            }
        }
    }
}
