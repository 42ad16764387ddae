import QtQuick
import kit
import theme

Dialog {
    panelHeight: 620
    Label {
        id: text; width: parent.width; height: 100; path: "ModalText"
        wrapMode: Text.WordWrap; horizontalAlignment: Text.AlignHCenter
    }
    Row {
        id: stars
        anchors { horizontalCenter: parent.horizontalCenter; top: text.bottom; topMargin: 20 }
        readonly property var element: here.at("Stars")
        visible: element.shown
        Repeater {
            model: stars.element.rows
            Item {
                width: 140; height: 130
                Picture {
                    anchors.centerIn: parent; width: 104; height: 104; name: "kit/star"
                    tint: index < stars.element.value ? Theme.gold : Theme.pressed
                }
                Tap {}
            }
        }
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom }
        spacing: Theme.gap
        Button { path: "RemindMe"; weight: "quiet"; width: Math.max(320, implicitWidth) }
        Button { path: "Rate"; weight: "primary"; width: Math.max(320, implicitWidth) }
    }
}
