import QtQuick
import kit

Dialog {
    panelHeight: 460
    Label { path: "Text"; width: parent.width; wrapMode: Text.WordWrap; tone: Theme.muted }
    Row {
        anchors { right: parent.right; bottom: parent.bottom }
        spacing: Theme.gap
        Button { path: "Leave"; weight: "danger"; width: 280 }
        Button { path: "Stay"; weight: "primary"; width: 280 }
    }
}
