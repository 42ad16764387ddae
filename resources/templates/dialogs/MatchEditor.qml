import QtQuick
import kit
import theme

Dialog {
    id: dialog
    panelWidth: 1840
    panelHeight: 1000

    Pitch {
        id: pitch
        width: height * 1.31 // 104 by 78 metres between the lines
        height: parent.height - Theme.touch - Theme.gap

        Repeater { // where the options of the chosen man lead
            model: here.at("Options").rows
            Rectangle {
                visible: here.data.aimed ?? false
                x: (here.data.x ?? 0) * parent.width - width / 2
                y: (here.data.y ?? 0) * parent.height - height / 2
                width: mark.implicitWidth + 20
                height: 34
                radius: 17
                color: here.selected ? Theme.gold : Theme.shade
                Label {
                    id: mark; anchors.centerIn: parent; path: "Score"; kind: "caption"
                    tone: here.selected ? Theme.background : Theme.text
                }
            }
        }
        Repeater {
            model: here.at("Men").rows
            Rectangle {
                x: (here.data.x ?? 0) * parent.width - width / 2
                y: (here.data.y ?? 0) * parent.height - height / 2
                width: 40
                height: 40
                radius: 20
                color: here.data.away ? "#2f6fe0" : "#d63a45"
                border { width: here.selected ? 5 : here.data.hasBall ? 3 : 0; color: here.selected ? Theme.gold : "white" }
                Label { anchors.centerIn: parent; path: "Number"; kind: "caption"; tone: "white" }
                MouseArea { anchors { fill: parent; margins: -8 } onClicked: here.click() }
            }
        }
        Rectangle { // grows as it rises
            readonly property var ball: here.at("Ball").data
            x: (ball.x ?? 0.5) * parent.width - width / 2
            y: (ball.y ?? 0.5) * parent.height - height / 2
            width: 14 + 2 * Math.min(10, ball.height ?? 0)
            height: width
            radius: width / 2
            color: "white"
            border { width: 2; color: "black" }
        }
    }
    Row {
        id: controls
        anchors { left: parent.left; bottom: parent.bottom }
        spacing: 12
        Button { path: "Before"; icon: "icons/back"; width: Theme.touch }
        Button { path: "Play"; icon: chosen ? "icons/pause" : "icons/play"; width: Theme.touch }
        Button { path: "After"; icon: "icons/continue"; width: Theme.touch }
        Button { path: "Follow"; icon: "icons/eye"; width: Theme.touch } // whoever has the ball
    }
    Label {
        id: clock; anchors { right: pitch.right; bottom: parent.bottom } width: 120; height: Theme.touch
        path: "Clock"; kind: "number"; horizontalAlignment: Text.AlignRight
    }
    Slider {
        anchors { left: controls.right; leftMargin: 40; right: clock.left; rightMargin: 20; bottom: parent.bottom }
        path: "Time"
    }

    Button { // beside the title
        anchors { right: parent.right; rightMargin: 90; top: parent.top; topMargin: -104 }
        path: "OwnMatch"; weight: "quiet"
    }
    Item {
        id: side
        anchors { left: pitch.right; leftMargin: 32; right: parent.right; top: parent.top; bottom: parent.bottom }
        Label { id: score; width: parent.width; height: 44; path: "Score"; kind: "strong" }
        Label { id: state; anchors.top: score.bottom; width: parent.width; height: 36; path: "State"; kind: "caption"; tone: Theme.muted }
        Label { id: man; anchors { top: state.bottom; topMargin: 14 } width: parent.width * 0.6; height: 54; path: "Man"; kind: "heading" }
        Label {
            anchors { right: parent.right; top: man.top } width: parent.width * 0.4; height: man.height
            horizontalAlignment: Text.AlignRight; path: "Kind"; kind: "small"; tone: Theme.muted
        }
        List {
            anchors { top: man.bottom; topMargin: 8; bottom: values.top; bottomMargin: Theme.gap }
            width: parent.width
            path: "Options"
            delegate: ListRow {
                height: why.text ? 92 : 54
                Label { x: 20; width: parent.width - 170; height: 54; path: "Name"; kind: "small" }
                Label {
                    anchors { right: parent.right; rightMargin: 16 } width: 130; height: 54
                    path: "Score"; kind: "number"; horizontalAlignment: Text.AlignRight
                }
                Label { id: why; x: 20; y: 48; width: parent.width - 36; height: 36; path: "Reason"; kind: "caption"; tone: Theme.muted }
            }
        }
        Row {
            id: values
            anchors { bottom: ways.top; bottomMargin: 12 }
            spacing: 12
            DropDown { width: (side.width - 12) / 2; path: "Skill" }
            Stepper { width: (side.width - 12) / 2; path: "Value"; wraps: false }
        }
        Row {
            id: ways
            anchors.bottom: parent.bottom
            spacing: 12
            readonly property real room: side.width - 24
            Button { width: ways.room * 0.48; path: "Change"; weight: "primary" }
            Button { width: ways.room * 0.2; path: "Undo" }
            Button { width: ways.room * 0.32; path: "Next" }
        }
    }
}
