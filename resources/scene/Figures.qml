import QtQuick
import QtQuick3D
import pitch
import scene

// Everybody in the match. `figures` is the shell's Figures, `light` the SceneLight, `grass` the pitch's baked texture,
// which shadows darken; it covers `grassArea` (its middle is the centre spot).
Node {
    id: root
    property var figures
    property var light
    property Texture grass
    property Texture blades // null where nobody sees them
    property bool beginning: false // every model is drawn once
    property vector2d grassArea: Qt.vector2d(130, 104)

    Texture {
        id: peopleTexture
        sourceItem: FigureTexture { figures: root.figures }
        minFilter: Texture.Nearest
        magFilter: Texture.Nearest
        mipFilter: Texture.None
    }
    Texture { id: printsTexture; textureData: root.figures.prints; generateMipmaps: true; mipFilter: Texture.Linear }

    component Clothes: LitMaterial {
        light: root.light
        vertex: "figurebody.vert"
        property TextureInput people: TextureInput { texture: peopleTexture }
        property TextureInput prints: TextureInput { texture: printsTexture }
    }
    readonly property var materials: ({
        head: head, skin: skin, shirt: shirt, cloth: cloth, boots: boots, hair: hair, far: far, shadow: shadow
    })
    Clothes { id: head; vertex: "figurehead.vert"; fragment: "figurehead.frag" }
    Clothes { id: skin; fragment: "figureskin.frag" }
    Clothes { id: shirt; fragment: "figureshirt.frag" }
    Clothes { id: cloth; fragment: "figurecloth.frag" }
    Clothes { id: boots; fragment: "figureboots.frag" }
    Clothes { id: hair; fragment: "figurehair.frag" }
    Clothes { id: far; vertex: "figurefar.vert"; fragment: "figurefar.frag" }
    Clothes {
        id: shadow
        vertex: "figureshadow.vert"
        fragment: "figureshadow.frag"
        cullMode: Material.NoCulling
        property TextureInput grass: TextureInput { texture: root.grass }
        property vector2d grassArea: root.grassArea
        property TextureInput blades: TextureInput { texture: root.blades }
        property real bladed: root.blades ? 1.15 : 0
        property real floodlit: root.light.night ? 1 : 0
    }

    Model { // without it people float over the grass
        source: "#Rectangle"
        instancing: root.figures.contacts
        materials: CustomMaterial {
            shadingMode: CustomMaterial.Unshaded
            vertexShader: root.light.shader("contact.vert")
            fragmentShader: root.light.shader("contact.frag")
            cullMode: Material.NoCulling
            depthDrawMode: Material.NeverDepthDraw
            sourceBlend: CustomMaterial.One
            destinationBlend: CustomMaterial.OneMinusSrcAlpha
            property real strength: root.light.shadows ? 0.75 : 1
            property TextureInput people: TextureInput { texture: peopleTexture }
        }
    }
    Repeater3D {
        model: root.figures.models
        delegate: Model {
            required property var modelData
            visible: modelData.shown || root.beginning
            geometry: modelData.geometry
            instancing: modelData.rows
            materials: root.materials[modelData.material]
        }
    }
}
