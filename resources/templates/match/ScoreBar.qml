import QtQuick
import kit
import theme

// Names, score and clock, as on television.
Column {
    id: scores
    property bool small: false // beside other things
    spacing: 6

    component Team: Rectangle {
        id: team
        property string side
        property bool mirrored: false
        width: scores.small ? 150 : 200
        height: parent.height
        color: here.at("ScoreBar/" + side).colour ?? Theme.raised
        border { color: Theme.rim(color); width: 2 }
        Emblem {
            height: 64
            anchors {
                verticalCenter: parent.verticalCenter
                left: team.mirrored ? undefined : parent.left
                right: team.mirrored ? parent.right : undefined
                margins: 7
            }
            path: "ScoreBar/" + team.side + "/Badge"
            visible: !scores.small
        }
        Label {
            anchors {
                fill: parent
                leftMargin: team.mirrored || scores.small ? 8 : 70
                rightMargin: team.mirrored && !scores.small ? 70 : 8
            }
            horizontalAlignment: Text.AlignHCenter
            path: "ScoreBar/" + team.side + "/Name"
            kind: "heading"
            capitals: true
        }
        Rectangle {
            anchors { top: parent.bottom; topMargin: 6; horizontalCenter: parent.horizontalCenter }
            width: 48
            height: 48
            radius: height / 2
            color: Theme.surface
            visible: here.at("ScoreBar/" + team.side + "/Change").shown && !scores.small
            Picture { anchors.centerIn: parent; width: 34; height: 34; name: "icons/substitution" }
        }
    }

    Row {
        height: scores.small ? 68 : 76
        Team { side: "Home" }
        Rectangle {
            width: 150
            height: parent.height
            color: Theme.background
            Label {
                width: 62
                height: parent.height
                horizontalAlignment: Theme.end
                path: "ScoreBar/Home/Score"
                kind: "heading"
                font.pixelSize: 50
            }
            Label { anchors.centerIn: parent; text: Theme.versus; kind: "heading"; tone: Theme.faint }
            Label {
                anchors.right: parent.right
                width: 62
                height: parent.height
                path: "ScoreBar/Away/Score"
                kind: "heading"
                font.pixelSize: 50
            }
        }
        Team { side: "Away"; mirrored: true }
        Rectangle {
            width: Math.max(140, clock.implicitWidth + 32)
            visible: !scores.small
            height: parent.height
            color: Theme.faded(Theme.background, 0.86)
            Label {
                id: clock
                anchors.fill: parent
                horizontalAlignment: Text.AlignHCenter
                path: "ScoreBar/Clock"
                kind: "number"
                font.pixelSize: 40
            }
        }
    }
    Rectangle {
        anchors.horizontalCenter: parent.horizontalCenter
        width: tie.implicitWidth + 40
        height: 42
        radius: 8
        color: Theme.faded(Theme.background, 0.86)
        visible: tie.text && !scores.small
        Label {
            id: tie
            anchors.fill: parent
            horizontalAlignment: Text.AlignHCenter
            path: "ScoreBar/Tie"
            kind: "caption"
            tone: Theme.gold
        }
    }
}
