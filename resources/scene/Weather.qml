import QtQuick
import QtQuick3D

// Rain or snow in a box that goes before the camera, where this stands.
Model {
    id: weather
    property var place // the Grounds
    readonly property var light: place.light
    property int kind: 1 // 1 light rain, 2 heavy rain, 3 light snow, 4 heavy snow
    property real time: 0
    property real fieldOfView: 20 // of the camera

    geometry: place.mesh("drops")
    materials: CustomMaterial {
        shadingMode: CustomMaterial.Unshaded
        vertexShader: weather.light.shader("weather.vert")
        fragmentShader: weather.light.shader("weather.frag")
        cullMode: Material.NoCulling
        depthDrawMode: Material.NeverDepthDraw
        sourceBlend: CustomMaterial.One
        destinationBlend: CustomMaterial.OneMinusSrcAlpha
        property real time: weather.time
        property real lens: Math.min(1, weather.fieldOfView / 20) // a long one would make beams of near drops
        property real snow: weather.kind > 2 ? 1 : 0
        property real share: weather.kind % 2 ? 0.4 : 1
    }
}
