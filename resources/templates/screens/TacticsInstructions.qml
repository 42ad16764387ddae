import QtQuick
import kit
import theme

Item {
    id: page
    readonly property bool attacks: here.at("Tabs").chosen === 2 // its arrows need the whole pitch
    readonly property var arrows: ["white", "#f4c64f", "#ff8f80", "#7cc0ff"] // as the pictures have them

    component Choice: Row { // all options in sight: one tap
        id: choice
        property string path
        readonly property var element: here.at(path)
        spacing: 8
        Repeater {
            model: choice.element.options
            Rectangle {
                id: option
                required property int index
                required property string modelData
                readonly property bool chosen: index === choice.element.chosen
                width: (choice.width - 8 * (choice.element.options.length - 1)) / choice.element.options.length
                height: choice.height
                radius: Theme.radius
                color: chosen ? Theme.accent : area.pressed ? Theme.pressed : Theme.raised
                Behavior on color { ColorAnimation { duration: Theme.quick } }
                Label {
                    anchors { fill: parent; margins: 6 }
                    horizontalAlignment: Text.AlignHCenter
                    wrapMode: Text.WordWrap
                    elide: Text.ElideNone
                    fontSizeMode: Text.Fit
                    text: option.modelData
                    kind: "caption"
                    font.pixelSize: 32
                    lineHeight: 0.9
                    tone: option.chosen ? Theme.accentInk : Theme.text
                }
                MouseArea { id: area; anchors.fill: parent; onClicked: { device.tap(); choice.element.choose(option.index) } }
            }
        }
    }

    component Taker: Rectangle { // where his kick is taken from
        property string path
        width: 250
        height: 84
        radius: 10
        color: Theme.faded(Theme.background, 0.9)
        Label {
            x: 12; y: 4; width: parent.width - 24; height: 34
            path: parent.path + "/Title"; kind: "caption"; tone: Theme.gold; minimumPixelSize: 20
        }
        Label { x: 12; y: 38; width: parent.width - 24; height: 40; path: parent.path + "/Value"; kind: "number" }
    }

    component Fact: Panel {
        id: fact
        property string group
        property string picture
        width: (pitch.width - 32) / 3
        height: 144
        Row {
            anchors.verticalCenter: parent.verticalCenter
            spacing: 24
            Picture { width: 84; height: 84; path: fact.picture ? "" : "Picture"; name: fact.picture }
            Column {
                anchors.verticalCenter: parent.verticalCenter
                Label { width: fact.width - 170; height: 36; path: fact.group + "Title"; kind: "caption"; tone: Theme.muted }
                Label { width: fact.width - 170; height: 48; path: fact.group + "Value"; kind: "heading" }
            }
        }
    }

    Pitch {
        id: pitch
        x: 24
        y: 36 // below the dots of the pages
        width: parent.width - 790
        height: parent.height - 220
        Repeater {
            model: here.at("Pictures").rows
            Picture { // turns with the pitch
                z: page.attacks ? 1 : 0; anchors.fill: parent; fillMode: Image.Stretch; name: here.picture; mirror: false
                transform: Scale { origin.y: pitch.height / 2; yScale: Theme.side }
            }
        }
        Repeater {
            id: formation
            readonly property real room: here.at("Takers").shown ? 0.78 : 1 // the takers stand beside it
            model: here.at("Formation").rows
            Item {
                width: 150
                height: 94
                scale: page.attacks ? 0.7 : 1
                opacity: page.attacks ? 0.6 : 1
                x: ([0.5, 1.3][here.data.row] ?? here.data.row) / 9 * parent.width * formation.room - width / 2
                y: Theme.down((6.5 - here.data.column) / 7) * parent.height - height / 2
                Shirt { width: 64; height: 64; anchors.horizontalCenter: parent.horizontalCenter; path: "Shirt" }
                Label { // a sweeper's stands above him: beside it is his keeper's
                    y: here.data.row === 1 ? -30 : 60; width: parent.width; height: 32; horizontalAlignment: Text.AlignHCenter
                    visible: !page.attacks; path: "Name"; kind: "caption"; style: Text.Outline
                    styleColor: "#80000000"
                }
            }
        }
        Column {
            anchors.right: parent.right
            visible: here.at("Takers").shown
            spacing: (parent.height - 5 * 84) / 4
            Repeater {
                readonly property var places: ["CornerLeft", "FKLeft", "Penalty", "FKRight", "CornerRight"]
                model: Theme.mirrored ? [...places].reverse() : places
                Taker { path: "Takers/" + modelData }
            }
        }
    }

    Row { // what has no place on the grass
        anchors { left: pitch.left; top: pitch.bottom; topMargin: 16 }
        spacing: 16
        Fact { group: "Shape/"; picture: "icons/tactics" }
        PlayerCardSmall {
            width: 2 * (pitch.width - 32) / 3 + 16
            height: 144
            path: "Captain"
            Picture { x: 8; y: 8; width: 52; height: 52; name: "icons/captain" }
        }
        Repeater {
            model: here.at("Beside").rows
            Fact {}
        }
    }

    Item {
        readonly property var element: here.at("Tabs") // for the lesson: what they open belongs to them
        anchors { left: pitch.right; right: parent.right; top: parent.top; bottom: parent.bottom; margins: 24; topMargin: 36 }
        Tabs { id: tabs; width: parent.width; path: "Tabs" }
        Column {
            anchors { top: tabs.bottom; topMargin: 16 }
            width: parent.width
            spacing: 15
            visible: here.at("Duties").shown
            Repeater {
                model: here.at("Duties").rows
                Item {
                    width: parent.width
                    height: 114
                    Rating { y: 30; width: 80; height: 80; path: "Rating" }
                    Label { x: 100; height: 30; width: parent.width - 100; path: "Title"; kind: "caption"; tone: Theme.muted }
                    DropDown { x: 100; y: 32; height: 82; width: parent.width - 100; path: "Player" }
                }
            }
        }
        Column {
            anchors { top: tabs.bottom; topMargin: 24 }
            width: parent.width
            spacing: 24
            Repeater {
                model: here.at("Instructions").rows
                Column {
                    width: parent.width
                    spacing: 8
                    Row {
                        spacing: 12
                        Rectangle { // which arrows tell of it
                            anchors.verticalCenter: parent.verticalCenter
                            width: 22
                            height: 22
                            radius: 11
                            visible: page.attacks
                            color: page.arrows[index] ?? "transparent"
                        }
                        Label { height: 40; path: "Title"; kind: "caption"; tone: Theme.muted }
                    }
                    Choice { width: parent.width; height: 120; path: "Choice" }
                }
            }
        }
    }
}
