import QtQuick
import theme

// A player in a ranking: "Photo", "Name", "Flag", "Logo" and "Club", his "Apps", a "Rate" and the "Figure" that counts.
ListRow {
    height: 88
    Picture { id: photo; x: 14; anchors.bottom: parent.bottom; width: 80; height: 80; path: "Photo" }
    Label {
        anchors { left: photo.right; leftMargin: 18; right: apps.left; top: parent.top; topMargin: 6 }
        height: 44; path: "Name"; kind: "strong"
    }
    Row {
        anchors { left: photo.right; leftMargin: 18; right: apps.left; bottom: parent.bottom; bottomMargin: 6 }
        height: 34
        spacing: 10
        Flag { id: flag; anchors.verticalCenter: parent.verticalCenter; width: 38; height: 28; path: "Flag" }
        Crest { id: crest; width: 34; height: 34; path: "Logo" }
        Label {
            width: parent.width - flag.width - crest.width - 20; height: parent.height; path: "Club"
            kind: "caption"; tone: Theme.muted; minimumPixelSize: 18
        }
    }
    Label {
        id: apps; anchors.right: rate.left; width: 90; height: parent.height
        horizontalAlignment: Text.AlignHCenter; path: "Apps"; kind: "number"; tone: Theme.muted
    }
    Label {
        id: rate; anchors.right: figure.left; width: text ? 150 : 0; height: parent.height
        horizontalAlignment: Text.AlignHCenter; path: "Rate"; kind: "number"; tone: Theme.muted
    }
    Label {
        id: figure; anchors { right: parent.right; rightMargin: 14 } width: 96; height: parent.height
        horizontalAlignment: Text.AlignHCenter; path: "Figure"; kind: "heading"
    }
}
