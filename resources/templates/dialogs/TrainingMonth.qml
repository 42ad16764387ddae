import QtQuick
import kit
import theme

Dialog {
    id: plan
    panelWidth: 1840
    panelHeight: 1020

    Tabs { anchors { right: parent.right; rightMargin: Theme.touch + 10 } y: -104; width: 700; path: "Tabs" }
    Row {
        id: month
        spacing: 24
        Label { height: 40; path: "Month"; kind: "strong" }
        Progress { anchors.verticalCenter: parent.verticalCenter; width: 420; path: "Progress" }
    }

    component Drill: Rectangle {
        id: drill
        property string path
        readonly property var element: here.at(path)
        radius: Theme.radius
        color: element.colour ?? Theme.raised
        opacity: tap.pressed ? 0.7 : 1
        Label {
            anchors { fill: parent; margins: 12; bottomMargin: intensity.visible ? 56 : 12 }
            path: drill.path + "/Name"
            kind: "small"
            tone: Theme.on(drill.color)
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.WordWrap
            fontSizeMode: Text.Fit
        }
        Picture {
            id: intensity
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 14 }
            width: 48
            height: 48
            path: drill.path + "/Intensity"
        }
        Tap { id: tap; path: drill.path }
    }
    Item {
        id: week
        anchors { fill: parent; topMargin: 60 }
        visible: here.at("Week").shown
        readonly property real column: (width - 170 - 7 * 12) / 7
        Column {
            width: 160
            y: 60
            spacing: 12
            Label { width: 160; height: 210; key: "morning"; kind: "small"; tone: Theme.muted }
            Label { width: 160; height: 210; key: "afternoon"; kind: "small"; tone: Theme.muted }
            Label { width: 160; height: 60; key: "fitness-title"; kind: "small"; tone: Theme.muted }
        }
        Row {
            x: 170
            spacing: 12
            Repeater {
                model: here.at("Week/Days").rows
                Column {
                    spacing: 12
                    Item {
                        width: week.column
                        height: 48
                        Label {
                            width: parent.width - (match.visible ? match.width + 8 : 0); height: parent.height
                            path: "Day"; kind: "strong"
                        }
                        Chip { id: match; anchors.right: parent.right; width: Math.min(implicitWidth, parent.width - 70); path: "Match" }
                    }
                    Drill { width: week.column; height: 210; path: "Morning" }
                    Drill { width: week.column; height: 210; path: "Afternoon" }
                    Label {
                        width: week.column
                        height: 60
                        path: "Fitness"
                        kind: "number"
                        tone: element.selected ? Theme.bad : Theme.good
                        horizontalAlignment: Text.AlignHCenter
                    }
                }
            }
        }
        Label { anchors { left: parent.left; bottom: parent.bottom } height: Theme.touch; path: "Week/Total"; kind: "heading" }
        Button { anchors { right: parent.right; bottom: parent.bottom } width: 320; path: "Week/Clear"; icon: "icons/refresh" }
    }

    component Head: Item {
        id: head
        property string name
        readonly property var element: here.at("Players/Heads/" + name)
        height: 50
        Label {
            width: parent.width
            height: parent.height
            text: head.element.text
            kind: "caption"
            tone: head.element.selected ? Theme.text : Theme.muted
        }
        Picture {
            y: 40
            width: 20
            height: 20
            visible: head.element.selected
            name: head.element.data.ascending ? "icons/up" : "icons/down"
            tint: Theme.accent
        }
        Tap { path: "Players/Heads/" + head.name }
    }
    Item {
        anchors { fill: parent; topMargin: 56 }
        visible: here.at("Players").shown
        Row {
            x: 16
            spacing: 14
            Head { width: 172; name: "Position" }
            Head { width: 480; name: "Name" }
            Head { width: 80; name: "Age" }
            Head { width: 110; name: "Rating" }
            Head { width: 150; name: "Physical" }
            Head { width: 150; name: "Technical" }
            Head { width: 150; name: "Mental" }
        }
        List {
            anchors { fill: parent; topMargin: 64 }
            path: "Players/Rows"
            delegate: ListRow {
                height: 84
                component Change: Label {
                    width: 150
                    height: parent.height
                    kind: "number"
                    tone: element.selected ? Theme.bad : text === "0.00" ? Theme.muted : Theme.good
                }
                Row {
                    x: 16
                    height: parent.height
                    spacing: 14
                    Chip { anchors.verticalCenter: parent.verticalCenter; width: 104; path: "Position" }
                    Flag { anchors.verticalCenter: parent.verticalCenter; width: 54; height: 40; path: "Flag" }
                    Label { width: 480; height: parent.height; path: "Name"; kind: "strong" }
                    Label { width: 80; height: parent.height; path: "Age"; kind: "number"; tone: Theme.muted }
                    Item {
                        width: 110
                        height: parent.height
                        Rating { anchors.verticalCenter: parent.verticalCenter; width: 68; height: 68; path: "Rating" }
                    }
                    Change { path: "Physical" }
                    Change { path: "Technical" }
                    Change { path: "Mental" }
                    Picture { anchors.verticalCenter: parent.verticalCenter; width: 44; height: 44; path: "Arrow" }
                }
                Button {
                    anchors { right: parent.right; rightMargin: 10; verticalCenter: parent.verticalCenter }
                    width: 170
                    height: 70
                    path: "Rest"
                }
            }
        }
    }
}
