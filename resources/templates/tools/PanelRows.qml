import QtQuick
import kit
import theme

// Names with their values, as screens/tools/PanelRows.h fills them. Made for a mouse: rows are low.
List {
    id: list
    spacing: 0
    component Step: Rectangle {
        id: step
        property string path
        property alias sign: sign.name
        readonly property var element: here.at(path)
        visible: element.shown
        width: 44
        height: 44
        radius: 8
        color: area.pressed ? Theme.pressed : Theme.raised
        Picture { id: sign; anchors.centerIn: parent; width: 26; height: 26; tint: Theme.text }
        MouseArea { id: area; anchors.fill: parent; onPressed: { device.tap(); step.element.click() } }
        Repeating { running: area.pressed; onAgain: step.element.click() }
    }
    delegate: ListRow {
        id: row
        readonly property bool heading: here.data.heading ?? false
        readonly property real indent: 16 + 26 * (here.data.indent ?? 0)
        readonly property bool steps: here.at("More").shown
        height: Math.max(heading ? 62 : 50, name.implicitHeight + 12, value.implicitHeight + 8)
        color: heading ? "transparent" : here?.selected ? Theme.faded(Theme.accent, 0.24) : place % 2 ? "transparent" : "#0cffffff"
        Label {
            id: name
            x: row.indent
            width: row.width - x - value.width - (row.steps ? 120 : 24) - (here.at("Undo").shown ? 50 : 0)
            height: parent.height
            path: "Name"
            kind: row.heading ? "caption" : "small"
            tone: row.heading ? Theme.accent : here.data.faint ? Theme.muted : Theme.text
            capitals: row.heading
            wrapMode: Text.Wrap
            fontSizeMode: Text.FixedSize
        }
        Row {
            anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
            spacing: 6
            Step { path: "Undo"; sign: "icons/refresh" }
            Step { path: "Less"; sign: "icons/minus" }
            Label {
                id: value
                anchors.verticalCenter: parent.verticalCenter
                width: row.width * (row.steps ? 0.26 : !text ? 0 : text.length > 12 ? 0.5 : 0.28)
                height: Math.max(44, implicitHeight)
                wrapMode: Text.Wrap
                path: "Value"
                kind: "caption"
                fontSizeMode: Text.FixedSize
                tone: here.data.faint ? Theme.muted : Theme.text
                horizontalAlignment: row.steps ? Text.AlignHCenter : Text.AlignRight
            }
            Step { path: "More"; sign: "icons/plus" }
        }
    }
}
