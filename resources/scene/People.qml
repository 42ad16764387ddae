import QtQuick
import QtQuick3D
import pitch
import scene

// Everything that moves on the pitch: people, ball, what they carry, and the circles round their feet. `light` and `grass`
// (its baked texture) come from the grounds; `names` is the Item over the picture where names are written.
Node {
    id: root
    property var light
    property Texture grass
    property vector2d grassArea: Qt.vector2d(130, 104)
    property real time
    readonly property alias picture: pitch

    PitchPicture { id: pitch }
    FrameAnimation { running: true; onTriggered: pitch.follow() }

    Figures { figures: pitch.figures; light: root.light; grass: root.grass; grassArea: root.grassArea; floodlit: pitch.floodlit }

    Model {
        source: "#Sphere"
        visible: pitch.ball.shown
        position: pitch.fromAbove ? pitch.ball.at.plus(Qt.vector3d(0, 4, 0)) : pitch.ball.at
        rotation: pitch.ball.rotation
        readonly property real size: pitch.fromAbove ? 0.011 : 0.0022 // on a board one must find it
        scale: Qt.vector3d(size, size, size)
        materials: LitMaterial {
            light: root.light
            vertex: "ball.vert"
            fragment: "ball.frag"
            property real festive: device.language === "de_DE" ? 1 : 0
        }
    }
    Model {
        readonly property vector3d sun: root.light.sunDirection
        readonly property real height: pitch.ball.at.y
        source: "#Cylinder"
        visible: pitch.ball.shown
        position: Qt.vector3d(pitch.ball.at.x - sun.x / sun.y * height, 0.014, pitch.ball.at.z - sun.z / sun.y * height)
        scale: Qt.vector3d(0.0023, 0.00001, 0.0023)
        materials: LitMaterial {
            light: root.light
            vertex: "ballshadow.vert"
            fragment: "ballshadow.frag"
            property TextureInput grass: TextureInput { texture: root.grass }
            property vector2d grassArea: root.grassArea
            property real floodlit: pitch.floodlit ? 1 : 0
        }
    }

    component Thing: Model {
        id: thing
        property var held
        property real metallic: 0
        visible: held.shown
        position: held.at
        rotation: held.rotation
        materials: LitMaterial {
            light: root.light
            vertex: "thing.vert"
            fragment: "thing.frag"
            cullMode: Material.NoCulling
            property real seconds: root.time
            property real metallic: thing.metallic
            property vector3d tint: thing.held.colour
        }
    }
    Thing { held: pitch.card; geometry: PropGeometry { kind: "card" } }
    Thing { held: pitch.flags[0]; geometry: PropGeometry { kind: "flag" } }
    Thing { held: pitch.flags[1]; geometry: PropGeometry { kind: "flag" } }
    Thing { held: pitch.board; geometry: PropGeometry { kind: pitch.boardKind } }
    Thing { held: pitch.trophy; metallic: 1; geometry: PropGeometry { kind: "trophy" } }

    Model {
        source: "#Rectangle"
        visible: pitch.ringsShown
        instancing: pitch.rings
        materials: CustomMaterial {
            shadingMode: CustomMaterial.Unshaded
            vertexShader: root.light.shader("ring.vert")
            fragmentShader: root.light.shader("ring.frag")
            cullMode: Material.NoCulling
            depthDrawMode: Material.NeverDepthDraw
            sourceBlend: CustomMaterial.One
            destinationBlend: CustomMaterial.OneMinusSrcAlpha
        }
    }
}
