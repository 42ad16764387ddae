import QtQuick
import QtQuick3D
import theme
import scene3d

// One stadium, which turns to a piece or under the finger. `path` is an element that matchview/StadiumView.h fills.
SceneView {
    id: view
    transform: Scale { origin.x: view.width / 2; xScale: Theme.side }
    property string path
    opacity: stadium.grounds.stands ? 1 : 0
    asleep: stadium.still

    picture: StadiumPicture {
        id: stadium
        look: here.at(view.path).data
    }
    Grounds { place: stadium.grounds; time: stadium.time }

    MouseArea {
        property real from
        property real way: 0
        anchors.fill: parent
        preventStealing: true
        enabled: here.at(view.path).options.length > 0
        onPressed: (mouse) => { from = mouse.x; way = 0 }
        onPositionChanged: (mouse) => { stadium.turn((from - mouse.x) * 0.16); way += Math.abs(mouse.x - from); from = mouse.x }
        onReleased: (mouse) => {
            const piece = way < 10 ? stadium.pieceAt(mouse.x / width, mouse.y / height) : -1
            if (piece !== here.at(view.path).chosen) here.at(view.path).choose(piece)
        }
    }
}
