import QtQuick
import QtQuick3D
import scene
import scene3d

// Managers in their office. It comes in softly once its page stands: until then, a drawing in its place is seen. In Arabic
// it is mirrored with its page, so that each of them stays over his card.
Item {
    id: office
    property var managers: [] // 0 in a suit, 1 the tactician, 2 the coach
    property int closeTo: -1  // whom the camera visits, by his place in the row
    property size largest: Qt.size(width, height) // that it takes on while the camera travels
    readonly property real closeness: all.item?.picture.closeness ?? 0 // how far it has come
    readonly property real presence: all.item?.opacity ?? 0 // how much of the drawing it has replaced
    function celebrate() { if (all.item) all.item.picture.celebrate() }
    onVisibleChanged: if (!visible) all.active = false
    clip: true

    Timer { running: office.visible && office.managers.length > 0; interval: 400; onTriggered: all.active = true }
    Loader {
        id: all
        anchors.centerIn: parent
        width: office.largest.width; height: office.largest.height
        active: false
        // For each size of a view Qt builds its shaders anew, and keeps them: this one has a single size, and the office
        // shows the middle of it.
        sourceComponent: SceneView {
            id: view
            readonly property real half: room.fieldOfView * Math.PI / 360
            zoom: half / Math.atan(Math.tan(half) * height / office.height)
            picture: OfficePicture {
                id: room
                managers: office.managers
                closeTo: office.closeTo
                onFollowed: view.update() // nothing else tells Qt that people have moved
            }
            asleep: room.still
            environment.antialiasingMode: SceneEnvironment.MSAA
            NumberAnimation on opacity { from: 0.01; to: 1; duration: 500 }

            Model {
                geometry: room.room
                materials: LitMaterial {
                    light: room.grounds.light; vertex: "flat.vert"; fragment: "flat.frag"; cullMode: Material.NoCulling
                }
            }
            Figures { figures: room.figures; light: room.grounds.light }
            Model {
                source: "#Sphere"
                visible: room.ball.y > 0
                position: room.ball
                scale: Qt.vector3d(0.0022, 0.0022, 0.0022)
                materials: LitMaterial {
                    light: room.grounds.light; vertex: "ball.vert"; fragment: "ball.frag"
                    property real festive: 0
                    property real orange: 0
                }
            }
        }
    }
}
