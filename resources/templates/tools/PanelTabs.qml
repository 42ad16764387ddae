import QtQuick
import kit
import theme

// The element's `options` side by side, as wide as their words; one is chosen.
Row {
    id: tabs
    property string path
    readonly property var element: here.at(path)
    height: 56
    spacing: 2
    Repeater {
        model: tabs.element.options
        Rectangle {
            id: tab
            required property int index
            required property string modelData
            readonly property bool chosen: index === tabs.element.chosen
            width: word.implicitWidth + 20
            height: tabs.height
            radius: 10
            color: chosen ? Theme.accent : area.containsMouse ? Theme.pressed : Theme.surface
            Label {
                id: word
                anchors.centerIn: parent
                text: tab.modelData
                kind: "caption"
                tone: tab.chosen ? Theme.accentInk : Theme.muted
            }
            MouseArea {
                id: area
                anchors.fill: parent
                hoverEnabled: true
                onClicked: { device.tap(); tabs.element.choose(tab.index) }
            }
        }
    }
}
