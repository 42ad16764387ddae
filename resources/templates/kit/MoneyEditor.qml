import QtQuick
import theme

// An amount of money on wheels of digits, and a slider for those in a hurry. Filled by MoneyValueEditor.
Item {
    id: editor
    property string path
    readonly property var element: here.at(path)
    readonly property color ink: element.selected ? Theme.bad : Theme.text
    readonly property real symbol: 46
    readonly property real gap: 16
    readonly property real wheel: (width - symbol - 2 * gap) / 7.8 // the three of the millions are narrower
    implicitWidth: 640
    implicitHeight: wheels.height + slider.height + Theme.gap
    visible: element.shown

    component Digit: Label {
        id: digit
        transform: Scale { origin.x: digit.width / 2; xScale: Theme.side } // back again: the wheels don't turn with the page
        height: 96
        width: editor.wheel
        kind: "figure"
        tone: editor.ink
        horizontalAlignment: Text.AlignHCenter
    }
    component Turn: Rectangle { // one up, or one down; it goes on while it is held
        id: turn
        property string path
        property bool isUp: true
        readonly property var element: here.at(path)
        width: parent.width - 8
        height: Theme.touch
        anchors.horizontalCenter: parent.horizontalCenter
        radius: Theme.radius
        color: area.pressed ? Theme.pressed : Theme.raised
        Chevron { anchors.centerIn: parent; rotation: turn.isUp ? 180 : 0 }
        MouseArea {
            id: area
            anchors { fill: parent; leftMargin: -4; rightMargin: -4 } // up to its neighbours
            onPressed: { device.tap(); turn.element.click() }
        }
        Repeating { running: area.pressed; onAgain: turn.element.click() }
    }
    component Wheel: Column {
        id: one
        property string name
        width: editor.wheel
        Turn { path: editor.path + "/" + one.name + "/Inc" }
        Digit { path: editor.path + "/" + one.name }
        Turn { path: editor.path + "/" + one.name + "/Dec"; isUp: false }
    }
    component Typed: Rectangle { // lies over three digits: what is typed covers them until they change in another way
        id: typed
        property string path
        readonly property var element: here.at(path)
        y: Theme.touch
        height: 96
        radius: Theme.radius
        color: line.text ? Theme.background : "transparent"
        border { width: line.activeFocus ? 3 : 0; color: Theme.accent }
        TextInput {
            id: line
            anchors.fill: parent
            text: typed.element.input
            opacity: text ? 1 : 0
            horizontalAlignment: TextInput.AlignHCenter
            verticalAlignment: TextInput.AlignVCenter
            font.pixelSize: Theme.kinds.figure.size
            color: Theme.text
            maximumLength: 3
            validator: IntValidator { bottom: 0; top: 999 }
            inputMethodHints: Qt.ImhDigitsOnly
            onTextEdited: typed.element.type(text)
            onActiveFocusChanged: typed.element.edit(activeFocus)
            onAccepted: focus = false
            Keys.onEscapePressed: focus = false
        }
    }

    Item { // numbers run from left to right everywhere
        id: wheels
        transform: Scale { origin.x: wheels.width / 2; xScale: Theme.side }
        width: parent.width
        height: 96 + 2 * Theme.touch
        Digit { y: Theme.touch; width: editor.symbol; path: editor.path + "/Symbol" }
        Column {
            id: millions
            x: editor.symbol
            width: 1.8 * editor.wheel
            Turn { path: editor.path + "/Millions/Inc" }
            Row {
                Repeater {
                    model: ["HundMill", "TensMill", "Millions"]
                    Digit { required property string modelData; width: millions.width / 3; path: editor.path + "/" + modelData }
                }
            }
            Turn { path: editor.path + "/Millions/Dec"; isUp: false }
        }
        Row {
            id: thousands
            anchors { left: millions.right; leftMargin: editor.gap }
            Wheel { name: "HundThou" }
            Wheel { name: "TensThou" }
            Wheel { name: "Thou" }
        }
        Row {
            id: hundreds
            anchors { left: thousands.right; leftMargin: editor.gap }
            Wheel { name: "Hund" }
            Wheel { name: "Tens" }
            Wheel { name: "Ones" }
        }
        Typed { x: millions.x; width: millions.width; path: editor.path + "/MillionsInput" }
        Typed { x: thousands.x; width: thousands.width; path: editor.path + "/ThousandsInput" }
        Typed { x: hundreds.x; width: hundreds.width; path: editor.path + "/HundredsInput" }
    }
    component Step: Button { // to the next round amount
        width: Theme.touch
        textPath: ""
        weight: "quiet"
    }
    Row {
        id: slider
        anchors { top: wheels.bottom; topMargin: Theme.gap }
        height: Theme.touch
        spacing: 16
        Step { path: editor.path + "/Less"; icon: "icons/minus" }
        Slider { width: editor.width - 2 * (Theme.touch + 16); path: editor.path + "/Slider" }
        Step { path: editor.path + "/More"; icon: "icons/plus" }
    }
}
