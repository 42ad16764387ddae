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
    property Texture blades
    property vector2d grassArea: Qt.vector2d(130, 104)
    property real time
    property bool snows: false // then the ball is orange
    property bool beginning: false // everything is shown once
    property bool asleep: false // nobody moves
    readonly property alias picture: pitch

    PitchPicture { id: pitch }
    FrameAnimation { running: !root.asleep; onTriggered: pitch.follow() }

    Figures {
        figures: pitch.figures
        light: root.light
        grass: root.grass
        blades: root.blades
        grassArea: root.grassArea
        beginning: root.beginning
    }

    component BallShadow: Model {
        id: thrown
        property vector3d lamp // towards it
        property real dark
        property real fades: 0 // with the height of the ball
        source: "#Rectangle"
        scale: Qt.vector3d(3, 3, 3) // its shader makes it small, and puts it anywhere on the pitch
        materials: CustomMaterial {
            shadingMode: CustomMaterial.Unshaded
            vertexShader: root.light.shader("ballshadow.vert")
            fragmentShader: root.light.shader("ballshadow.frag")
            cullMode: Material.NoCulling
            depthDrawMode: Material.NeverDepthDraw
            sourceBlend: CustomMaterial.One
            destinationBlend: CustomMaterial.OneMinusSrcAlpha
            property vector3d lamp: thrown.lamp
            property real dark: thrown.dark
            property real fades: thrown.fades
        }
    }
    Node {
        position: pitch.ball.at
        Model {
            source: "#Sphere"
            visible: pitch.ball.shown || root.beginning
            y: pitch.fromAbove ? 4 : 0
            rotation: pitch.ball.rotation
            readonly property real size: pitch.fromAbove ? 0.011 : 0.0022 // on a board one must find it
            scale: Qt.vector3d(size, size, size)
            materials: LitMaterial {
                light: root.light
                vertex: "ball.vert"
                fragment: "ball.frag"
                property real festive: device.language === "de_DE" ? 1 : 0
                property real orange: root.snows ? 1 : 0
            }
        }
        BallShadow {
            visible: pitch.ball.shown || root.beginning
            lamp: root.light.shadows || root.light.night ? root.light.sunDirection : Qt.vector3d(0, 1, 0)
            dark: root.light.shadows ? 0.62 : 0.5
            fades: root.light.shadows || root.light.night ? 0 : 1
        }
        BallShadow {
            visible: pitch.ball.shown && root.light.night
            lamp: root.light.fillDirection
            dark: 0.34
        }
    }

    component Thing: Model {
        id: thing
        property var held
        property real metallic: 0
        visible: held.shown || root.beginning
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
