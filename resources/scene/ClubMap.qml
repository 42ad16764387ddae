import QtQuick
import QtQuick3D
import theme
import scene3d

// The club's grounds from above, as matchview/Facilities3D.h moves through them. Where nobody can touch them, they are only
// drawn until they stand, and when another place is looked at.
SceneView {
    id: view
    transform: Scale { origin.x: view.width / 2; xScale: Theme.side }
    opacity: map.grounds.stands ? 1 : 0
    picture: MapPicture { id: map }
    closest: 5

    readonly property var seen: [stage.at("TopBar/Grounds").value, width, height]
    onSeenChanged: asleep = false
    onEnabledChanged: asleep = false // its page was leaving, and is called back
    Timer { running: !view.enabled && view.opacity === 1 && !view.asleep; interval: 200; onTriggered: view.asleep = true }

    Grounds { id: grounds; place: map.grounds; time: map.time }
    Repeater3D {
        model: 12 // one for each kind: a mesh that leaves the scene isn't drawn again
        Model {
            readonly property var car: map.cars.find(each => each.kind === index) ?? { position: Qt.vector3d(0, -50, 0), yaw: 0 }
            geometry: map.grounds.mesh("car" + index)
            position: car.position
            eulerRotation.y: car.yaw
            materials: LitMaterial { light: map.grounds.light; vertex: "flat.vert"; fragment: "flat.frag" }
        }
    }

    MouseArea {
        anchors.fill: parent
        preventStealing: true
        // Who takes hold of a name turns the map, too
        onPressed: (mouse) => map.press(mouse.x, mouse.y, view.childAt(mouse.x, mouse.y)?.modelData?.type ?? 0)
        onPositionChanged: (mouse) => map.move(mouse.x, mouse.y)
        onReleased: map.release()
        onCanceled: map.release()
    }

    Repeater {
        model: map.labels
        Rectangle {
            id: label
            required property var modelData
            readonly property vector3d at: {
                map.cameraPosition; map.cameraAngles // it moves with the camera
                return view.mapFrom3DScene(modelData.place)
            }
            visible: map.labelsShown && at.z > 0
            x: Math.max(16, Math.min(view.width - width - 16, at.x - width / 2))
            y: at.y - height
            width: Math.max(name.implicitWidth, stars.width, works.visible ? works.implicitWidth : 0) + 44
            height: works.visible ? 114 : 84
            radius: 12
            color: Qt.rgba(0.06, 0.08, 0.13, 0.82)
            border { width: 2; color: Qt.rgba(1, 1, 1, 0.14) }
            Text {
                id: name
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 10 }
                height: 30 // also of letters that reach higher and lower
                verticalAlignment: Text.AlignVCenter
                text: label.modelData.name
                textFormat: Text.PlainText
                color: "white"
                font { pixelSize: 25; weight: Font.Bold; letterSpacing: 1; capitalization: Theme.capitals }
            }
            Text {
                id: works
                visible: text !== ""
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 8 }
                height: 28
                verticalAlignment: Text.AlignVCenter
                text: label.modelData.works
                textFormat: Text.PlainText
                color: Theme.fair
                font { pixelSize: 22; weight: Font.DemiBold }
            }
            Text {
                visible: label.modelData.stars < 0
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 42 }
                text: label.modelData.capacity
                textFormat: Text.PlainText
                color: Theme.gold
                font { pixelSize: 25; weight: Font.DemiBold }
            }
            Row {
                id: stars
                visible: label.modelData.stars >= 0
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 56 }
                layoutDirection: Theme.mirrored ? Qt.RightToLeft : Qt.LeftToRight
                spacing: 4
                Repeater {
                    model: 10
                    Rectangle {
                        width: 14
                        height: 14
                        radius: 7
                        color: index < label.modelData.stars ? Theme.gold : Qt.rgba(1, 1, 1, 0.18)
                    }
                }
            }
        }
    }
}
