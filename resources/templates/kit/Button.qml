import QtQuick
import theme

// Tapping clicks the element. Shows the element's text, a fixed `key`, an `icon`, or whatever is put inside.
Item {
    id: button
    property string path
    property string key
    property string textPath: path // where the text stands, when not on the button itself
    property string icon           // a white picture, which takes the colour of the text
    property string weight: "normal" // primary (the one way on), normal, quiet, danger
    default property alias content: inside.data
    readonly property var element: here.at(path)
    readonly property bool chosen: element.selected
    readonly property color ground: weight === "primary" || chosen ? Theme.accent
                                  : weight === "normal" ? Theme.raised : "transparent"
    readonly property color ink: ground.a === 1 ? Theme.on(ground) : weight === "danger" ? Theme.bad : Theme.text
    property bool repeats: false   // clicks again and again while it is held
    signal tapped

    implicitWidth: Math.max(Theme.touch, row.width + 2 * Theme.padding + 12)
    implicitHeight: Theme.touch
    visible: element.shown
    enabled: element.enabled
    opacity: element.enabled ? 1 : 0.38
    scale: area.pressed ? 0.97 : 1
    Behavior on scale { NumberAnimation { duration: Theme.quick } }

    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: button.ground
        border.width: button.ground.a < 1 ? 3 : button.ground === Theme.raised ? 2 : 0 // cards are as raised
        border.color: button.weight === "danger" ? Theme.faded(Theme.bad, 0.6) : Theme.pressed
        gradient: button.ground.a === 1 ? lit : null
        Gradient {
            id: lit
            GradientStop { position: 0; color: Qt.lighter(button.ground, 1.16) }
            GradientStop { position: 1; color: button.ground }
        }
        Rectangle {
            anchors.fill: parent
            radius: parent.radius
            color: "white"
            opacity: area.pressed ? 0.12 : pointer.hovered ? 0.05 : 0
        }
    }
    Row {
        id: row
        anchors.centerIn: parent
        spacing: 16
        Picture {
            anchors.verticalCenter: parent.verticalCenter
            visible: button.icon
            width: 44
            height: 44
            name: button.icon
            tint: button.ink
        }
        Label {
            id: caption
            width: Math.min(implicitWidth, button.width > 0 ? button.width - 32 - (button.icon ? 60 : 0) : implicitWidth)
            visible: text
            kind: "button"
            tone: button.ink
            text: button.key ? device.words(button.key, device.language) : button.textPath ? here.at(button.textPath).text : ""
            color: button.ink
        }
    }
    Item { id: inside; anchors.fill: parent }
    MouseArea {
        id: area
        readonly property real reach: Math.max(-12, Math.min(0, (button.height - Theme.touch) / 2)) // of a thumb
        anchors { fill: parent; topMargin: reach; bottomMargin: reach }
        onPressed: {
            button.element.press()
            if (button.repeats) button.element.click()
        }
        onClicked: {
            device.tap()
            button.tapped()
            if (!button.repeats) button.element.click()
        }
    }
    HoverHandler { id: pointer } // a MouseArea takes a finger that has gone for one that stays
    Repeating { running: button.repeats && area.pressed; onAgain: button.element.click() }
}
