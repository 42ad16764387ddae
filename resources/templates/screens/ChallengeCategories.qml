import QtQuick
import kit
import theme

Item {
    MenuBackdrop { anchors.fill: parent }
    FullWidth { color: Theme.faded(Theme.background, 0.82) }
    Button { id: back; x: Theme.margin; y: Theme.margin; path: "Back"; icon: "icons/back"; weight: "quiet" }
    Label { anchors { horizontalCenter: parent.horizontalCenter; verticalCenter: back.verticalCenter } path: "Title"; kind: "title" }
    Row {
        id: row
        anchors { fill: parent; margins: Theme.margin; topMargin: Theme.margin + Theme.touch + 28; bottomMargin: 120 }
        spacing: Theme.gap
        Repeater {
            id: kinds
            model: here.at("Categories").rows
            Rectangle {
                width: (row.width - (kinds.count - 1) * row.spacing) / Math.max(1, kinds.count)
                height: row.height
                radius: Theme.radius
                color: Theme.surface
                border { color: area.pressed ? Theme.accent : Theme.line; width: 2 }
                Tap { id: area; path: "Select" }
                Rectangle {
                    id: ground
                    anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 70 }
                    width: 200; height: 200; radius: 100
                    color: Theme.raised
                    Picture { anchors.centerIn: parent; width: 116; height: 116; name: here.picture; tint: Theme.gold }
                }
                Label {
                    id: title
                    anchors { top: ground.bottom; topMargin: 44; left: parent.left; right: parent.right; margins: 20 }
                    horizontalAlignment: Text.AlignHCenter
                    path: "Title"; kind: "heading"
                }
                Label {
                    id: goal
                    anchors { top: title.bottom; topMargin: 8; left: parent.left; right: parent.right; margins: 20 }
                    height: 84
                    horizontalAlignment: Text.AlignHCenter
                    verticalAlignment: Text.AlignTop
                    wrapMode: Text.WordWrap
                    path: "Text"; tone: Theme.muted; kind: "small"
                }
                Label {
                    anchors { bottom: share.top; bottomMargin: 10; horizontalCenter: parent.horizontalCenter }
                    path: "Won"; kind: "caption"; tone: Theme.muted
                }
                Progress {
                    id: share
                    anchors { bottom: choose.top; bottomMargin: 30; left: parent.left; right: parent.right; margins: Theme.padding }
                    height: 10
                    path: "Won"
                    tone: Theme.gold
                }
                Button {
                    id: choose
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: Theme.padding }
                    path: "Select"; weight: "primary"
                }
            }
        }
    }
}
