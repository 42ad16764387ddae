import QtQuick

// Names over the heads of those the play is about. `view` is the View3D, `picture` that of People.
Item {
    id: root
    property var view
    property var picture

    Repeater {
        model: root.picture ? root.picture.labels : []
        delegate: Text {
            required property var modelData
            readonly property vector3d place: modelData.alpha > 0 ? root.view.mapFrom3DScene(modelData.at) : Qt.vector3d(0, 0, -1)
            visible: modelData.alpha > 0 && place.z > 0
            opacity: modelData.alpha
            x: place.x - width / 2
            y: place.y - (modelData.isNumber ? height / 2 : height)
            text: modelData.text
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
