import QtQuick
import QtQuick3D
import scene

// A lawn with people on show: see src/shell/gallery.
Window {
    width: 1920
    height: 1080
    visible: true
    color: "black"

    View3D {
        anchors.fill: parent
        renderMode: smooth ? View3D.Offscreen : View3D.Underlay
        environment: SceneEnvironment {
            backgroundMode: SceneEnvironment.Color
            clearColor: Qt.rgba(0.36, 0.44, 0.54, 1)
            tonemapMode: SceneEnvironment.TonemapModeNone
            antialiasingMode: smooth ? SceneEnvironment.MSAA : SceneEnvironment.NoAA
            antialiasingQuality: SceneEnvironment.High
        }
        PerspectiveCamera {
            id: camera
            position: studio.from
            fieldOfView: studio.fieldOfView
            clipNear: 0.3
            clipFar: 400
            readonly property vector3d target: studio.to
            onTargetChanged: lookAt(target)
            onPositionChanged: lookAt(target)
            Component.onCompleted: lookAt(target)
        }
        Texture { id: lawn; textureData: lawnData; generateMipmaps: true; mipFilter: Texture.Linear }
        Model {
            source: "#Rectangle"
            eulerRotation.x: -90
            scale: Qt.vector3d(1.24, 0.86, 1)
            materials: CustomMaterial {
                shadingMode: CustomMaterial.Unshaded
                vertexShader: sceneLight.shader("picture.vert")
                fragmentShader: sceneLight.shader("picture.frag")
                property TextureInput picture: TextureInput { texture: lawn }
            }
        }
        Figures { figures: studio.figures; light: sceneLight; grass: lawn; grassArea: Qt.vector2d(124, 86) }
        Repeater3D {
            model: studio.balls
            delegate: Model {
                source: "#Sphere"
                position: modelData
                scale: Qt.vector3d(0.0022, 0.0022, 0.0022)
                materials: DefaultMaterial { lighting: DefaultMaterial.NoLighting; diffuseColor: "#e8e8e6" }
            }
        }
    }
}
