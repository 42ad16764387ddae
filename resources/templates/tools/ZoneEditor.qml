import QtQuick
import QtQuick.Shapes
import kit
import theme

// The side attacks to the right. The ring is the player's place.
Item {
    Row {
        id: choices
        spacing: 10
        DropDown { width: 420; height: 64; path: "Role" }
        PanelTabs { anchors.verticalCenter: parent.verticalCenter; path: "State" }
        SmallButton { path: "Reset" }
    }
    Rectangle {
        id: field
        anchors { top: choices.bottom; topMargin: 12 }
        width: parent.width
        height: width * 0.6
        transform: Scale { origin.x: field.width / 2; xScale: Theme.side }
        radius: 10
        color: "#1d6b3a"
        clip: true
        readonly property var zone: here.at("Corners")
        Shape {
            anchors.fill: parent
            ShapePath {
                fillColor: Theme.faded(Theme.gold, 0.35)
                strokeColor: Theme.gold
                strokeWidth: 2
                PathMultiline { paths: field.triangles(field.zone.data.triangles ?? []) }
            }
        }
        function triangles(list) {
            const all = []
            for (let i = 0; i + 5 < list.length; i += 6) {
                const corner = at => Qt.point(list[i + at] * width, list[i + at + 1] * height)
                all.push([corner(0), corner(2), corner(4), corner(0)])
            }
            return all
        }
        Rectangle {
            x: (field.zone.data.placeX ?? 0) * parent.width - width / 2
            y: (field.zone.data.placeY ?? 0) * parent.height - height / 2
            width: 30
            height: 30
            radius: 15
            color: "transparent"
            border { width: 4; color: "white" }
        }
        Repeater {
            model: field.zone.rows
            Draggable {
                x: (here.data.x ?? 0) * field.width - width / 2
                y: (here.data.y ?? 0) * field.height - height / 2
                width: 34
                height: 34
                path: ""
                Rectangle { anchors.fill: parent; radius: 17; color: Theme.gold; border { width: 2; color: "black" } }
                Text {
                    anchors.centerIn: parent
                    text: here.text
                    textFormat: Text.PlainText
                    font { family: Theme.headline; pixelSize: 22; weight: Font.Medium }
                }
            }
        }
    }
    Input { anchors { top: field.bottom; topMargin: 12 } width: parent.width; height: 60; path: "Table" }
}
