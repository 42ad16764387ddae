import QtQuick
import theme

// The element's `options` side by side; one is chosen.
Rectangle {
    id: tabs
    property string path
    readonly property var element: here.at(path)
    readonly property int count: element.options.length

    implicitWidth: 240 * count
    implicitHeight: Theme.touch
    visible: element.shown
    enabled: element.enabled
    radius: Theme.radius
    color: Theme.surface
    border.color: Theme.line

    Rectangle {
        x: 6 + tabs.element.chosen * width
        y: 6
        width: (tabs.width - 12) / Math.max(1, tabs.count)
        height: tabs.height - 12
        radius: Theme.radius - 5
        visible: tabs.element.chosen >= 0
        color: Theme.accent
        Behavior on x { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutCubic } }
    }
    Row {
        anchors { fill: parent; margins: 6 }
        Repeater {
            model: tabs.element.options
            Item {
                id: tab
                required property int index
                required property string modelData
                width: (tabs.width - 12) / Math.max(1, tabs.count)
                height: parent.height
                Label {
                    anchors { fill: parent; leftMargin: 8; rightMargin: 8 }
                    horizontalAlignment: Text.AlignHCenter
                    kind: "button"
                    wrapMode: Text.WordWrap
                    maximumLineCount: 2
                    lineHeight: 0.85
                    fontSizeMode: Text.Fit
                    minimumPixelSize: 22
                    text: tab.modelData
                    tone: tab.index === tabs.element.chosen ? Theme.accentInk : Theme.muted
                }
                MouseArea {
                    anchors.fill: parent
                    onClicked: { device.tap(); tabs.element.choose(tab.index) }
                }
            }
        }
    }
}
