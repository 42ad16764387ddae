import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1300
    panelHeight: 420 + answers.height
    Label {
        id: question; width: parent.width; height: 90; path: "Question"; tone: Theme.muted
        wrapMode: Text.WordWrap; fontSizeMode: Text.Fit; verticalAlignment: Text.AlignTop
    }
    Column {
        id: answers
        anchors { top: question.bottom; topMargin: 12 }
        width: parent.width
        spacing: 14
        Repeater {
            model: here.at("Answers").rows
            Rectangle {
                width: answers.width
                height: Theme.touch
                radius: Theme.radius
                color: tap.pressed ? Theme.pressed : here.selected ? Theme.faded(Theme.accentGround, 0.34) : Theme.raised
                border { width: here.selected ? 3 : 0; color: Theme.accent }
                Label { anchors { fill: parent; leftMargin: 28; rightMargin: 28 } text: here.text }
                Tap { id: tap }
            }
        }
    }
    Button {
        anchors { right: parent.right; bottom: parent.bottom } width: Math.max(320, implicitWidth)
        path: "Answer"; weight: "primary"
    }
}
