import QtQuick
import kit
import theme

// Screens that are pages of one another, with their names above them: tapped or swiped.
Item {
    id: group
    Pages { id: pages; anchors.fill: parent; visible: true } // they leave with their names
    Row {
        id: names
        y: -3 // some pages begin at 36
        anchors.horizontalCenter: parent.horizontalCenter
        spacing: 16
        visible: here.options.length > 1
        Repeater {
            model: here.options
            Item {
                id: tab
                required property int index
                required property string modelData
                readonly property bool current: index === here.chosen
                function open() { device.tap(); here.choose(index) }
                width: Math.max(120, name.implicitWidth + 28)
                height: 37
                Rectangle { // under the name: letters may hang into it
                    anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: Theme.tall ? -2 : 0 }
                    width: tab.current ? parent.width - 28 : 0
                    height: 4
                    radius: 2
                    color: Theme.accent
                    Behavior on width { NumberAnimation { duration: Theme.calm } }
                }
                Label {
                    id: name
                    anchors { fill: parent; bottomMargin: 4 }
                    horizontalAlignment: Text.AlignHCenter
                    kind: "caption"
                    font.pixelSize: look.size - (Theme.tall ? 2 : 0)
                    text: tab.modelData
                    tone: tab.current || reach.pressed || below.pressed ? Theme.text : Theme.muted
                }
                MouseArea { // a finger is taller than a name: up to what can be tapped in the top bar, and down to the page
                    id: reach
                    anchors { fill: parent; leftMargin: -8; rightMargin: -8; topMargin: -20; bottomMargin: -2 }
                    onClicked: tab.open()
                }
                MouseArea { // and on behind the page, where that has no button
                    id: below
                    parent: pages.contentItem
                    z: -1
                    x: pages.contentX + names.x + tab.x - 8
                    y: 36
                    width: reach.width
                    height: Theme.finger - reach.height
                    visible: names.visible
                    onClicked: tab.open()
                }
            }
        }
    }
}
