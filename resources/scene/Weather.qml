import QtQuick
import QtQuick3D

// Rain or snow in a box that goes before the camera.
Model {
    id: weather
    property var place // the Grounds
    readonly property var light: place.light
    property int kind: 0 // 0 none, 1 light rain, 2 heavy rain, 3 light snow, 4 heavy snow
    property real time: 0
    property vector3d at
    property vector3d angles // of the camera, degrees
    property real fieldOfView: 20

    visible: kind > 0
    geometry: place.mesh("drops")
    position: at
    materials: CustomMaterial {
        shadingMode: CustomMaterial.Unshaded
        vertexShader: weather.light.shader("weather.vert")
        fragmentShader: weather.light.shader("weather.frag")
        cullMode: Material.NoCulling
        depthDrawMode: Material.NeverDepthDraw
        sourceBlend: CustomMaterial.One
        destinationBlend: CustomMaterial.OneMinusSrcAlpha
        property real time: weather.time
        property vector3d eye: weather.at
        property vector3d ahead: {
            const pitch = weather.angles.x * Math.PI / 180, yaw = weather.angles.y * Math.PI / 180
            return Qt.vector3d(-Math.sin(yaw) * Math.cos(pitch), Math.sin(pitch), -Math.cos(yaw) * Math.cos(pitch)).times(14)
        }
        property real lens: Math.min(1, weather.fieldOfView / 20) // a long one would make beams of near drops
        property real snow: weather.kind > 2 ? 1 : 0
        property real share: weather.kind % 2 ? 0.4 : 1
    }
}
