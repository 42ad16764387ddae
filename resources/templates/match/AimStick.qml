import QtQuick
import theme

// A stick under the finger. The element hears where it is: 0 to 1 in each direction, the middle at rest.
Rectangle {
    id: stick
    property string path
    readonly property var element: here.at(path)
    width: 300
    height: 300
    transform: Scale { origin.x: stick.width / 2; xScale: Theme.side }
    radius: width / 2
    color: Theme.faded(Theme.background, 0.55)
    border { color: Theme.faded("white", 0.5); width: 3 }

    function tell(phase, place) { element.drag(phase, place, Qt.point(place.x / width, place.y / height), []) }

    Rectangle {
        id: knob
        readonly property point way: area.pressed ? Qt.point(area.mouseX - stick.width / 2, area.mouseY - stick.height / 2)
                                                  : Qt.point(0, 0)
        readonly property real share: Math.min(1, (stick.width / 2 - 30) / Math.max(1, Math.hypot(way.x, way.y)))
        x: stick.width / 2 + way.x * share - width / 2
        y: stick.height / 2 + way.y * share - height / 2
        width: 110
        height: 110
        radius: 55
        color: Theme.gold
        Behavior on x { enabled: !area.pressed; NumberAnimation { duration: Theme.quick } }
        Behavior on y { enabled: !area.pressed; NumberAnimation { duration: Theme.quick } }
    }
    MouseArea {
        id: area
        readonly property bool springsBack: true // nobody carries it: the other thumb may confirm meanwhile
        anchors.fill: parent
        preventStealing: true
        onPressed: mouse => stick.tell(0, Qt.point(mouse.x, mouse.y))
        onPositionChanged: mouse => stick.tell(1, Qt.point(mouse.x, mouse.y))
        onReleased: mouse => stick.tell(2, Qt.point(mouse.x, mouse.y))
        onCanceled: stick.tell(3, Qt.point(0, 0))
    }
}
