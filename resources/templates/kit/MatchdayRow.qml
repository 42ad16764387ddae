import QtQuick
import theme

// A row of a match day: the heading of a competition ("Competition" with its "Image"), or one of its matches.
// Clubs, score and heading can be tapped.
Item {
    id: row
    readonly property bool heads: here.at("Competition").shown
    property alias place: match.place
    property alias tall: match.tall
    property alias noted: match.noted
    property alias roomy: match.roomy
    readonly property int margin: ListView.view ? 20 : 0 // for the list's mark
    width: ListView.view ? ListView.view.width : parent ? parent.width : 0
    height: heads ? 84 : match.height

    component Part: Item {
        property alias path: tap.path
        height: match.height
        Tap { id: tap }
    }

    Item {
        anchors { fill: parent; rightMargin: row.margin }
        visible: row.heads
        Picture {
            id: sign
            anchors { left: parent.left; leftMargin: 16; verticalCenter: parent.verticalCenter }
            width: source != "" ? 56 : 0
            height: 56
            path: "Competition/Image"
        }
        Label {
            anchors { left: sign.right; leftMargin: sign.width ? 18 : 0; right: parent.right }
            height: parent.height
            path: "Competition"
            kind: "heading"
        }
        Tap {}
    }
    FixtureRow {
        id: match
        visible: !row.heads
        width: row.width - row.margin
        Part { width: parent.width / 2 - 100; path: "Home" }
        Part { anchors.horizontalCenter: parent.horizontalCenter; width: 200; path: "Score" }
        Part { anchors.right: parent.right; width: parent.width / 2 - 100; path: "Away" }
    }
}
