import QtQuick
import theme

// One of the element's `options`. The list opens above everything, dialogs too; "pictures" stand before its texts,
// "notes" at the end of its rows. Where "several" can be chosen it stays open.
Item {
    id: menu
    property string path
    property string titlePath: "" // what is chosen here, above the choice
    readonly property var element: here.at(path)
    readonly property var options: element.options
    readonly property var pictures: element.data.pictures ?? []
    readonly property int pictured: 380 // wide enough for a picture and a name
    property bool open: false

    implicitWidth: 420
    implicitHeight: Theme.touch
    visible: element.shown
    readonly property bool usable: element.enabled && options.length > 0
    enabled: usable
    opacity: usable ? 1 : 0.38
    onVisibleChanged: open = false

    Rectangle {
        anchors.fill: parent
        radius: Theme.radius
        color: area.pressed ? Theme.pressed : Theme.raised
        border.width: menu.open ? 3 : 0
        border.color: Theme.accent
    }
    component Sign: Picture {
        anchors { left: parent.left; verticalCenter: parent.verticalCenter }
        visible: name
        width: 54
        height: 54
    }
    Sign {
        id: sign
        anchors.leftMargin: 20
        name: menu.width < menu.pictured ? "" : menu.pictures[menu.element.chosen] ?? ""
    }
    Label {
        id: title
        anchors { left: parent.left; leftMargin: 28; right: parent.right; rightMargin: 76; top: parent.top; topMargin: 8 }
        height: menu.titlePath ? 30 : 0
        visible: height > 0
        text: menu.titlePath ? here.at(menu.titlePath).text : ""
        kind: "caption"
        tone: Theme.muted
    }
    Label {
        anchors {
            fill: parent; leftMargin: sign.visible ? 90 : 28; rightMargin: 76
            topMargin: title.visible ? 36 : 0; bottomMargin: title.visible ? 6 : 0
        }
        wrapMode: menu.titlePath ? Text.NoWrap : Text.WordWrap
        text: menu.options[menu.element.chosen] ?? menu.element.text
        kind: "strong"
    }
    Chevron {
        anchors { right: parent.right; rightMargin: 28; verticalCenter: parent.verticalCenter }
        rotation: menu.open ? 180 : 0
    }
    MouseArea {
        id: area
        anchors.fill: parent
        onClicked: {
            device.tap()
            menu.open = true
            menu.element.press()
        }
    }
    Loader {
        active: menu.open
        parent: front
        anchors.fill: parent
        sourceComponent: MouseArea {
            id: outside
            readonly property point place: {
                for (let item = menu; item; item = item.parent) item.x, item.y // follows a page that still slides
                return menu.mapToItem(front, 0, 0)
            }
            readonly property real below: front.height - place.y - menu.height - 28
            readonly property bool upwards: below < Math.min(panel.wanted, 360) && place.y > below
            onClicked: menu.open = false
            focus: true
            Component.onCompleted: forceActiveFocus()
            Keys.onEscapePressed: menu.open = false
            Keys.onSpacePressed: menu.open = false
            Rectangle {
                id: panel
                readonly property real wanted: list.contentHeight + 16
                x: outside.place.x
                y: outside.upwards ? outside.place.y - height - 8 : outside.place.y + menu.height + 8
                width: Math.max(menu.width, menu.pictures.length > 0 ? menu.pictured : 0)
                height: Math.min(wanted, outside.upwards ? outside.place.y - 28 : outside.below, 720)
                radius: Theme.radius
                color: Theme.raised
                border.color: Theme.faint
                border.width: 2
                ListView {
                    id: list
                    anchors { fill: parent; margins: 8 }
                    clip: true
                    model: menu.options
                    highlightFollowsCurrentItem: false
                    Component.onCompleted: positionViewAtIndex(menu.element.chosen, ListView.Center)
                    delegate: Rectangle {
                        id: option
                        required property int index
                        required property string modelData
                        readonly property bool chosen: index === menu.element.chosen
                        width: ListView.view.width
                        height: Theme.touch
                        radius: Theme.radius - 4
                        color: chosen ? Theme.accent : tap.pressed ? Theme.pressed : "transparent"
                        Sign { id: mark; anchors.leftMargin: 12; name: menu.pictures[option.index] ?? "" }
                        Label {
                            anchors { left: parent.left; right: note.left; leftMargin: mark.visible ? 82 : 20 }
                            height: parent.height
                            wrapMode: Text.WordWrap
                            text: option.modelData
                            tone: option.chosen ? Theme.accentInk : Theme.text
                        }
                        Label {
                            id: note
                            anchors { right: parent.right; rightMargin: 20 }
                            height: parent.height
                            text: menu.element.data.notes?.[option.index] ?? ""
                            kind: "number"
                            tone: option.chosen ? Theme.accentInk : Theme.muted
                        }
                        MouseArea {
                            id: tap
                            anchors.fill: parent
                            onClicked: {
                                device.tap()
                                if (!menu.element.data.several) menu.open = false
                                menu.element.choose(option.index)
                            }
                        }
                    }
                }
            }
        }
    }
}
