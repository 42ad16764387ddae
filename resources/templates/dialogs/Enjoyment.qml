import QtQuick
import kit
import theme

Dialog {
    panelHeight: 520
    Label {
        width: parent.width; height: 150; path: "ModalText"; wrapMode: Text.WordWrap
        horizontalAlignment: Text.AlignHCenter; kind: "heading"
    }
    Row {
        anchors { horizontalCenter: parent.horizontalCenter; bottom: later.top; bottomMargin: 20 }
        spacing: Theme.gap
        Button { path: "No"; width: 300 }
        Button { path: "Yes"; width: 300; weight: "primary" }
    }
    Button { id: later; anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom } path: "DontShow"; weight: "quiet" }
}
