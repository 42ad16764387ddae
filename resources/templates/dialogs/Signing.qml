import QtQuick
import kit
import theme

Item {
    id: scene
    anchors.fill: parent
    readonly property bool isOver: here.at("Continue").shown
    readonly property string title: here.at("Title").text

    FullWidth {
        color: Theme.background
        MouseArea { // a tap beside him hurries
            anchors.fill: parent; enabled: here.at("Beside").enabled
            onClicked: here.at(scene.isOver ? "Beside" : "Skip").click()
        }
    }
    Item { // light from behind him
        anchors.centerIn: parent
        RotationAnimation on rotation { from: 0; to: 360; duration: 40000; loops: Animation.Infinite }
        Repeater {
            model: 12
            Rectangle {
                x: -60; y: 0; width: 120; height: 1300
                transformOrigin: Item.Top
                rotation: index * 30
                opacity: light.glow
                gradient: Gradient {
                    GradientStop { position: 0; color: Theme.faded(Theme.accent, 0.5) }
                    GradientStop { position: 1; color: "transparent" }
                }
            }
        }
    }
    Flipable {
        id: card
        property real turn: 180
        anchors { centerIn: parent; verticalCenterOffset: -70 }
        width: 900
        height: 510
        transform: Rotation { origin.x: 450; origin.y: 255; axis { x: 0; y: 1; z: 0 } angle: card.turn }
        front: PlayerCard { width: 900; height: 510; path: "Card" }
        back: Rectangle {
            width: 900
            height: 510
            radius: Theme.radius
            color: Theme.accent
            Crest { anchors.centerIn: parent; width: 300; height: 300; path: "Card/Badge" }
        }
    }
    Rectangle { // the stamp
        id: stamp
        anchors { horizontalCenter: card.horizontalCenter; top: card.bottom; topMargin: 14 }
        width: words.width + 80
        height: 110
        radius: Theme.radius
        rotation: -4
        scale: 3
        opacity: 0
        color: Theme.gold
        Label { id: words; anchors.centerIn: parent; text: scene.title; kind: "title"; tone: Theme.on(Theme.gold) }
    }
    SequentialAnimation {
        id: light
        property real glow: 0
        running: true
        NumberAnimation { target: light; property: "glow"; to: 0.7; duration: 700 }
        NumberAnimation { target: card; property: "turn"; to: 0; duration: 1100; easing.type: Easing.InOutBack }
        PauseAnimation { duration: 250 }
        ParallelAnimation {
            NumberAnimation { target: stamp; property: "scale"; to: 1; duration: 260; easing.type: Easing.InCubic }
            NumberAnimation { target: stamp; property: "opacity"; to: 1; duration: 200 }
        }
        PauseAnimation { duration: 500 }
        ScriptAction { script: here.at("Skip").click() }
    }
    onIsOverChanged: if (isOver) light.complete()

    Button {
        anchors { right: parent.right; bottom: parent.bottom; margins: Theme.margin }
        width: 320; path: "Skip"; weight: "quiet"
    }
    Button {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Theme.margin }
        width: 460; path: "Continue"; weight: "primary"
    }
    Button {
        anchors { right: parent.right; top: parent.top; margins: Theme.margin }
        width: Theme.touch; path: "Close"; textPath: ""; icon: "icons/close"; weight: "quiet"; visible: scene.isOver
    }
}
