import QtQuick
import kit
import theme
import shell

// The score on top, whatever tab is open below it. The way on lies where Continue always is.
Item {
    id: report

    // Club colours on the dark ground: black stays visible.
    component Possession: Item {
        id: possession
        property string path
        readonly property var element: here.at(path)
        width: 150
        height: 150
        Ring { anchors.fill: parent; thickness: 20; color: Theme.pressed }
        Ring { anchors.fill: parent; thickness: 20; color: Theme.lit(possession.element.colour); to: possession.element.value }
        Label { anchors.centerIn: parent; text: possession.element.text; kind: "heading" }
    }
    component Share: Rectangle {
        property string path
        readonly property var element: here.at(path)
        height: 14
        color: element.colour ? Theme.lit(element.colour) : Theme.pressed
    }
    component Figure: Item {
        width: parent.width
        height: 74
        Label { width: 70; height: 48; path: "Home"; kind: "heading"; color: Theme.text }
        Label { anchors.horizontalCenter: parent.horizontalCenter; height: 48; path: "Name"; kind: "strong"; tone: Theme.muted }
        Label {
            anchors.right: parent.right; width: 70; height: 48; horizontalAlignment: Theme.end
            path: "Away"; kind: "heading"; color: Theme.text
        }
        Row {
            y: 52
            width: parent.width
            spacing: 6
            Share { width: (parent.width - 6) * element.value; path: "Home" }
            Share { width: (parent.width - 6) * element.value; path: "Away" }
        }
    }
    component Happened: Item { // an event of the timeline, on the side for which it counts
        id: event
        readonly property bool home: here.data.home ?? true
        readonly property bool swapped: off.text !== ""
        width: ListView.view.width
        height: swapped ? 92 : 64
        Rectangle {
            anchors.centerIn: parent
            width: 86
            height: 46
            radius: 10
            color: Theme.background
            Label { anchors.fill: parent; horizontalAlignment: Text.AlignHCenter; path: "Minute"; kind: "number" }
        }
        Item {
            width: parent.width / 2 - 66
            height: parent.height
            x: event.home ? 0 : parent.width - width
            Column {
                anchors.verticalCenter: parent.verticalCenter
                width: parent.width
                Row {
                    layoutDirection: event.home ? Qt.RightToLeft : Qt.LeftToRight
                    width: parent.width
                    height: 44
                    spacing: 12
                    Picture { anchors.verticalCenter: parent.verticalCenter; width: 36; height: 36; path: "Player" }
                    Label {
                        width: parent.width - 48; height: parent.height
                        horizontalAlignment: event.home ? Theme.end : Theme.start; path: "Player"
                        kind: "strong"
                    }
                }
                Row {
                    layoutDirection: event.home ? Qt.RightToLeft : Qt.LeftToRight
                    width: parent.width
                    height: 38
                    spacing: 12
                    visible: event.swapped
                    Picture { anchors.verticalCenter: parent.verticalCenter; width: 36; height: 36; name: "icons/suboff" }
                    Label {
                        id: off; width: parent.width - 48; height: parent.height
                        horizontalAlignment: event.home ? Theme.end : Theme.start; path: "PlayerOff"
                        kind: "small"; tone: Theme.muted
                    }
                }
            }
        }
    }
    component Ratings: Panel {
        id: table
        property string path
        width: (parent.width - Theme.gap) / 2
        height: parent.height
        Column {
            id: all
            anchors { fill: parent; margins: -12 }
            Repeater {
                model: here.at(table.path).rows
                Item {
                    width: all.width
                    height: all.height / 18
                    Rectangle { anchors.fill: parent; radius: 6; visible: index % 2 === 0; color: Theme.faded(Theme.raised, 0.45) }
                    Rectangle {
                        anchors.bottom: parent.bottom; width: parent.width; height: 3; color: Theme.faint
                        visible: here.at("Divider").shown
                    }
                    Label {
                        anchors { left: parent.left; leftMargin: 8; right: marks.left; rightMargin: 12 }
                        height: parent.height; path: "Name"; kind: "small"
                    }
                    Row {
                        id: marks
                        anchors { right: performance.left; rightMargin: 16; verticalCenter: parent.verticalCenter }
                        spacing: 14
                        Repeater {
                            model: here.at("Marks").rows
                            Row {
                                spacing: 5
                                Picture { anchors.verticalCenter: parent.verticalCenter; width: 30; height: 30; name: here.picture }
                                Label { text: here.text; kind: "caption"; visible: text }
                            }
                        }
                    }
                    Label {
                        id: performance; anchors.right: parent.right; width: 60; height: parent.height
                        horizontalAlignment: Text.AlignHCenter; path: "Performance"; kind: "number"
                        font.weight: Font.Bold
                    }
                }
            }
        }
    }

    Backdrop { anchors.fill: parent }
    MouseArea { anchors.fill: parent }

    TitleBar {
        id: bar
        Picture {
            id: sign; x: Theme.margin; anchors.verticalCenter: parent.verticalCenter
            width: source != "" ? 80 : 0; height: 80; path: "Competition/Image"
        }
        Column {
            anchors { left: sign.right; leftMargin: 22; right: tabs.left; rightMargin: 22; verticalCenter: parent.verticalCenter }
            Row {
                width: parent.width
                spacing: 24
                Label {
                    id: competition; width: Math.min(implicitWidth, parent.width - title.width - 24)
                    height: 50; path: "Competition"; kind: "heading"
                }
                Label { id: title; height: 50; path: "Title"; kind: "caption"; tone: Theme.faint }
            }
            Row {
                width: parent.width
                spacing: 24
                Label {
                    width: Math.min(implicitWidth, parent.width - date.width - 24); height: 34
                    path: "Stadium"; kind: "caption"; tone: Theme.muted
                }
                Label { id: date; height: 34; path: "Date"; kind: "caption"; tone: Theme.muted }
            }
        }
        Tabs { id: tabs; anchors { right: on.left; rightMargin: 24; verticalCenter: parent.verticalCenter } width: 690; path: "Tabs" }
        Item {
            id: on
            anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
            width: 300
            height: Theme.touch
            Button { anchors.fill: parent; path: "Continue"; icon: "icons/continue"; weight: "primary" }
            Button { anchors.fill: parent; path: "Close"; icon: "icons/close" }
        }
    }

    ClubBanner {
        id: home; anchors { left: parent.left; right: score.left; top: bar.bottom }
        path: "Home"; beside: layers.beside
    }
    ClubBanner {
        anchors { left: score.right; right: parent.right; top: bar.bottom }
        path: "Away"; mirrored: true; beside: layers.beside
    }
    Rectangle {
        id: score
        anchors { horizontalCenter: parent.horizontalCenter; top: bar.bottom }
        width: 300
        height: home.height
        color: Theme.background
        Label {
            anchors { left: parent.left; right: parent.horizontalCenter; rightMargin: 34 }
            height: parent.height; horizontalAlignment: Theme.end; path: "Home/Goals"; kind: "figure"
        }
        Label { anchors.centerIn: parent; text: Theme.versus; kind: "title"; tone: Theme.faint }
        Label {
            anchors { right: parent.right; left: parent.horizontalCenter; leftMargin: 34 }
            height: parent.height; path: "Away/Goals"; kind: "figure"
        }
    }
    Rectangle { // who has won the final
        id: trophy
        readonly property var element: here.at("Trophy")
        anchors { left: parent.left; right: parent.right; top: home.bottom }
        height: element.shown ? 96 : 0
        visible: element.shown
        gradient: Gradient {
            orientation: Gradient.Horizontal
            GradientStop { position: 0; color: Theme.faded(Theme.gold, 0) }
            GradientStop { position: 0.5; color: Theme.faded(Theme.gold, 0.34) }
            GradientStop { position: 1; color: Theme.faded(Theme.gold, 0) }
        }
        Row {
            anchors.centerIn: parent
            height: parent.height
            spacing: 24
            Picture { width: 64; height: 92; path: "Trophy/Picture"; missing: "Trophies/default" }
            Label { height: parent.height; path: "Trophy"; kind: "heading"; tone: Theme.gold }
            Label { height: parent.height; visible: text; path: "Tie"; kind: "small" }
            Crest { anchors.verticalCenter: parent.verticalCenter; width: 68; height: 68; path: "Trophy/Badge" }
        }
    }
    Item {
        id: scorers
        anchors {
            left: parent.left; right: parent.right; top: trophy.bottom; leftMargin: Theme.margin
            rightMargin: Theme.margin; topMargin: 8
        }
        visible: !trophy.visible // the events tell of them, too
        height: visible && (tie.text || scorersHome.text || scorersAway.text) ? 72 : 12
        component Scorers: Label {
            width: (parent.width - tie.width) / 2 - 30
            height: parent.height
            kind: "small"
            wrapMode: Text.WordWrap
            maximumLineCount: 2
            fontSizeMode: Text.Fit
            minimumPixelSize: 22
        }
        Scorers { id: scorersHome; path: "Home/Scorers" }
        Label {
            id: tie; anchors.horizontalCenter: parent.horizontalCenter; width: text ? 520 : 0
            height: parent.height; horizontalAlignment: Text.AlignHCenter; path: "Tie"; kind: "caption"
            tone: Theme.gold; wrapMode: Text.WordWrap; fontSizeMode: Text.Fit
        }
        Scorers { id: scorersAway; anchors.right: parent.right; horizontalAlignment: Theme.end; path: "Away/Scorers" }
    }

    Item {
        anchors { left: parent.left; right: parent.right; top: scorers.bottom; bottom: parent.bottom; margins: Theme.gap; topMargin: 8 }

        Item {
            anchors.fill: parent
            visible: here.at("Overview").shown
            Panel {
                id: best
                width: 420
                height: parent.height
                heading: "playerinfo-manofmatch"
                Item {
                    anchors.fill: parent
                    visible: here.at("Overview/ManOfMatch").shown
                    Picture {
                        id: photo; anchors.horizontalCenter: parent.horizontalCenter; width: 300; height: 300
                        path: "Overview/ManOfMatch/Photo"
                    }
                    Crest {
                        anchors { right: photo.left; rightMargin: -60; top: photo.top } width: 72; height: 72
                        path: "Overview/ManOfMatch/Badge"
                    }
                    Rating {
                        anchors { left: photo.right; leftMargin: -70; top: photo.top } width: 92; height: 92
                        path: "Overview/ManOfMatch/Rating"
                    }
                    Column {
                        anchors { top: photo.bottom; topMargin: 20 }
                        width: parent.width
                        spacing: 4
                        Label {
                            width: parent.width; horizontalAlignment: Text.AlignHCenter
                            path: "Overview/ManOfMatch/Name"; kind: "heading"
                        }
                        Label {
                            width: parent.width; horizontalAlignment: Text.AlignHCenter
                            path: "Overview/ManOfMatch/Club"; kind: "small"; tone: Theme.muted
                        }
                        PlayerFacts { anchors.horizontalCenter: parent.horizontalCenter; path: "Overview/ManOfMatch" }
                        Label {
                            width: parent.width; horizontalAlignment: Text.AlignHCenter
                            path: "Overview/ManOfMatch/Performance"; kind: "figure"
                        }
                    }
                    Tap { path: "Overview/ManOfMatch" }
                }
            }
            Panel {
                anchors { left: best.right; right: stats.left; leftMargin: Theme.gap; rightMargin: Theme.gap }
                height: parent.height
                heading: "match-events"
                List { anchors.fill: parent; path: "Overview/Timeline"; delegate: Happened {} }
            }
            Panel {
                id: stats
                anchors.right: parent.right
                width: 600
                height: parent.height
                heading: "match-stats"
                Item {
                    id: ball
                    width: parent.width
                    height: 170
                    Possession { path: "Overview/Stats/Possession/Home" }
                    Label { anchors.centerIn: parent; key: "possession"; kind: "strong"; tone: Theme.muted }
                    Possession { anchors.right: parent.right; path: "Overview/Stats/Possession/Away" }
                }
                Column {
                    anchors { top: ball.bottom; topMargin: 10 }
                    width: parent.width
                    spacing: 14
                    Repeater { model: here.at("Overview/Stats/Figures").rows; Figure {} }
                }
            }
        }
        component Tab: Loader { // built when it is first looked at
            property string path
            anchors.fill: parent
            visible: here.at(path).shown
            active: false
            onVisibleChanged: if (visible) active = true
        }
        Tab {
            path: "Ratings"
            sourceComponent: Item {
                Ratings { path: "Ratings/Home" }
                Ratings { anchors.right: parent.right; path: "Ratings/Away" }
            }
        }
        Tab { path: "Lineups"; sourceComponent: MatchPitch { path: "Lineups" } }
    }
}
