import QtQuick
import kit
import theme

Panel {
    id: squad
    anchors { fill: parent; margins: Theme.margin }
    headingPath: here.at("Title").text ? "Title" : "" // of another club

    // A heading that sorts. Headings and rows share their widths.
    component Head: Item {
        id: head
        property string path
        readonly property var element: here.at(path)
        height: 64
        visible: element.shown
        Label {
            width: parent.width
            height: parent.height
            text: head.element.text
            kind: "caption"
            tone: head.element.selected ? Theme.text : Theme.muted
        }
        Picture {
            anchors { left: parent.left; bottom: parent.bottom; bottomMargin: -6 }
            width: 24
            height: 24
            visible: head.element.selected
            name: head.element.data.ascending ? "icons/up" : "icons/down"
            tint: Theme.accent
        }
        Tap { path: head.path }
    }
    component Cell: Label { height: parent.height; kind: "number" }

    // What every view begins with.
    component Who: Row {
        property real nameWidth
        height: parent.height
        spacing: 14
        Chip { anchors.verticalCenter: parent.verticalCenter; width: 112; path: "Position" }
        Cell { width: 60; path: "Number"; tone: Theme.muted; horizontalAlignment: Text.AlignHCenter }
        Flag { anchors.verticalCenter: parent.verticalCenter; width: 54; height: 40; path: "Flag" }
        Cell { width: parent.nameWidth; path: "Name"; kind: "strong" }
    }
    component WhoHeads: Row {
        property string path
        property real nameWidth
        spacing: 14
        Head { width: 112; path: parent.path + "/Pos" }
        Head { width: 60; path: parent.path + "/Number" }
        Head { width: 54; path: parent.path + "/Nat" }
        Head { width: parent.nameWidth; path: parent.path + "/Name" }
    }
    component View: Item {
        id: view
        property string path
        property alias heads: headRow.data
        property Component row
        anchors { fill: parent; topMargin: Theme.touch + Theme.gap; leftMargin: -8; rightMargin: -20; bottomMargin: -20 }
        visible: here.at(path).shown
        Row { id: headRow; x: 20; height: 64; spacing: 14 }
        List { anchors { fill: parent; topMargin: 68 } path: view.path + "/Rows"; delegate: view.row }
    }

    Row {
        id: bar
        width: parent.width
        spacing: Theme.gap
        Tabs { id: tabs; path: "Tabs"; width: 730 }
        Tabs { id: views; path: "Views"; width: 520 }
        Button { id: numbers; path: "Numbers"; width: 250 }
        Button { id: lineUp; path: "LineUp"; textPath: ""; icon: "icons/tactics"; width: Theme.touch } // they come first
        Label {
            readonly property real buttons: numbers.visible ? numbers.width + lineUp.width + 2 * bar.spacing : 0
            width: bar.width - tabs.width - views.width - buttons - 2 * bar.spacing
            height: Theme.touch; path: "Count"; kind: "caption"; tone: Theme.muted
            horizontalAlignment: Theme.end; wrapMode: Text.WordWrap; fontSizeMode: Text.Fit; minimumPixelSize: 18
        }
    }
    Label { anchors.centerIn: parent; path: "None"; tone: Theme.muted }

    readonly property real room: width - 2 * Theme.padding

    View {
        id: general
        path: "General"
        readonly property bool ours: here.at("General/Heads/Potential").shown
        readonly property real nameWidth: squad.room - (ours ? 1512 : 1348)
        heads: [
            WhoHeads { path: "General/Heads"; nameWidth: general.nameWidth },
            Head { width: 118; path: "General/Heads/Info" },
            Head { width: 62; path: "General/Heads/Age" },
            Head { width: 152; path: "General/Heads/Wage" },
            Head { width: 156; path: "General/Heads/Value" },
            Head { width: 172; path: "General/Heads/Condition" },
            Head { width: 78; path: "General/Heads/Morale" },
            Head { width: 150; path: "General/Heads/Potential" },
            Head { width: 112; path: "General/Heads/Rating" },
            Head { width: 90; path: "General/Heads/Chemistry" }
        ]
        row: ListRow {
            height: 86
            Row {
                x: 20
                height: parent.height
                spacing: 14
                Who { nameWidth: general.nameWidth }
                Item {
                    width: 118; height: parent.height
                    Chip { anchors.verticalCenter: parent.verticalCenter; width: Math.min(implicitWidth, 114); path: "Info" }
                }
                Cell { width: 62; path: "Age"; tone: Theme.muted }
                Cell { width: 152; path: "Wage" }
                Cell { width: 156; path: "Value" }
                Condition { width: 172; anchors.verticalCenter: parent.verticalCenter; path: "Condition" }
                Item {
                    width: 78; height: parent.height
                    Donut { width: 60; height: 60; anchors.verticalCenter: parent.verticalCenter; path: "Morale" }
                }
                Item {
                    width: 150
                    height: parent.height
                    visible: here.at("Potential").shown
                    Rating { width: 62; height: 62; anchors.verticalCenter: parent.verticalCenter; path: "Potential/Lower" }
                    Rating { x: 70; width: 62; height: 62; anchors.verticalCenter: parent.verticalCenter; path: "Potential/Higher" }
                    Picture { x: 12; width: 44; height: 44; anchors.verticalCenter: parent.verticalCenter; path: "Potential/Arrow" }
                }
                Item {
                    width: 112; height: parent.height
                    Rating { width: 70; height: 70; anchors.verticalCenter: parent.verticalCenter; path: "Rating" }
                }
                Cell { width: 90; path: "Chemistry"; tone: Theme.muted }
            }
        }
    }

    View {
        id: stats
        path: "Stats"
        readonly property real column: 150
        readonly property real nameWidth: squad.room - 7 * (column + 14) - 330
        heads: [
            WhoHeads { path: "Stats/Heads"; nameWidth: stats.nameWidth },
            Repeater {
                model: ["Appearances", "Goals", "Assists", "Mom", "AverageRating", "Yellow", "Red"]
                Head { required property string modelData; width: stats.column; path: "Stats/Heads/" + modelData }
            }
        ]
        row: ListRow {
            height: 86
            Row {
                x: 20
                height: parent.height
                spacing: 14
                Who { nameWidth: stats.nameWidth }
                Cell { width: stats.column; path: "Appearances" }
                Cell { width: stats.column; path: "Goals" }
                Cell { width: stats.column; path: "Assists" }
                Cell { width: stats.column; path: "Mom" }
                Cell { width: stats.column; path: "AverageRating" }
                Cell { width: stats.column; path: "Yellow" }
                Cell { width: stats.column; path: "Red" }
            }
        }
    }

    View {
        id: contract
        path: "Contract"
        readonly property real nameWidth: squad.room - 1530
        heads: [
            WhoHeads { path: "Contract/Heads"; nameWidth: contract.nameWidth },
            Head { width: 90; path: "Contract/Heads/Age" },
            Head { width: 160; path: "Contract/Heads/Wage" },
            Head { width: 170; path: "Contract/Heads/Value" },
            Head { width: 220; path: "Contract/Heads/YearsLeft" },
            Head { width: 210; path: "Contract/Heads/ExpireDate" },
            Head { width: 270; path: "Contract/Heads/Status" }
        ]
        row: ListRow {
            height: 86
            Row {
                x: 20
                height: parent.height
                spacing: 14
                Who { nameWidth: contract.nameWidth }
                Cell { width: 90; path: "Age"; tone: Theme.muted }
                Cell { width: 160; path: "Wage" }
                Cell { width: 170; path: "Value" }
                Cell { width: 220; path: "YearsLeft" }
                Cell { width: 210; path: "ExpireDate"; tone: Theme.muted }
                Cell { width: 270; path: "Status"; kind: "body" }
            }
        }
    }
}
