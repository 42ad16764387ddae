import QtQuick
import theme

// The element's `options` side by side; one is chosen.
Rectangle {
    id: tabs
    property string path
    readonly property var element: here.at(path)
    readonly property int count: element.options.length
    readonly property var widths: shares(element.options, width - 12)

    // All alike, unless a word is too long for its place: then each gets what it needs and a share of the rest.
    function shares(words, room) {
        const even = room / Math.max(1, words.length)
        const needed = words.map(word => metrics.advanceWidth(word) + 24)
        if (needed.every(width => width <= even)) return words.map(() => even)
        const sum = needed.reduce((all, width) => all + width, 0)
        const rest = (room - sum) / words.length
        return needed.map(width => rest > 0 ? width + rest : width * room / sum)
    }

    implicitWidth: 240 * count
    implicitHeight: Theme.touch
    visible: element.shown
    enabled: element.enabled
    radius: Theme.radius
    color: Theme.surface
    border.color: Theme.line

    FontMetrics { id: metrics; font { pixelSize: Theme.kinds.button.size; weight: Theme.kinds.button.weight; family: Theme.headline } }
    Rectangle {
        x: 6 + tabs.widths.slice(0, Math.max(0, tabs.element.chosen)).reduce((all, width) => all + width, 0)
        y: 6
        width: tabs.widths[tabs.element.chosen] ?? 0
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
                width: tabs.widths[index] ?? 0
                height: parent.height
                Rectangle {
                    anchors.fill: parent
                    radius: Theme.radius - 5
                    visible: area.pressed && tab.index !== tabs.element.chosen
                    color: Theme.pressed
                }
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
                    id: area
                    anchors { fill: parent; topMargin: -6; bottomMargin: -6 } // all of the bar
                    onClicked: { device.tap(); tabs.element.choose(tab.index) }
                }
            }
        }
    }
}
