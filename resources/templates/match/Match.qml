import QtQuick
import kit
import theme
import scene

// A live match: its picture, and what stands over it.
Item {
    id: match
    readonly property bool quick: here.data.quick ?? false
    readonly property bool inTactics: here.at("Tactics").shown

    // What lies behind a scene would be painted all the same, and costs a third of its time.
    readonly property bool covers: here.shown && scene.visible
    readonly property bool lingers: scene.lingers
    FullWidth {
        Rectangle { anchors.fill: parent; color: "black"; visible: !match.inTactics && !match.covers }
        MatchStage { // its first frames show everything once: nobody sees them, and a quick match has them behind it at once
            id: scene; over: !here.shown
            visible: over || here.at("Picture").shown && (!match.quick || beginning)
            covered: here.at("Overview").shown
            paused: covered && here.at("Controls/Pause").selected
        }
    }
    Backdrop { anchors.fill: parent; visible: match.quick && !match.inTactics }
    Tap { path: "Picture"; visible: element.shown }

    MatchOverview {
        anchors { fill: parent; topMargin: 190; bottomMargin: 150; leftMargin: Theme.margin; rightMargin: Theme.margin }
        visible: here.at("Overview").shown && !here.at("Outro").shown
    }

    FullWidth { Curtain { anchors.fill: parent; path: "Curtain"; opacity: match.inTactics ? 0 : 1 } }

    MatchIntro {
        anchors.fill: parent
        visible: here.at("Intro").shown
    }

    ScoreBar {
        id: bar
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 24 }
        visible: here.at("ScoreBar").shown && !match.inTactics && !here.at("Outro").shown
    }

    LastFive {
        anchors { right: parent.right; rightMargin: Theme.margin; verticalCenter: bar.top; verticalCenterOffset: 38 }
        visible: bar.visible && element.shown
    }

    Rectangle { // a goal is shown again
        anchors { left: parent.left; leftMargin: Theme.margin; top: parent.top; topMargin: 34 }
        width: replay.width + 70
        height: 64
        radius: 10
        color: Theme.faded(Theme.bad, 0.92)
        visible: replay.element.shown
        Rectangle {
            x: 20
            anchors.verticalCenter: parent.verticalCenter
            width: 18
            height: 18
            radius: 9
            SequentialAnimation on opacity {
                loops: Animation.Infinite
                running: replay.element.shown && !scene.paused
                NumberAnimation { from: 1; to: 0.2; duration: 600 }
                NumberAnimation { from: 0.2; to: 1; duration: 600 }
            }
        }
        Label {
            id: replay
            x: 50
            height: parent.height
            path: "Replay"
            kind: "caption"
            capitals: true
            font.letterSpacing: 2
        }
    }

    Item { // between the buttons
        visible: !match.inTactics && !here.at("Aiming").shown && !here.at("Outro").shown
        anchors { left: skip.visible ? skip.right : parent.left; leftMargin: 24; right: controls.left; rightMargin: 24 }
        anchors { bottom: parent.bottom; bottomMargin: Theme.margin }
        height: 84
        Commentary { anchors.centerIn: parent; widest: parent.width }
    }

    component Switch: Rectangle {
        id: choice
        property string path
        width: inside.width + 40
        height: Theme.touch
        radius: Theme.radius
        color: Theme.faded(Theme.background, 0.7)
        visible: here.at(path).shown
        MouseArea { anchors.fill: parent; onClicked: { device.tap(); here.at(choice.path).toggle() } }
        Row {
            id: inside
            x: 20
            height: parent.height
            spacing: 14
            Label { height: parent.height; path: choice.path; kind: "strong" }
            Toggle { path: choice.path }
        }
    }
    MouseArea { anchors.fill: controls; visible: controls.visible } // a press beside a button doesn't stop the match
    MouseArea { anchors.fill: skip; visible: controls.visible }     // nor does one on a button that has just gone
    Row { // what the person can do
        id: controls
        anchors { right: parent.right; bottom: parent.bottom; margins: Theme.margin }
        spacing: 16
        visible: here.at("Controls").shown
        Switch { path: "Controls/Replays" } // goes with the goals, which stay under the finger
        Switch { path: "Controls/Goals" }   // what is seen of a quick match
        Button { path: "Controls/Aim"; icon: "icons/goal" }
        Button { path: "Controls/Speed"; weight: "normal"; width: 120 }
        Button { path: "Controls/Sound"; icon: element.data.on ? "icons/sound" : "icons/soundoff" }
        Button { path: "Controls/Settings"; icon: "icons/settings" }
        Button { path: "Controls/Tactics"; icon: "icons/tactics" }
        Button { path: "Controls/Pause"; icon: element.selected ? "icons/play" : "icons/pause"; weight: "primary" }
    }
    Button { id: skip; anchors { left: parent.left; bottom: parent.bottom; margins: Theme.margin } path: "Skip"; icon: "icons/skip" }

    Item { // a set piece is aimed: nothing else answers
        anchors.fill: parent
        visible: here.at("Aiming").shown
        MouseArea { anchors.fill: parent }
        Rectangle {
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 160 }
            width: hint.width + 64
            height: Theme.touch
            radius: Theme.radius
            color: Theme.faded(Theme.background, 0.7)
            Label { id: hint; anchors.centerIn: parent; path: "Aiming" }
        }
        AimStick { anchors { left: parent.left; bottom: parent.bottom; margins: Theme.margin } path: "Aiming/Stick" }
        Row {
            anchors { right: parent.right; bottom: parent.bottom; margins: Theme.margin }
            spacing: 16
            Button { path: "Aiming/Cancel" }
            Button { path: "Aiming/Confirm"; weight: "primary" }
        }
    }
    MatchSettings { anchors.centerIn: parent; visible: here.at("Settings").shown }
    MatchOver { anchors.fill: parent; visible: here.at("Outro").shown }

    Backdrop { // until the stadium stands, and for that long the match waits
        anchors.fill: parent
        visible: match.covers && scene.beginning && !match.quick
        MouseArea { anchors.fill: parent }
        Spinner { anchors.centerIn: parent }
    }

    TitleBar { // while the side is changed
        visible: match.inTactics
        MouseArea { anchors.fill: parent }
        Label { // why the match rests may take some words
            anchors { left: parent.left; leftMargin: Theme.margin; right: score.left; rightMargin: 24 }
            height: parent.height
            path: "Tactics/Title"
            kind: "title"
        }
        ScoreBar {
            id: score
            x: Math.min((parent.width - width) / 2, buttons.x - width - 24)
            anchors.verticalCenter: parent.verticalCenter; small: true
        }
        Row {
            id: buttons
            anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
            spacing: 14
            Button { path: "Tactics/Reset"; icon: "icons/refresh"; weight: "quiet" }
            Button { path: "Tactics/Cancel"; weight: "normal" }
            Button { path: "Tactics/Confirm"; icon: "icons/continue"; weight: "primary" }
        }
    }
}
