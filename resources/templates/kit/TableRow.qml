import QtQuick
import theme

// A club in a table: "Position" (its colour marks the place: champions, relegation), "Logo", "Club", the given
// figures and "Points". A table that ranks by something else goes without position or points.
ListRow {
    id: row
    property var numbers: ["Played", "Won", "Drawn", "Lost", "For", "Against", "Difference"]
    property int column: 84
    property string points: "Points"
    property bool ranked: true
    readonly property var position: ranked ? here.at("Position") : null
    height: 80
    Rectangle {
        anchors { left: parent.left; leftMargin: 16; verticalCenter: parent.verticalCenter }
        width: 60
        height: 52
        radius: 8
        visible: row.ranked
        color: row.position?.colour ?? "transparent"
        Label {
            anchors.fill: parent
            horizontalAlignment: Text.AlignHCenter
            kind: "number"
            text: row.position?.text ?? ""
            tone: row.position?.colour ? Theme.on(row.position.colour) : Theme.muted
        }
    }
    Crest {
        id: logo
        anchors { left: parent.left; leftMargin: row.ranked ? 96 : 16; verticalCenter: parent.verticalCenter }
        width: 56; height: 56; path: "Logo"
    }
    Name { // long names need a condensed font
        anchors { left: logo.right; leftMargin: 20; right: figures.left; rightMargin: 16 } height: parent.height
        path: "Club"; kind: row.width < 1000 ? "number" : "strong"; size: row.width < 1000 ? 34 : look.size
    }
    Numbers { id: figures; anchors.right: points.left; height: parent.height; paths: row.numbers; column: row.column; tone: Theme.muted }
    Label {
        id: points
        anchors { right: parent.right; rightMargin: 16 }
        width: row.points ? 90 : 0
        height: parent.height
        horizontalAlignment: Text.AlignHCenter
        path: row.points
        kind: "number"
        font.weight: Font.Bold
    }
}
