import QtQuick
import kit
import scene
import theme

// The club's grounds behind the pages of a facility: drawn once, and from then on a picture.
FullWidth {
    id: behind
    readonly property string wanted: stage.at("TopBar/Grounds").data.seen ?? ""
    property string drawn
    property var pictures: [] // the last one; a list keeps it, a property alone would lose it
    function draw() { drawing.active = visible && wanted !== drawn }
    onWantedChanged: draw()
    onVisibleChanged: draw()
    Component.onCompleted: draw()

    SceneLoader {
        id: drawing
        anchors.fill: parent
        active: false
        sourceComponent: ClubMap { enabled: false }
    }
    Timer { // once it stands, and its shaders are there
        running: drawing.item?.opacity === 1
        interval: 200
        onTriggered: {
            const place = behind.wanted
            drawing.item.grabToImage(picture => {
                behind.pictures = [picture]
                behind.drawn = place
                behind.draw()
            })
        }
    }
    Image { anchors.fill: parent; source: behind.pictures[0]?.url ?? ""; fillMode: Image.PreserveAspectCrop }
    Rectangle { anchors.fill: parent; color: Theme.faded(Theme.background, 0.76) }
}
