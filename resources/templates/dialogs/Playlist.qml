import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1100
    panelHeight: Math.min(900, 168 + songs.count * (Theme.touch + songs.spacing))
    List {
        id: songs
        anchors.fill: parent
        path: "Songs"
        delegate: ListRow {
            enabled: here.enabled // the band has a page
            Picture {
                id: note; x: 24; anchors.verticalCenter: parent.verticalCenter; width: 44; height: 44
                name: "icons/music"; tint: Theme.accent
            }
            Label {
                anchors { left: note.right; leftMargin: 24; right: band.left; rightMargin: 16 }
                height: parent.height; path: "TrackName"; kind: "strong"
            }
            Label { id: band; anchors { right: parent.right; rightMargin: 24 } height: parent.height; path: "BandName"; tone: Theme.muted }
        }
    }
}
