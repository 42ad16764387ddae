import QtQuick
import kit
import theme

Dialog {
    id: dialog
    panelWidth: 1840
    panelHeight: 1000

    List {
        id: commands
        width: 640
        height: parent.height - editor.height - Theme.gap
        path: "Commands"
        delegate: ListRow {
            height: 96
            Label { x: 20; y: 8; width: parent.width - 40; path: "Format"; kind: "small" }
            Label { x: 20; y: 50; width: parent.width - 40; path: "Description"; kind: "caption"; tone: Theme.muted }
        }
    }
    Button { id: editor; anchors.bottom: parent.bottom; width: 620; path: "MatchEditor"; icon: "icons/whistle" }

    Rectangle {
        anchors { left: commands.right; right: parent.right; top: parent.top; bottom: line.top; bottomMargin: Theme.gap }
        radius: Theme.radius
        color: Theme.background
        List {
            anchors { fill: parent; margins: 20 }
            path: "Output"
            ground: Theme.background
            spacing: 0
            delegate: Item {
                width: ListView.view.width - 20
                height: answer.implicitHeight + 6
                Label {
                    id: answer; width: parent.width; path: "Text"; kind: "small"
                    wrapMode: Text.Wrap; fontSizeMode: Text.FixedSize
                }
            }
        }
    }
    Input {
        id: line
        anchors { left: commands.right; right: run.left; rightMargin: Theme.gap; bottom: parent.bottom }
        path: "Line"
        first: true
        stays: true
        onEntered: here.at("Run").click()
    }
    Button { id: run; anchors { right: parent.right; bottom: parent.bottom } width: 200; path: "Run"; weight: "primary" }
}
