import QtQuick
import QtQuick3D
import theme
import scene3d

// The match that is being played, as the host of the match tells it to matchview/MatchScene.h.
SceneView {
    id: view
    transform: Scale { origin.x: view.width / 2; xScale: Theme.side }
    property bool over: false // nothing is shown any more
    property bool paused: false // everybody stands, and soon the camera, too
    property bool covered: false // by the statistics

    picture: MatchPicture { id: match }
    readonly property bool rests: paused && !over && !match.beginning
    readonly property var seen: [rests, width, height]
    onSeenChanged: asleep = false
    readonly property var sight: [visible, covered]
    onSightChanged: if (visible && !match.beginning) { // the play has gone on: its first picture would be an old one
        match.follow(0)
        people.picture.follow()
    }
    Timer { running: view.rests && !view.asleep; interval: 1000; onTriggered: view.asleep = true }
    // Without a graphics card it saves a third of a frame's time to draw straight into the window, but Qt crashes when
    // a scene goes that does so.
    renderMode: match.fast || over ? View3D.Offscreen : View3D.Inline

    Node {
        visible: !view.over
        Grounds {
            id: grounds
            place: match.grounds
            time: match.time
            homeMood: match.homeMood
            awayMood: match.awayMood
            cameraRoofShown: match.cameraRoofShown
            skyShown: match.skyInSight
            beginning: match.beginning
            isLow: match.cameraPosition.y < 6
            ball: match.netPlace
            push: match.netPush
        }
        People {
            id: people
            light: match.grounds.light
            grass: grounds.pitch
            blades: grounds.blades
            time: match.time
            beginning: match.beginning
            asleep: view.asleep || !view.visible
            snows: match.weather > 2
        }
        Loader3D {
            active: match.weather > 0
            sourceComponent: Weather {
                place: match.grounds
                kind: match.weather
                time: match.weatherTime
                position: match.cameraPosition
                fieldOfView: match.fieldOfView
            }
        }
        Model { // where a set piece is aimed
            readonly property real size: match.aimUpright ? 0.012 : 0.035
            source: "#Rectangle"
            visible: match.aiming || match.beginning
            depthBias: -1e5 // drawn last, over everybody
            position: match.aimedAt.plus(Qt.vector3d(0, match.aimUpright ? 0 : 0.03, 0))
            eulerRotation: match.aimUpright ? Qt.vector3d(0, 90, 0) : Qt.vector3d(-90, 0, 0)
            scale: Qt.vector3d(size, size, size)
            materials: CustomMaterial {
                shadingMode: CustomMaterial.Unshaded
                vertexShader: match.grounds.light.shader("aim.vert")
                fragmentShader: match.grounds.light.shader("aim.frag")
                cullMode: Material.NoCulling
                sourceBlend: CustomMaterial.One
                destinationBlend: CustomMaterial.OneMinusSrcAlpha
            }
        }
    }
    PeopleNames { anchors.fill: parent; visible: !match.aiming; picture: people.picture }
}
