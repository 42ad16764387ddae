import QtQuick
import theme

// Something the finger lifts and drops, once the code listens with onDrag. It flies back to its place by itself;
// the code decides what the drop means. A short touch is a click; who pulls at what stays turns no page.
Item {
    id: card
    property string path
    default property alias content: inside.data
    readonly property var element: here.at(path)
    readonly property bool takesDrops: true
    readonly property alias lifted: area.lifted

    visible: element.shown
    enabled: element.enabled
    z: away > 0 ? 1 : 0

    property point held // by the finger, there in the parent
    property real away: 0
    NumberAnimation { id: homeward; target: card; property: "away"; to: 0; duration: Theme.calm; easing.type: Easing.OutCubic }

    Item {
        id: inside
        x: card.away * (card.held.x - card.x)
        y: card.away * (card.held.y - card.y)
        width: parent.width
        height: parent.height
        scale: area.lifted ? 1.12 : 1
        Behavior on scale { NumberAnimation { duration: Theme.quick } }
    }
    MouseArea {
        id: area
        property bool lifted: false
        property point start
        property bool pulled: false // further than a finger trembles
        anchors.fill: parent
        preventStealing: true

        function tell(phase, mouse) {
            const place = mapToItem(card.parent, mouse.x, mouse.y)
            card.element.drag(phase, mapToItem(front, mouse.x, mouse.y),
                              Qt.point(place.x / card.parent.width, place.y / card.parent.height),
                              device.dropTargets(mapToItem(null, mouse.x, mouse.y)))
        }
        function lay() {
            lifted = false
            homeward.start()
        }
        onPressed: mouse => { start = Qt.point(mouse.x, mouse.y); pulled = false; card.element.press() }
        onPositionChanged: mouse => {
            const far = Math.hypot(mouse.x - start.x, mouse.y - start.y)
            pulled = pulled || far > 25
            if (!lifted && far > 16 && card.element.draggable) {
                lifted = true
                tell(0, mouse)
            }
            if (!lifted) return
            homeward.stop()
            card.held = Qt.point(card.x + mouse.x - start.x, card.y + mouse.y - start.y)
            card.away = 1
            tell(1, mouse)
        }
        onReleased: mouse => {
            if (lifted) {
                lay()
                tell(2, mouse)
            } else if (!pulled) {
                device.tap()
                card.element.click()
            }
        }
        onCanceled: {
            if (lifted) tell(3, start)
            lay()
        }
    }
}
