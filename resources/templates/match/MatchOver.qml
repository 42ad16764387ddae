import QtQuick
import kit
import theme

// The result, and the way on.
Item {
    FullWidth {
        Rectangle {
            anchors.fill: parent
            gradient: Gradient { GradientStop { position: 0.25; color: "#10050a12" } GradientStop { position: 1; color: "#e6050a12" } }
        }
    }
    Column {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 80 }
        spacing: 26
        Label {
            anchors.horizontalCenter: parent.horizontalCenter
            path: "Outro/Title"
            kind: "heading"
            capitals: true
            font.letterSpacing: 4
            tone: Theme.muted
        }
        Item {
            width: 1500
            height: 150
            ClubBanner { anchors { left: parent.left; right: score.left } height: parent.height; path: "Outro/Home" }
            Rectangle {
                id: score
                anchors.horizontalCenter: parent.horizontalCenter
                width: 300
                height: parent.height
                color: Theme.background
                Label {
                    anchors { left: parent.left; right: parent.horizontalCenter; rightMargin: 34 }
                    height: parent.height
                    horizontalAlignment: Theme.end
                    path: "Outro/Home/Score"
                    kind: "figure"
                    font.pixelSize: 100
                }
                Label { anchors.centerIn: parent; text: Theme.versus; kind: "title"; tone: Theme.faint }
                Label {
                    anchors { right: parent.right; left: parent.horizontalCenter; leftMargin: 34 }
                    height: parent.height
                    path: "Outro/Away/Score"
                    kind: "figure"
                    font.pixelSize: 100
                }
            }
            ClubBanner { anchors { left: score.right; right: parent.right } height: parent.height; path: "Outro/Away"; mirrored: true }
        }
        Label { anchors.horizontalCenter: parent.horizontalCenter; path: "Outro/Tie"; kind: "strong"; tone: Theme.gold; visible: text }
        Button {
            anchors.horizontalCenter: parent.horizontalCenter
            width: 420
            path: "Outro/Continue"
            icon: "icons/continue"
            weight: "primary"
        }
    }
}
