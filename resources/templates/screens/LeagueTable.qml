import QtQuick
import kit
import theme

Item {
    id: page
    readonly property var season: ["Played", "Won", "Drawn", "Lost", "For", "Against", "Difference"]
    readonly property var seasonKeys: ["p", "w", "d", "l", "gf", "ga", "gd"]
    readonly property var record: ["Won", "Drawn", "Lost", "For", "Against"]
    readonly property var recordKeys: ["w", "d", "l", "gf", "ga"]
    readonly property var homeAndAway: [...record.map(one => "Home/" + one), ...record.map(one => "Away/" + one), ...season]

    Filters {
        id: filters
        paths: ["Country", "Competition"]
        Tabs { width: 880; path: "View" }
    }

    component Table: Item {
        id: table
        property string path
        property alias delegate: rows.delegate
        property alias keys: head.keys
        property alias column: head.column
        property alias points: head.points
        property int headings: 0 // height of what stands above the columns
        anchors { fill: parent; leftMargin: -12; rightMargin: -20 }
        visible: here.at(path).shown
        TableHead { id: head; y: table.headings; width: parent.width; implicitHeight: 48 }
        List {
            id: rows
            anchors { fill: parent; topMargin: table.headings + 48 }
            bottomMargin: (height + spacing) % (76 + spacing) // at its end, too, the first row in sight is whole
            path: table.path
        }
    }

    Panel {
        anchors { fill: parent; margins: Theme.margin; topMargin: 152; bottomMargin: Theme.gap }
        path: "Content"

        Table {
            path: "Content/Normal"
            keys: page.seasonKeys
            column: 130
            points: "pts"
            delegate: TableRow { height: 76; column: 130; numbers: page.season }
        }
        Table {
            id: wide
            path: "Content/HomeAway"
            headings: 40
            keys: [...page.recordKeys, ...page.recordKeys, ...page.seasonKeys]
            column: 64
            points: "pts"
            delegate: TableRow { height: 76; column: 64; numbers: page.homeAndAway }

            Repeater { // a line and a heading for each part of the season
                model: [
                    { key: "home-record", columns: 5, after: 12 }, { key: "away-record", columns: 5, after: 7 },
                    { key: "overall", columns: 7, after: 0 }
                ]
                Item {
                    required property var modelData
                    anchors { right: parent.right; rightMargin: 126 + modelData.after * 64 }
                    width: modelData.columns * 64
                    height: parent.height
                    Rectangle { x: -1; width: 2; height: parent.height; color: Theme.line }
                    Label {
                        width: parent.width + (modelData.after ? 0 : 90); height: 44
                        horizontalAlignment: Text.AlignHCenter; key: modelData.key; kind: "strong"
                    }
                }
            }
        }
        Table {
            path: "Content/Form"
            keys: ["league-form", "points-from-last-games"]
            column: 400
            delegate: TableRow {
                height: 76
                column: 400
                points: ""
                numbers: ["", "Points"]
                Item {
                    anchors { right: parent.right; rightMargin: 416 }
                    width: 400
                    height: parent.height
                    FormMarks { anchors.centerIn: parent; path: "Form"; size: 46 }
                }
            }
        }
        Table {
            path: "Content/Attendance"
            keys: ["attendance-total", "attendance-average", "facilities-capacity"]
            column: 260
            delegate: TableRow { height: 76; column: 260; ranked: false; points: ""; numbers: ["Total", "Average", "Capacity"] }
        }
    }
    Empty { path: "Nothing"; icon: "icons/league" }
}
