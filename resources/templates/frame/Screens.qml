import QtQuick
import kit
import theme

// The screens, one of them in sight, in the place that the top bar leaves.
Item {
    Repeater {
        model: here.rows
        Layer {
            id: screen
            property real bar: 0
            anchors.topMargin: bar
            // A screen that leaves stays where it was.
            Binding on bar {
                when: here.shown
                value: stage.at("TopBar").shown ? Theme.bar : 0
                restoreMode: Binding.RestoreNone
            }
            transform: Translate {
                x: here.shown ? 0 : 1
                Behavior on x {
                    enabled: here.shown
                    NumberAnimation { from: screen.width * here.data.comesFrom; duration: Theme.calm; easing.type: Easing.OutCubic }
                }
            }
        }
    }
}
