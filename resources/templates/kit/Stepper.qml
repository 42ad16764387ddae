import QtQuick
import theme

// One of the element's `options`, changed by two buttons that repeat while held. With `wraps` the last leads to the
// first. With `lists` a tap on the text offers them all. Under the pointer the wheel and the arrow keys step, too.
Item {
    id: stepper
    property string path
    property bool wraps: true
    property bool lists: false
    readonly property var element: here.at(path)
    readonly property int count: element.options.length

    implicitWidth: 460
    implicitHeight: Theme.touch
    visible: element.shown
    readonly property bool usable: element.enabled && count > 0
    enabled: usable
    opacity: usable ? 1 : 0.38

    function step(by) {
        const next = element.chosen + by
        element.choose(wraps ? (next + count) % count : next)
    }

    // One step for each notch and press; what goes on without a pause steps a few times a second, then faster
    property var turn: ({ heard: 0, moved: 0, pause: 0 })
    function follow(by) {
        const now = Date.now()
        const isNew = now - turn.heard > 50
        const isDue = isNew || now - turn.moved >= turn.pause
        turn.pause = isNew ? 250 : isDue ? 50 + (turn.pause - 50) * Math.exp(-turn.pause / 1000) : turn.pause
        turn.heard = now
        if (!isDue || !by) return
        turn.moved = now
        step(by)
    }
    WheelHandler { onWheel: event => stepper.follow(Math.sign(event.angleDelta.y)) }
    HoverHandler { id: pointer }
    Shortcut { enabled: pointer.hovered; sequence: "Left"; onActivated: stepper.follow(-Theme.side) }
    Shortcut { enabled: pointer.hovered; sequence: "Right"; onActivated: stepper.follow(Theme.side) }
    component Arrow: Rectangle {
        id: arrow
        property int by
        property alias held: area.pressed
        width: height
        height: parent.height
        radius: Theme.radius
        color: held ? Theme.pressed : Theme.raised
        opacity: stepper.wraps || stepper.element.chosen + by >= 0 && stepper.element.chosen + by < stepper.count ? 1 : 0.38
        Chevron { anchors.centerIn: parent; rotation: arrow.by * -90 }
        MouseArea { id: area; anchors.fill: parent; onPressed: { device.tap(); stepper.step(arrow.by) } }
        Repeating { running: arrow.held; onAgain: stepper.step(arrow.by) }
    }
    Arrow { anchors.left: parent.left; by: -1 }
    Label {
        anchors { fill: parent; leftMargin: Theme.touch + 12; rightMargin: Theme.touch + 12 }
        horizontalAlignment: Text.AlignHCenter
        kind: "strong"
        text: stepper.element.options[stepper.element.chosen] ?? ""
        visible: !stepper.lists
    }
    Loader {
        anchors { fill: parent; leftMargin: Theme.touch + 12; rightMargin: Theme.touch + 12 }
        active: stepper.lists
        sourceComponent: DropDown { path: stepper.path }
    }
    Arrow { anchors.right: parent.right; by: 1 }
}
