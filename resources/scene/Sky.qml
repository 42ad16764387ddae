import QtQuick
import QtQuick3D

// A dome round the camera. Its parent is the scene's root.
Model {
    id: sky
    property var light
    property Texture noise

    source: "#Sphere"
    depthBias: 1e6 // drawn last, so only where nothing else is
    scale: Qt.vector3d(40, 40, 40) // of a sphere 100 wide: far enough for every view
    materials: CustomMaterial {
        shadingMode: CustomMaterial.Unshaded
        vertexShader: sky.light.shader("sky.vert")
        fragmentShader: sky.light.shader("sky.frag")
        cullMode: Material.NoCulling
        property TextureInput shreds: TextureInput { texture: sky.noise }
        property vector3d horizon: sky.light.horizon
        property vector3d zenith: sky.light.zenith
        property vector3d sunDirection: sky.light.sunDirection
        property vector4d clouds: sky.light.night ? Qt.vector4d(0.10, 0.12, 0.18, 0.6)
                                  : sky.light.shadows ? Qt.vector4d(0.98, 0.97 - 0.28 * golden, 0.95 - 0.65 * golden, 0.85)
                                  : Qt.vector4d(0.70, 0.74, 0.79, 0.7)
        readonly property real golden: Math.max(0, sky.light.horizon.x - sky.light.horizon.z) // towards sunset
        property real sunny: sky.light.shadows ? 1 : 0
    }
}
