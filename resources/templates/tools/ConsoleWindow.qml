import QtQuick
import kit
import theme

Item {
    Rectangle {
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: line.top; bottomMargin: 8 }
        radius: 8
        color: here.at("Output").colour ?? Theme.background
        clip: true
        List {
            anchors { fill: parent; margins: 12 }
            path: "Output"
            ground: parent.color
            spacing: 0
            delegate: Text {
                transform: Scale { origin.x: width / 2; xScale: Theme.side }
                width: ListView.view.width - 16
                text: here.at("Text").text
                textFormat: Text.PlainText
                color: here.at("Text").colour ?? Theme.text
                wrapMode: Text.Wrap
                font { family: "monospace"; pixelSize: 21 }
            }
        }
    }
    Input {
        id: line
        anchors { left: parent.left; right: enter.left; rightMargin: 8; bottom: parent.bottom }
        height: 64
        path: "Line"
        first: true
        stays: true
        secret: here.at("Line").data.secret ?? false
        onEntered: here.at("Enter").click()
    }
    SmallButton { id: enter; anchors { right: parent.right; bottom: parent.bottom } width: 72; path: "Enter"; icon: "icons/continue" }
}
