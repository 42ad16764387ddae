import QtQuick

// Names over the heads of those the play is about. `view` is the View3D, `picture` that of People.
Item {
    id: root
    property var view
    property var picture

    Repeater {
        id: names
        model: root.picture ? root.picture.labels : []
        delegate: Text {
            required property var modelData
            required property int index
            readonly property vector3d place: modelData.alpha > 0 ? root.view.mapFrom3DScene(modelData.at) : Qt.vector3d(0, 0, -1)
            visible: modelData.alpha > 0 && place.z > 0
            opacity: modelData.alpha
            x: place.x - width / 2
            y: {
                // Where two stand together, the second name goes above the first.
                const first = index > 0 ? names.itemAt(0) : null
                const own = place.y - height
                const meets = first && first.visible && Math.abs(first.x + first.width / 2 - place.x) < (first.width + width) / 2 + 8
                              && Math.abs(first.y - own) < height
                return meets ? first.y - height : own
            }
            text: modelData.text
            color: "white"
            style: Text.Outline
            styleColor: "#a0101418"
            font { family: "Roboto Condensed"; pixelSize: 26; bold: true }
        }
    }
}
