import QtQuick
import kit
import theme

Item {
    id: page
    anchors.fill: parent
    readonly property real side: 620

    component Attribute: Item {
        id: line
        height: 50
        Label { width: parent.width - 268; height: parent.height; path: "Name"; kind: "small" }
        Label {
            x: parent.width - 256; width: 64; height: parent.height; path: "Value"; kind: "number"
            horizontalAlignment: Theme.end
        }
        Progress { x: parent.width - 176; anchors.verticalCenter: parent.verticalCenter; width: 96; height: 10; path: "Progress" }
        Label {
            x: parent.width - 64; width: 64; height: parent.height; path: "Next"; kind: "number"; tone: Theme.faint
            horizontalAlignment: Theme.end
        }
    }
    component Group: Block {
        id: group
        property string path
        property int columns: 1
        readonly property real half: (width - 48 - (columns - 1) * 56) / columns
        Grid {
            columns: group.columns
            flow: Grid.TopToBottom
            rows: Math.ceil(lines.count / group.columns)
            columnSpacing: 56
            Repeater { id: lines; model: here.at(group.path).rows; Attribute { width: group.half } }
        }
    }

    Column {
        width: page.side
        height: parent.height
        spacing: Theme.gap
        PlayerCardSmall { width: parent.width; height: 200; path: "Card" }
        Block {
            id: season
            readonly property var columns: ["Apps", "Goals", "Assists", "Cards", "Mom", "Average"]
            readonly property real column: (width - 24) / 6
            width: parent.width
            height: 176
            visible: here.at("Season").shown
            title: "season-stats"
            Numbers {
                x: -12; height: 48; column: season.column; kind: "caption"; tone: Theme.muted; wraps: true
                paths: season.columns.map(each => "Season/Heads/" + each)
            }
            Numbers { x: -12; y: 48; height: 48; column: season.column; paths: season.columns.map(each => "Season/Figures/" + each) }
        }
        Block {
            id: overall
            visible: here.at("Overall").shown
            width: parent.width
            height: 176
            title: "overall"
            Rating { width: 96; height: 96; path: "Overall/Now" }
            Progress { x: 124; y: 38; width: parent.width - 248; height: 20; path: "Overall/Progress" }
            Rating { anchors.right: parent.right; y: 6; width: 84; height: 84; opacity: 0.5; path: "Overall/Next" }
        }
        Block {
            id: future
            width: parent.width
            height: 160
            visible: here.at("Future").shown
            title: "potential"
            Picture { id: arrow; width: 56; height: 56; y: 8; path: "Future/Development" }
            Label {
                anchors { left: arrow.right; leftMargin: 18; right: range.visible ? range.left : parent.right; rightMargin: 16 }
                height: 84
                path: "Future/Title"
                kind: "small"
                wrapMode: Text.WordWrap
                fontSizeMode: Text.Fit
            }
            Row {
                id: range
                anchors.right: parent.right
                spacing: 10
                visible: here.at("Future/Range").shown
                Rating { width: 80; height: 80; path: "Future/Range/Lower" }
                Rating { width: 80; height: 80; path: "Future/Range/Higher" }
            }
        }
        Rectangle {
            width: parent.width
            height: page.height - y
            radius: Theme.radius
            color: Theme.raised
            RadarChart { anchors { fill: parent; margins: 10 } path: "Radar" }
        }
    }
    Item {
        id: groups
        anchors { left: parent.left; leftMargin: page.side + Theme.gap; right: parent.right; top: parent.top; bottom: parent.bottom }
        readonly property real half: (width - Theme.gap) / 2
        Group { id: technical; width: parent.width; height: 484; title: "attr-type-technical"; path: "Technical"; columns: 2 }
        Group {
            anchors { top: technical.bottom; topMargin: Theme.gap; bottom: parent.bottom }
            width: parent.half; title: "attr-type-mental"; path: "Mental"
        }
        Group {
            anchors { top: technical.bottom; topMargin: Theme.gap; bottom: parent.bottom; right: parent.right }
            width: parent.half; title: "attr-type-physical"; path: "Physical"
        }
    }
}
