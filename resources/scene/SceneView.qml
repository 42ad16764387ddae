import QtQuick
import QtQuick3D

// The window into a scene: its camera, and what it asks of the picture before each frame.
View3D {
    id: view
    property var picture // a ScenePicture
    property real zoom: 1
    property real closest: 0.7 // metres to what is drawn: the more, the better far layers keep apart
    property bool asleep: false // nothing will move until somebody wakes it: nothing is drawn

    environment: SceneEnvironment {
        backgroundMode: SceneEnvironment.Color
        readonly property vector3d horizon: view.picture.grounds.light.horizon
        clearColor: Qt.rgba(horizon.x, horizon.y, horizon.z, 1)
        tonemapMode: SceneEnvironment.TonemapModeNone // the shaders have their own curve
        antialiasingMode: view.picture.fast ? SceneEnvironment.MSAA
                          : view.picture.still ? SceneEnvironment.ProgressiveAA : SceneEnvironment.NoAA
        antialiasingQuality: SceneEnvironment.High
    }
    camera: filming
    PerspectiveCamera {
        id: filming
        position: view.picture.cameraPosition
        eulerRotation: view.picture.cameraAngles
        fieldOfView: view.picture.fieldOfView / view.zoom
        clipNear: view.closest
        clipFar: 2600
        frustumCullingEnabled: !view.picture.beginning
    }
    Binding { target: view.picture; property: "size"; value: Qt.size(view.width, view.height) }
    FrameAnimation {
        running: view.visible && !view.asleep
        onTriggered: view.picture.follow(frameTime)
    }
}
