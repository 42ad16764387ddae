import QtQuick
import kit
import theme

Item {
    anchors { fill: parent; margins: Theme.margin }

    Panel {
        anchors { left: parent.left; right: filters.left; rightMargin: Theme.gap }
        height: parent.height
        heading: "scout-reports"
        List {
            anchors { fill: parent; leftMargin: -12; rightMargin: -20; bottomMargin: -Theme.padding }
            path: "Rows"
            delegate: ListRow {
                id: row
                height: 124
                Chip { id: position; x: 16; y: 18; width: 104; path: "Position" }
                Flag { x: 140; y: 22; width: 54; height: 40; path: "Flag" }
                Label { x: 210; y: 14; width: row.width - 950; height: 54; path: "Name"; kind: "strong" }
                Label {
                    x: 16
                    y: 64
                    width: row.width - 840
                    height: 54
                    path: "Chemistry"
                    kind: "caption"
                    tone: Theme.muted
                    font.pixelSize: 26
                    fontSizeMode: Text.Fit
                    minimumPixelSize: 17 // Arabic lines are high
                    wrapMode: Text.WordWrap
                    maximumLineCount: 2
                    lineHeight: 0.85
                }
                Column {
                    anchors { right: rating.left; rightMargin: 24; verticalCenter: parent.verticalCenter }
                    width: 345
                    Row {
                        anchors.right: parent.right
                        spacing: 18
                        Label { height: 46; path: "Age"; kind: "number"; tone: Theme.muted }
                        Label { height: 46; path: "Value"; kind: "number" }
                    }
                    Label {
                        width: parent.width
                        height: 36
                        path: "Club"
                        kind: "caption"
                        tone: Theme.muted
                        horizontalAlignment: Theme.end
                        minimumPixelSize: 17
                    }
                }
                Rating {
                    id: rating
                    anchors { right: future.left; rightMargin: 18; verticalCenter: parent.verticalCenter }
                    width: 76
                    height: 76
                    path: "Rating"
                }
                Row {
                    id: future
                    anchors { right: end.left; rightMargin: 12; verticalCenter: parent.verticalCenter }
                    width: 192
                    spacing: 6
                    Picture {
                        anchors.verticalCenter: parent.verticalCenter
                        visible: here.at("Future").shown
                        width: 44
                        height: 44
                        path: "Future/Development"
                    }
                    Rating { width: 66; height: 66; path: "Future/Lower" }
                    Rating { width: 66; height: 66; path: "Future/Higher" }
                }
                Column {
                    id: end
                    anchors { right: parent.right; rightMargin: 8; verticalCenter: parent.verticalCenter }
                    width: 124
                    Label {
                        width: parent.width
                        path: "Date"
                        kind: "caption"
                        tone: Theme.muted
                        horizontalAlignment: Text.AlignHCenter
                        minimumPixelSize: 20
                    }
                    Button {
                        anchors.horizontalCenter: parent.horizontalCenter
                        width: 80
                        height: 72
                        path: "Delete"
                        icon: "icons/delete"
                        weight: "quiet"
                    }
                }
            }
        }
        Empty { path: "None"; icon: "icons/scouting" }
    }
    Panel {
        id: filters
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom }
        width: 440
        heading: "filter"
        Column {
            width: parent.width
            spacing: 6
            Repeater {
                model: here.at("Filters").rows
                DropDown {
                    width: filters.width - 2 * Theme.padding; height: 90; path: "List"; titlePath: "Title"
                    visible: here.shown
                }
            }
        }
    }
}
