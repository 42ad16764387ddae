import QtQuick
import kit
import theme

// The commands of a subject, the form of one, and its answer. See screens/tools/ToolWindow.h
Item {
    id: tool
    Flow {
        id: commands
        width: parent.width
        spacing: 4
        Repeater {
            model: here.at("Commands").rows
            Rectangle {
                readonly property var element: here
                width: word.implicitWidth + 20
                height: 40
                radius: 8
                color: here.selected ? Theme.accent : area.containsMouse ? Theme.pressed : Theme.raised
                Label {
                    id: word
                    anchors.centerIn: parent
                    text: here.text
                    kind: "caption"
                    tone: here.selected ? Theme.accentInk : Theme.text
                }
                MouseArea { id: area; anchors.fill: parent; hoverEnabled: true; onClicked: { device.tap(); here.click() } }
            }
        }
    }
    Label {
        id: description
        anchors { top: commands.bottom; topMargin: 6 }
        width: parent.width
        height: 36
        path: "Description"
        kind: "caption"
        tone: Theme.muted
    }
    Row {
        id: form
        anchors { top: description.bottom; topMargin: 4 }
        spacing: 8
        height: 60
        readonly property real room: (tool.width - 8 * fields.count - 190) / Math.max(1, fields.count)
        SmallButton { path: "Back"; icon: "icons/back"; width: 56 }
        Repeater {
            id: fields
            model: here.at("Fields").rows
            Item {
                width: Math.min(320, form.room)
                height: 60
                DropDown { anchors.fill: parent; path: "Choice" }
                Input { anchors.fill: parent; path: "Text"; stays: true; onEntered: tool.run() }
            }
        }
        SmallButton { path: "Run"; width: 110; primary: true }
    }
    readonly property var runner: here.at("Run")
    function run() { runner.click() }

    Label {
        id: answer
        readonly property bool passed: element.selected
        anchors { top: form.bottom; topMargin: 10 }
        width: parent.width
        height: Math.min(implicitHeight, table.count ? 150 : tool.height - y)
        path: "Answer"
        kind: "caption"
        tone: passed ? Theme.text : Theme.bad
        wrapMode: Text.Wrap
        fontSizeMode: Text.FixedSize
        elide: Text.ElideNone
        clip: true
        verticalAlignment: Text.AlignTop
    }
    component Cells: Row {
        id: cells
        property var texts: []
        property color ink: Theme.text
        Repeater {
            model: cells.texts
            Text {
                required property int index
                required property string modelData
                transform: Scale { origin.x: width / 2; xScale: Theme.side }
                horizontalAlignment: Theme.start
                width: (table.element.data.widths?.[index] ?? 0) * cells.width
                height: cells.height
                text: modelData
                textFormat: Text.PlainText
                color: cells.ink
                elide: Text.ElideRight
                verticalAlignment: Text.AlignVCenter
                font { family: Theme.headline; pixelSize: 23 }
            }
        }
    }
    Cells {
        id: heads
        readonly property var element: here.at("Heads")
        anchors { top: answer.bottom; topMargin: 4 }
        x: 12
        width: parent.width - 44
        height: element.shown ? 32 : 0
        visible: element.shown
        texts: element.data.cells ?? []
        ink: Theme.accent
    }
    List {
        id: table
        anchors { top: heads.bottom; topMargin: 4; bottom: line.top }
        width: parent.width
        spacing: 0
        path: "Table"
        delegate: ListRow {
            height: here.picture ? 56 : 38
            color: area.containsMouse && here.data.leads ? Theme.pressed : place % 2 ? "transparent" : "#0cffffff"
            Picture { visible: name; x: 12; y: 4; width: 48; height: 48; name: here.picture }
            Cells { x: here.picture ? 72 : 12; width: parent.width - x - 12; height: parent.height; texts: here.data.cells ?? [] }
            MouseArea { id: area; anchors.fill: parent; hoverEnabled: true; onClicked: { device.tap(); here.click() } }
        }
    }
    Label { id: line; anchors.bottom: parent.bottom; width: parent.width; height: 30; path: "Line"; kind: "caption"; tone: Theme.faint }
}
