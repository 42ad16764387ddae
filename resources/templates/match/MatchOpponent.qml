import QtQuick
import kit
import theme

// The opponent's side as it plays now, beside the figures of the match.
Item {
    anchors { fill: parent; margins: Theme.margin; topMargin: Theme.gap }

    component Form: Item { // how he does: his match rating, cards and changes, and how fresh he is
        width: 150
        height: 106
        Rectangle {
            x: 2
            y: 28
            width: 56
            height: 34
            radius: 9
            color: Theme.background
            Label {
                anchors.fill: parent; horizontalAlignment: Text.AlignHCenter
                path: "Form/Rating"; kind: "caption"; font.weight: Font.Bold
            }
        }
        Row {
            anchors.right: parent.right
            y: 38
            Picture { width: 28; height: 28; path: "Form/Card" }
            Picture { width: 28; height: 28; path: "Form/Change" }
        }
        Progress {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
            width: 88
            height: 8
            path: "Form/Fitness"
            tone: Theme.fitness(element.value)
        }
    }

    Panel {
        id: figures
        width: 620
        height: parent.height
        heading: "match-stats"
        MatchStats { anchors.fill: parent; path: "Stats" }
    }
    Pitch {
        id: pitch
        anchors { left: figures.right; leftMargin: Theme.gap; right: parent.right }
        height: parent.height - 130
        Repeater {
            model: here.at("Lineup/Players").rows
            Item {
                x: here.data.x * parent.width - width / 2
                y: Theme.down(here.data.y) * parent.height - height / 2
                width: 150
                height: 106
                MatchPlayer { anchors.horizontalCenter: parent.horizontalCenter }
                Form {}
            }
        }
    }
    Row { // who may come on
        anchors { left: pitch.left; right: pitch.right; bottom: parent.bottom }
        Repeater {
            model: here.at("Lineup/Bench").rows
            Item {
                width: pitch.width / 7
                height: 106
                MatchPlayer { anchors.horizontalCenter: parent.horizontalCenter }
                Form { anchors.horizontalCenter: parent.horizontalCenter }
            }
        }
    }
}
