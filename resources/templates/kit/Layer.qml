import QtQuick
import theme

// Shows the element `here` through the template that it names, from the first time it is shown. One that is not
// `opened` when it is made fades in that first time, too.
Loader {
    id: layer
    property bool opened: here.shown // and from then on for good
    readonly property bool covers: opacity === 1 && (item?.covers ?? false) // it hides all that lies behind
    Component.onCompleted: opened = here.shown
    anchors.fill: parent
    enabled: here.shown // nothing is tapped while it leaves
    // A new one is faint at first, and takes the finger from then on. What isn't drawn can't linger.
    opacity: here.shown ? (opened ? 1 : 0.01) : item?.lingers ? 0.1 : 0
    visible: opacity > 0
    source: opened ? device.templateFile(here.look) : ""
    Connections {
        target: here
        function onShownChanged() { if (here.shown) layer.opened = true }
    }
    Behavior on opacity {
        enabled: layer.parent?.visible ?? false // what changes out of sight is over when it comes
        NumberAnimation { duration: Theme.calm; easing.type: Easing.OutCubic }
    }
}
