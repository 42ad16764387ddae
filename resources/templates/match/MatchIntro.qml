import QtQuick
import kit
import theme

// Before the kick-off: who meets where, then both line-ups.
Item {
    id: intro
    property real since: 0 // seconds, without those in which the scene stands still
    NumberAnimation on since {
        running: intro.visible
        paused: running && (here.at("Intro").data.rests ?? false)
        from: 0
        to: 60
        duration: 60000
    }

    Item { // as the cameras find the ground
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; bottomMargin: 130 }
        height: 190
        opacity: intro.since > 0.8 && intro.since < 13 ? 1 : 0
        Behavior on opacity { NumberAnimation { duration: 500 } }
        ClubBanner { anchors { left: parent.left; right: middle.left; leftMargin: 160 } height: 130; path: "Intro/Home" }
        Rectangle {
            id: middle
            anchors.horizontalCenter: parent.horizontalCenter
            width: 190
            height: 130
            color: Theme.background
            Picture { id: sign; anchors.centerIn: parent; width: 104; height: 104; path: "Intro/Competition/Image" }
            Label {
                anchors.fill: parent
                horizontalAlignment: Text.AlignHCenter
                visible: sign.source == ""
                key: "Versus"
                kind: "title"
                tone: Theme.faint
            }
        }
        ClubBanner {
            anchors { left: middle.right; right: parent.right; rightMargin: 160 }
            height: 130
            path: "Intro/Away"
            mirrored: true
        }
        Rectangle {
            anchors { top: middle.bottom; horizontalCenter: parent.horizontalCenter }
            width: facts.implicitWidth + 80
            height: 60
            color: Theme.faded(Theme.background, 0.92)
            Label {
                id: facts
                anchors.fill: parent
                horizontalAlignment: Text.AlignHCenter
                kind: "caption"
                text: ["Competition", "Stadium", "Date"].map(one => here.at("Intro/" + one).text).filter(one => one).join("   ·   ")
            }
        }
    }

    component Board: Rectangle { // one side, its goal at the bottom
        id: board
        property string side
        width: 560
        height: 876
        radius: Theme.radius
        color: Theme.faded(Theme.background, 0.84)
        ClubBanner { width: parent.width; height: 84; path: "Intro/" + board.side }
        Repeater {
            model: here.at("Intro/Lineups/" + board.side + "/Players").rows
            Item {
                readonly property real across: Theme.mirrored ? 1 - here.data.across : here.data.across
                width: 130
                height: 104
                x: Math.max(4, Math.min(board.width - width - 4, 14 + across * (board.width - 28) - width / 2))
                y: 96 + (1 - here.data.forward) * (board.height - 216)
                visible: here.shown
                Shirt { anchors.horizontalCenter: parent.horizontalCenter; width: 72; height: 72; path: "Shirt" }
                Label {
                    y: 72
                    width: parent.width
                    height: 32
                    horizontalAlignment: Text.AlignHCenter
                    path: "Name"
                    kind: "caption"
                    minimumPixelSize: 18
                }
            }
        }
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 40 }
        spacing: 640
        layoutDirection: Theme.mirrored ? Qt.RightToLeft : Qt.LeftToRight // each beside its men
        opacity: intro.since > 37.4 && intro.since < 42.6 ? 1 : 0
        visible: opacity > 0
        Behavior on opacity { NumberAnimation { duration: 600 } }
        Board { side: "Home" }
        Board { side: "Away" }
    }
}
