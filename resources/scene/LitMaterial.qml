import QtQuick
import QtQuick3D

// A material that lights itself by shaders/light.glsl. `light` is the SceneLight of the scene.
CustomMaterial {
    property var light
    property string vertex
    property string fragment

    property vector3d sunDirection: light.sunDirection // towards the sun
    property vector3d sunLight: light.sunLight
    property vector3d fillDirection: light.fillDirection
    property vector3d fillLight: light.fillLight
    property vector3d skyLight: light.skyLight
    property vector3d groundLight: light.groundLight
    property vector3d rimLight: light.rimLight
    property vector4d hazeLight: light.hazeLight // its density in w

    shadingMode: CustomMaterial.Unshaded
    vertexShader: light.shader(vertex)
    fragmentShader: light.shader(fragment)
}
