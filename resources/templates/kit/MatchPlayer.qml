import QtQuick
import theme

// A player of a match: "Shirt" and "Name", before the match his "Position", his "Rating" or "Performance", and
// "Marks": pictures of what he did, with a count where there is more than one.
Item {
    id: player
    property bool benched: false // on the bench the name stands beside the shirt
    width: benched ? 250 : 124
    height: benched ? 88 : 92 // the next may stand close by
    visible: here.shown

    Shirt {
        id: shirt
        anchors {
            horizontalCenter: player.benched ? undefined : parent.horizontalCenter
            verticalCenter: player.benched ? parent.verticalCenter : undefined
        }
        width: player.benched ? 72 : 64
        height: width
        path: "Shirt"
    }
    Rectangle {
        anchors { right: shirt.left; rightMargin: -14; top: shirt.top; topMargin: -4 }
        width: position.implicitWidth + 12
        height: 34
        radius: 9
        visible: position.text
        color: Theme.background
        Label { id: position; anchors.centerIn: parent; path: "Position"; kind: "caption" }
    }
    Loader {
        anchors { left: shirt.right; leftMargin: -22; top: shirt.top; topMargin: -6 }
        active: here.at("Rating").shown && !player.benched
        sourceComponent: Rating { width: 48; height: 48; path: "Rating" }
    }
    Rectangle {
        anchors {
            left: player.benched ? undefined : shirt.right; leftMargin: -20
            right: player.benched ? parent.right : undefined; top: shirt.top
            topMargin: player.benched ? 17 : -4
        }
        width: 42
        height: 38
        radius: 9
        visible: performance.text
        color: Theme.background
        Label { id: performance; anchors.fill: parent; horizontalAlignment: Text.AlignHCenter; path: "Performance"; kind: "caption" }
    }
    Grid { // beside his shirt two lie one above the other: the next player is near
        rows: player.benched ? 1 : 2
        columns: Math.max(1, Math.ceil(marks.count / rows))
        flow: Grid.TopToBottom
        layoutDirection: player.benched ? Qt.LeftToRight : Qt.RightToLeft
        anchors {
            right: player.benched ? undefined : shirt.left; rightMargin: -8
            left: player.benched ? name.left : undefined; top: player.benched ? name.bottom : shirt.top
            topMargin: player.benched ? -4 : 0
        }
        spacing: 4
        Repeater {
            id: marks
            model: here.at("Marks").rows
            Picture {
                width: 30
                height: 30
                name: here.picture
                Rectangle {
                    anchors { right: parent.right; rightMargin: -4; bottom: parent.bottom; bottomMargin: -8 }
                    width: 24
                    height: 24
                    radius: 12
                    visible: here.text
                    color: Theme.background
                    Label { anchors.centerIn: parent; text: here.text; kind: "caption"; font.pixelSize: 20; minimumPixelSize: 20 }
                }
            }
        }
    }
    Rectangle {
        anchors { fill: name; leftMargin: -4; rightMargin: -4 }
        visible: !player.benched
        radius: 8
        color: "#a60a101b"
    }
    Label {
        id: name
        // The next row is near: a long name gets smaller before it takes more room than the shirt.
        readonly property real smallest: implicitWidth * minimumPixelSize / look.size + 4 // small letters stand wider
        readonly property real room: Math.min(Math.max(player.width - 6, smallest), player.width + 20)
        x: player.benched ? 84 : (parent.width - width) / 2
        y: player.benched ? (parent.height - height) / 2 : 60
        width: player.benched ? parent.width - x - (performance.text ? 46 : 0) : Math.min(implicitWidth, room)
        height: player.benched ? 34 : 32
        path: "Name"
        kind: "caption"
        minimumPixelSize: 20
        tone: "white"
    }
    Tap {}
}
