import QtQuick
import QtQuick.Shapes
import QtQuick3D
import kit
import scene
import theme

// The match to the left, what is told about it to the right, its time below. See screens/tools/MatchEditor.h
Rectangle {
    id: editor
    readonly property bool film: here.at("Film").selected
    anchors.fill: parent
    color: Theme.background
    MouseArea { anchors.fill: parent; acceptedButtons: Qt.AllButtons; enabled: here.at("Beside").shown; onWheel: {} }
    Shortcut { sequence: "P"; enabled: here.at("Continue").enabled; onActivated: here.at("Continue").click() }
    Shortcut { sequence: "Left"; onActivated: here.at("Before").click() }
    Shortcut { sequence: "Right"; onActivated: here.at("After").click() }

    // --- The score
    component Side: Row {
        property string path
        readonly property var element: here.at(path)
        spacing: 14
        Picture { width: 56; height: 56; name: parent.element.picture }
        Label { height: 56; path: parent.path; kind: "strong" }
    }
    Row {
        id: head
        x: 24
        y: 12
        height: 56
        spacing: 24
        Side { path: "Home" }
        Label { height: 56; path: "Score"; kind: "heading" }
        Side { path: "Away" }
        Label { height: 56; path: "Clock"; kind: "number"; tone: Theme.gold }
    }
    Label {
        anchors { left: head.right; leftMargin: 16; right: panel.left; rightMargin: 16 }
        y: 12
        height: 56
        path: "State"
        kind: "caption"
        minimumPixelSize: 16
        tone: Theme.muted
        horizontalAlignment: Text.AlignRight
    }

    // --- The picture
    Item {
        id: picture
        x: 24
        y: 80
        width: 1230
        height: 820
        clip: true
        Loader {
            anchors.fill: parent
            active: editor.film
            sourceComponent: MatchScene { renderMode: View3D.Offscreen }
        }
        Pitch { id: pitch; visible: !editor.film; height: parent.height; width: height * 1.333; anchors.centerIn: parent }
        MouseArea { // turns and moves the camera
            anchors.fill: parent
            transform: Scale { origin.x: picture.width / 2; xScale: Theme.side }
            acceptedButtons: Qt.RightButton | Qt.MiddleButton
            enabled: here.at("Pan").enabled && here.at("Zoom").value >= 0
            property var hand: here.at("Turn")
            function tell(phase, mouse) { hand.drag(phase, Qt.point(mouse.x, mouse.y), Qt.point(0, 0), []) }
            onPressed: mouse => { hand = here.at(mouse.button === Qt.RightButton ? "Turn" : "Pan"); tell(0, mouse) }
            onPositionChanged: mouse => tell(1, mouse)
            onReleased: mouse => tell(2, mouse)
            onWheel: wheel => here.at("Zoom").slide(0.5 + Math.sign(wheel.angleDelta.y) * 0.03)
        }
        Item {
            id: over
            readonly property real edge: editor.film ? 0 : pitch.height * 0.035 // the grass beside the lines
            x: editor.film ? 0 : pitch.x + edge
            y: edge
            width: (editor.film ? picture.width : pitch.width) - 2 * edge
            height: picture.height - 2 * edge
            transform: Scale { origin.x: over.width / 2; xScale: Theme.side }
            Repeater {
                model: here.at("Lines").rows
                Shape {
                    ShapePath {
                        strokeColor: here.colour ?? "white"
                        strokeWidth: here.data.width ?? 2
                        fillColor: "transparent"
                        joinStyle: ShapePath.RoundJoin
                        capStyle: ShapePath.RoundCap
                        PathPolyline { path: over.points(here.data.points ?? []) }
                    }
                }
            }
            function points(list) {
                const way = []
                for (let i = 0; i + 1 < list.length; i += 2) way.push(Qt.point(list[i] * width, list[i + 1] * height))
                return way
            }
            Repeater {
                model: here.at("Men").rows
                Rectangle {
                    readonly property var element: here
                    visible: here.shown
                    x: (here.data.x ?? 0) * over.width - width / 2
                    y: (here.data.y ?? 0) * over.height - (editor.film ? height : height / 2)
                    width: editor.film ? 32 : 38
                    height: width
                    radius: width / 2
                    opacity: editor.film && !here.selected && !here.data.hasBall ? 0.6 : 1
                    color: here.data.away ? "#2f6fe0" : "#d63a45"
                    border { width: here.selected ? 5 : here.data.hasBall ? 3 : 0; color: here.selected ? Theme.gold : "white" }
                    Text {
                        anchors.centerIn: parent
                        text: here.at("Number").text
                        textFormat: Text.PlainText
                        color: "white"
                        font { family: Theme.headline; pixelSize: 24; weight: Font.Medium }
                    }
                    Rectangle { // what he has left
                        readonly property real energy: here.data.energy ?? -1
                        visible: energy >= 0
                        anchors { top: parent.bottom; horizontalCenter: parent.horizontalCenter }
                        width: 40
                        height: 7
                        color: "#90000000"
                        Rectangle { width: parent.width * parent.energy; height: parent.height; color: Theme.fitness(parent.energy) }
                    }
                    MouseArea { anchors { fill: parent; margins: -6 } onClicked: here.click() }
                }
            }
            Rectangle { // grows as it rises
                readonly property var ball: here.at("Ball")
                visible: ball.shown
                x: (ball.data.x ?? 0.5) * over.width - width / 2
                y: (ball.data.y ?? 0.5) * over.height - height / 2
                width: 14 + 2 * Math.min(10, ball.data.height ?? 0)
                height: width
                radius: width / 2
                color: "white"
                border { width: 2; color: "black" }
            }
            Repeater {
                model: here.at("Marks").rows
                Rectangle {
                    x: Math.max(0, Math.min(over.width - width, (here.data.x ?? 0) * over.width - width / 2))
                    y: (here.data.y ?? 0) * over.height - height - 8
                    width: mark.implicitWidth + 16
                    height: 30
                    radius: 8
                    color: "#c0050a12"
                    Text {
                        id: mark
                        anchors.centerIn: parent
                        text: here.text
                        textFormat: Text.PlainText
                        color: here.colour ?? "white"
                        font { family: Theme.headline; pixelSize: 24 }
                    }
                }
            }
        }
        Label {
            anchors { right: parent.right; top: parent.top; margins: 16 }
            visible: here.at("Busy").shown
            text: "playing ..."
            kind: "caption"
            tone: Theme.gold
        }
    }

    // --- Its time: the whole match with what happened, and the moment
    Item {
        id: line
        anchors { left: picture.left; right: picture.right; top: picture.bottom; topMargin: 8 }
        height: 74
        Repeater {
            model: here.at("Events").rows
            Rectangle {
                readonly property var looks: ({ goal: [Theme.text, 34], yellow: [Theme.gold, 22], red: [Theme.bad, 22],
                    change: [Theme.good, 16], injury: [Theme.bad, 16], penalty: [Theme.text, 22], shot: [Theme.faint, 12],
                    live: [Theme.good, 36] }) // where the match behind the editor stands
                readonly property var look: looks[here.text] ?? [Theme.faint, 10]
                x: 28 + (here.data.x ?? 0) * (line.width - 56) - width / 2
                y: here.data.away ? 38 : 36 - height
                width: here.text === "goal" ? 8 : 5
                height: look[1]
                color: look[0]
                MouseArea { anchors { fill: parent; margins: -7 } onClicked: here.click() }
            }
        }
        Rectangle { x: 28; y: 36; width: parent.width - 56; height: 2; color: Theme.pressed }
        Repeater { // where something was changed
            model: here.at("Time").data.changes ?? []
            Rectangle {
                required property real modelData
                x: 26 + modelData * (line.width - 56)
                width: 4
                height: parent.height
                color: Theme.accent
            }
        }
        MouseArea {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            height: 74
            z: -1
            function slide(x) { here.at("Time").slide(Math.max(0, Math.min(1, (x - 28) / (width - 56)))) }
            onPressed: mouse => slide(mouse.x)
            onPositionChanged: mouse => slide(mouse.x)
        }
        Rectangle {
            x: 27 + here.at("Time").value * (line.width - 56)
            width: 3
            height: parent.height
            color: Theme.gold
        }
    }
    Row {
        id: controls
        anchors { left: picture.left; bottom: parent.bottom; bottomMargin: 8 }
        spacing: 10
        Button { path: "Before"; icon: "icons/back"; width: Theme.touch }
        Button { path: "Play"; icon: chosen ? "icons/pause" : "icons/play"; width: Theme.touch }
        Button { path: "After"; icon: "icons/continue"; width: Theme.touch }
        Button { path: "Speed"; width: 120 }
        Button { path: "Follow"; icon: "icons/eye"; width: Theme.touch } // whoever has the ball
        Button { path: "Film"; width: 110 }
    }
    Slider {
        anchors { left: controls.right; leftMargin: 30; right: picture.right; rightMargin: 20; verticalCenter: controls.verticalCenter }
        path: "Moment"
    }

    // --- What is told, and changed
    Item {
        id: panel
        anchors { left: picture.right; leftMargin: 24; right: parent.right; rightMargin: 20; top: parent.top; bottom: parent.bottom }
        Label {
            y: 12
            width: parent.width - 100
            height: 56
            text: here.at("Person").text || here.at("Title").text
            kind: "heading"
        }
        Button {
            anchors.right: parent.right
            y: 6
            width: 70
            height: 66
            path: "Close"
            textPath: ""
            icon: "icons/close"
            weight: "quiet"
        }
        PanelTabs { id: tabs; y: 80; width: parent.width; path: "Pages" }
        PanelRows {
            anchors { top: tabs.bottom; topMargin: 12; bottom: result.top }
            width: parent.width
            path: "Rows"
            ground: Theme.background
        }
        Label {
            id: result
            anchors.bottom: parent.bottom
            width: parent.width
            height: 60
            path: "Result"
            kind: "caption"
            tone: Theme.muted
            horizontalAlignment: Text.AlignRight
        }
    }
}
