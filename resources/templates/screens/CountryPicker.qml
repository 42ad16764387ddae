import QtQuick
import kit
import theme

Item {
    component Continent: Rectangle {
        id: continent
        property string path
        property var shapes // outlines
        width: (row.width - 2 * Theme.gap) / 3
        height: row.height
        radius: Theme.radius
        color: Theme.surface
        border { color: area.pressed ? Theme.accent : Theme.line; width: 2 }
        Tap { id: area; path: continent.path + "/SelectBtn" }

        Row {
            id: outline
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 36 }
            spacing: -20
            Repeater {
                model: continent.shapes
                Picture { width: 260; height: 250; name: "Continents/" + modelData; tint: Theme.accent }
            }
        }
        Label {
            id: title
            anchors { top: outline.bottom; topMargin: 16; left: parent.left; right: parent.right; margins: 20 }
            horizontalAlignment: Text.AlignHCenter
            path: continent.path + "/Name"
            kind: "heading"
        }
        Label {
            id: caption
            anchors { top: title.bottom; left: parent.left; right: parent.right }
            horizontalAlignment: Text.AlignHCenter
            path: continent.path + "/Countries"
            kind: "caption"
            tone: Theme.muted
        }
        Flow {
            id: flags
            readonly property int columns: all.count > 12 ? 6 : all.count > 4 ? 4 : 2 // all panels are filled
            readonly property real flag: (columns === 6 ? 500 : columns === 4 ? 480 : 280) / columns - spacing
            anchors { top: caption.bottom; topMargin: 28; horizontalCenter: parent.horizontalCenter }
            width: columns * (flag + spacing)
            spacing: 14
            Repeater {
                id: all
                model: here.at(continent.path + "/Flags").rows
                Flag { width: flags.flag; height: flags.flag * 0.73; name: here.picture; Tap {} }
            }
        }
        Button {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.padding }
            path: continent.path + "/SelectBtn"
            weight: "primary"
        }
    }

    Button { id: back; x: Theme.margin; y: Theme.margin; path: "Back"; icon: "icons/back"; weight: "quiet" }
    Label { anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: back.verticalCenter } path: "Title"; kind: "title" }
    Row {
        id: row
        anchors { fill: parent; margins: Theme.margin; topMargin: Theme.margin + Theme.touch + 28 }
        spacing: Theme.gap
        Continent { path: "Europe"; shapes: ["01"] }
        Continent { path: "Americas"; shapes: ["03", "02"] }
        Continent { path: "Asia"; shapes: ["04", "06"] }
    }
}
