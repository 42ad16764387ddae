import QtQuick
import QtQuick3D

// A stadium with its pitch, in the light of its hour. `place` is the Grounds that models it.
Node {
    id: grounds
    property var place
    readonly property var light: place.light
    readonly property Texture pitch: pitchTexture
    readonly property Texture blades: bladesPicture

    property real time: 0 // of the crowd, seconds
    property vector4d homeMood: Qt.vector4d(1, 1, 9, 1) // pose, the one before, seconds since, excitement
    property vector4d awayMood: Qt.vector4d(1, 1, 9, 1)
    property bool cameraRoofShown: true
    property bool skyShown: true
    property bool beginning: false // everything is shown once
    property bool isLow: false // the camera: it sees blades of grass
    property vector3d ball // where a net is pushed, and how far
    property vector3d push

    readonly property vector3d air: toned(light.hazeLight.toVector3d())
    function curve(c) { return Math.sqrt(Math.min(1, c * 0.8 * (2.51 * c * 0.8 + 0.03) / (c * 0.8 * (2.43 * c * 0.8 + 0.59) + 0.14))) }
    function toned(c) { return Qt.vector3d(curve(c.x), curve(c.y), curve(c.z)) }

    component Picture: Texture {
        property string name
        textureData: grounds.place.picture(name)
        generateMipmaps: true
        mipFilter: Texture.Nearest
        tilingModeHorizontal: Texture.Repeat
        tilingModeVertical: Texture.Repeat
    }
    component Flat: LitMaterial {
        light: grounds.light
        vertex: "flat.vert"
        fragment: "flat.frag"
        cullMode: Material.NoCulling
    }
    component Surface: LitMaterial {
        property vector2d repeats: Qt.vector2d(1, 1)
        property TextureInput grain
        light: grounds.light
        vertex: "surface.vert"
        fragment: "surface.frag"
        cullMode: Material.NoCulling
    }
    component Part: Model {
        property string name
        geometry: grounds.place.mesh(name)
        visible: !geometry.isEmpty
    }

    // What stands all around the pitch, in twelve sectors: those behind the camera cost nothing
    component Ring: Node {
        id: ring
        property string name
        property Material look
        Repeater3D {
            model: 12
            Model {
                required property int index
                geometry: grounds.place.mesh(ring.name + index)
                visible: !geometry.isEmpty
                materials: ring.look
            }
        }
    }

    Picture {
        id: pitchTexture
        name: "pitch"
        mipFilter: Texture.Linear // else its lines jump from sharp to soft, at a place that moves with the camera
        tilingModeHorizontal: Texture.ClampToEdge
        tilingModeVertical: Texture.ClampToEdge
    }
    Picture { id: noisePicture; name: "noise" }
    Picture { id: bladesPicture; name: "blades" }
    Picture {
        id: shadePicture
        name: "shade"
        tilingModeHorizontal: Texture.ClampToEdge
        tilingModeVertical: Texture.ClampToEdge
    }
    Picture { id: seatPicture; name: "seat" }
    Picture { id: wallPicture; name: "wall" }
    Picture { id: sheetPicture; name: "sheet" }
    Picture { id: wordsPicture; name: "boards"; mipFilter: Texture.Linear }
    Picture { id: otherWordsPicture; name: "boards2"; mipFilter: Texture.Linear }
    Picture { id: homePicture; name: "home" }
    Picture { id: awayPicture; name: "away" }

    Part {
        name: "ground"
        visible: !geometry.isEmpty && (!grounds.isLow || grounds.beginning)
        materials: LitMaterial {
            light: grounds.light
            vertex: "pitch.vert"
            fragment: "pitch.frag"
            property TextureInput pitch: TextureInput { texture: pitchTexture }
        }
    }
    Part {
        name: "ground"
        visible: !geometry.isEmpty && (grounds.isLow || grounds.beginning)
        materials: LitMaterial {
            light: grounds.light
            vertex: "lawn.vert"
            fragment: "lawn.frag"
            property TextureInput pitch: TextureInput { texture: pitchTexture }
            property TextureInput blades: TextureInput { texture: bladesPicture }
            property real bladed: 1.15
        }
    }
    Ring { name: "body"; look: Flat {} }
    Part { name: "goals"; materials: Flat {} }
    Part { name: "town"; materials: Flat {} }
    Part {
        name: "land"
        depthBias: 1e5 // drawn after the stands, which hide most of it
        materials: LitMaterial {
            light: grounds.light
            vertex: "land.vert"
            fragment: "land.frag"
            cullMode: Material.NoCulling
            property vector3d air: grounds.air
            property TextureInput shade: TextureInput { texture: shadePicture }
        }
    }
    Sky { light: grounds.light; noise: noisePicture; visible: grounds.skyShown }
    Ring { name: "seats"; look: Surface { grain: TextureInput { texture: seatPicture } } }
    Ring { name: "walls"; look: Surface { repeats: Qt.vector2d(0.25, 0.25); grain: TextureInput { texture: wallPicture } } }
    Ring { name: "roof"; look: Surface { repeats: Qt.vector2d(0.5, 0.16); grain: TextureInput { texture: sheetPicture } } }
    Part {
        name: "cameraRoof"
        visible: grounds.cameraRoofShown && !geometry.isEmpty
        materials: Surface { repeats: Qt.vector2d(0.5, 0.16); grain: TextureInput { texture: sheetPicture } }
    }
    Part {
        name: "boards"
        materials: LitMaterial {
            light: grounds.light
            vertex: "boards.vert"
            fragment: "boards.frag"
            cullMode: Material.NoCulling
            readonly property real turns: grounds.time / 12 // by one board each; they slide in the last second
            readonly property real slid: Math.max(0, (turns % 1 - 11 / 12) * 12)
            property real shift: (Math.floor(turns) + slid * slid * (3 - 2 * slid)) / 8
            property real glow: grounds.light.night ? 0.96 : 0.88
            property vector3d air: grounds.air
            property TextureInput words: TextureInput { texture: wordsPicture }
            property TextureInput otherWords: TextureInput { texture: otherWordsPicture }
            property real turned: grounds.place.turned ? 1 : 0
            Behavior on turned { NumberAnimation { duration: 1000 } }
        }
    }

    component Crowd: LitMaterial {
        property vector4d mood
        property real crowdTime: grounds.time
        property vector3d air: grounds.air
        light: grounds.light
        vertex: "crowd.vert"
        fragment: "crowd.frag"
        cullMode: Material.NoCulling
    }
    Ring { name: "home"; look: Crowd { mood: grounds.homeMood; property TextureInput people: TextureInput { texture: homePicture } } }
    Ring { name: "away"; look: Crowd { mood: grounds.awayMood; property TextureInput people: TextureInput { texture: awayPicture } } }

    component Flags: Part {
        id: flags
        property vector4d mood
        materials: CustomMaterial {
            shadingMode: CustomMaterial.Unshaded
            vertexShader: grounds.light.shader("flag.vert")
            fragmentShader: grounds.light.shader("flat.frag")
            cullMode: Material.NoCulling
            property vector4d mood: flags.mood
            property real crowdTime: grounds.time
        }
    }
    Flags { name: "homeFlags"; mood: grounds.homeMood }
    Flags { name: "awayFlags"; mood: grounds.awayMood }

    // One net is modelled; the left one is turned about the centre spot.
    component Net: Model {
        id: net
        property real side: 1
        readonly property bool hit: grounds.ball.x * side > 0
        geometry: grounds.place.mesh("net")
        eulerRotation.y: side > 0 ? 0 : 180
        materials: CustomMaterial {
            shadingMode: CustomMaterial.Unshaded
            vertexShader: grounds.light.shader("net.vert")
            fragmentShader: grounds.light.shader("net.frag")
            cullMode: Material.NoCulling
            sourceBlend: CustomMaterial.One
            destinationBlend: CustomMaterial.OneMinusSrcAlpha
            property vector3d ball: Qt.vector3d(grounds.ball.x * net.side, grounds.ball.y, grounds.ball.z * net.side)
            property vector3d push: net.hit ? Qt.vector3d(grounds.push.x * net.side, grounds.push.y, grounds.push.z * net.side)
                                        : Qt.vector3d(0, 0, 0)
        }
    }
    Net {}
    Net { side: -1 }

    component Glow: CustomMaterial {
        property string vertex
        shadingMode: CustomMaterial.Unshaded
        vertexShader: grounds.light.shader(vertex)
        fragmentShader: grounds.light.shader("halo.frag")
        cullMode: Material.NoCulling
        depthDrawMode: Material.NeverDepthDraw
        sourceBlend: CustomMaterial.One
        destinationBlend: CustomMaterial.One
    }
    Part {
        name: "halos"
        visible: grounds.light.night || grounds.light.floodlights
        materials: Glow { vertex: "halo.vert"; property real cameraRoof: grounds.cameraRoofShown ? 1 : 0 }
    }
    Part {
        name: "telephones"
        materials: Glow {
            vertex: "phone.vert"
            property real crowdTime: grounds.time
            property real joy: Math.max(grounds.homeMood.x, grounds.awayMood.x) > 2.5 ? 1 : 0
        }
    }
}
