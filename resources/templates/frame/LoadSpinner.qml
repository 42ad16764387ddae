import QtQuick
import kit
import theme

// The career works: its clock runs, and the panel tells what happens.
Item {
    readonly property var panel: here.at("Panel")
    readonly property bool isLong: panel.at("Matches").shown && list.count > 0
    readonly property bool hasBar: panel.at("Progress").shown
    opacity: panel.shown ? 1 : 0 // a panel that comes later fades in by itself
    Behavior on opacity { enabled: parent.opacity === 1; NumberAnimation { duration: Theme.calm } }
    FullWidth {
        color: Theme.shade
        MouseArea { anchors.fill: parent; hoverEnabled: true; onWheel: {} }
    }
    Rectangle {
        anchors.centerIn: parent
        width: 1000
        height: parent.isLong ? 860 : 440
        radius: Theme.radius + 6
        color: Theme.surface
        border { color: Theme.pressed; width: 2 }
        Behavior on height { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutCubic } }

        Row {
            id: head
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 44 }
            height: 88
            spacing: 30
            visible: !parent.parent.hasBar
            Spinner { anchors.verticalCenter: parent.verticalCenter; width: 72; height: 72 }
            Column {
                anchors.verticalCenter: parent.verticalCenter
                visible: date.text
                Label { id: date; height: 56; path: "Panel/Game Date"; kind: "heading" }
                Label { height: 36; path: "Panel/Game Time"; kind: "caption"; tone: Theme.muted }
            }
        }
        Picture { // a career begins, or is taken up again
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 60 }
            width: 426
            height: 130
            visible: parent.parent.hasBar
            name: "KXC_Logo"
        }
        Item {
            anchors { fill: parent; margins: 44; topMargin: 164 }
            Label {
                anchors.fill: parent
                horizontalAlignment: Text.AlignHCenter
                path: "Panel/Text"
                kind: "strong"
                tone: Theme.muted
            }
            Row { // something to know while he waits
                anchors.centerIn: parent
                visible: parent.parent.parent.panel.at("ToolTip").shown
                spacing: 36
                Rectangle {
                    anchors.verticalCenter: parent.verticalCenter
                    width: 112
                    height: 112
                    radius: 56
                    color: Theme.raised
                    Picture { anchors.centerIn: parent; width: 60; height: 60; path: "Panel/ToolTip"; tint: Theme.accent }
                }
                Label {
                    anchors.verticalCenter: parent.verticalCenter
                    width: Math.min(700, implicitWidth)
                    wrapMode: Text.WordWrap
                    fontSizeMode: Text.FixedSize
                    lineHeight: 1.1
                    path: "Panel/ToolTip"
                }
            }
            Column {
                anchors.centerIn: parent
                width: 760
                spacing: 30
                visible: parent.parent.parent.hasBar
                Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Panel/Progress"; kind: "strong" }
                Progress { width: parent.width; path: "Panel/Progress"; time: 250 }
            }
            List { id: list; anchors.fill: parent; path: "Panel/Matches"; delegate: MatchdayRow {} }
        }
    }
}
