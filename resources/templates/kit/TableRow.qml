import QtQuick
import theme

// A club in a table: "Position" (its colour marks the place: champions, relegation), "Logo", "Club", the given
// figures and "Points".
ListRow {
    id: row
    property var numbers: ["Played", "Won", "Drawn", "Lost", "For", "Against", "Difference"]
    property int column: 84
    readonly property var position: here.at("Position")
    height: 80
    Rectangle {
        anchors { left: parent.left; leftMargin: 16; verticalCenter: parent.verticalCenter }
        width: 60
        height: 52
        radius: 8
        color: row.position.colour ?? "transparent"
        Label {
            anchors.fill: parent
            horizontalAlignment: Text.AlignHCenter
            kind: "number"
            text: row.position.text
            tone: row.position.colour ? Theme.on(row.position.colour) : Theme.muted
        }
    }
    Crest { anchors { left: parent.left; leftMargin: 96; verticalCenter: parent.verticalCenter } width: 56; height: 56; path: "Logo" }
    Label { anchors { left: parent.left; leftMargin: 172; right: figures.left; rightMargin: 16 } height: parent.height; path: "Club"; kind: "strong" }
    Numbers { id: figures; anchors.right: points.left; height: parent.height; paths: row.numbers; column: row.column; tone: Theme.muted }
    Label {
        id: points
        anchors { right: parent.right; rightMargin: 16 }
        width: 90
        height: parent.height
        horizontalAlignment: Text.AlignHCenter
        path: "Points"
        kind: "number"
        font.weight: Font.Bold
    }
}
