import QtQuick
import kit
import theme

// The screens, one of them in sight, in the place that the top bar leaves.
Item {
    Loader {
        readonly property bool wanted: stage.at("TopBar/Grounds").shown && stage.at("TopBar").shown
        anchors.fill: parent
        onWantedChanged: if (wanted) source = "GroundsBehind.qml"
        opacity: wanted ? 1 : 0
        visible: opacity > 0
        Behavior on opacity { NumberAnimation { duration: Theme.calm } }
    }
    Repeater {
        model: here.rows
        Layer {
            id: screen
            opened: false
            property real bar: 0
            anchors.topMargin: bar
            // A screen that leaves stays where it was, and so do all of them while a match hides them.
            Binding on bar {
                when: here.shown && stage.at("Screens").shown
                value: stage.at("TopBar").shown ? Theme.bar : 0
                restoreMode: Binding.RestoreNone
            }
            transform: Translate { id: place }
            NumberAnimation { id: coming; target: place; property: "x"; to: 0; duration: Theme.calm; easing.type: Easing.OutCubic }
            function come() {
                if (!here.shown) return
                coming.from = width * here.data.comesFrom
                coming.restart()
            }
            Component.onCompleted: come()
            Connections {
                target: here
                function onShownChanged() { screen.come() }
                function onPlayed(animation) { if (animation === "come") screen.come() }
            }
        }
    }
}
