import QtQuick
import kit
import theme

Dialog {
    panelWidth: 900
    panelHeight: 620
    Spinner { anchors.centerIn: parent; visible: here.at("Waiting").shown }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 30 }
        spacing: 60
        Repeater {
            model: here.at("Items").rows
            Column {
                spacing: 20
                scale: 0
                NumberAnimation on scale { from: 0.2; to: 1; duration: 700; easing.type: Easing.OutBack }
                Picture { anchors.horizontalCenter: parent.horizontalCenter; width: 160; height: 160; path: "Icon" }
                Label { anchors.horizontalCenter: parent.horizontalCenter; path: "Amount"; kind: "figure" }
            }
        }
    }
    Button {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom } width: 420
        path: "Continue"; weight: "primary"
    }
}
