import QtQuick
import kit
import theme

Dialog {
    panelWidth: 900
    panelHeight: 620
    Label { width: parent.width; height: 110; path: "Text"; horizontalAlignment: Text.AlignHCenter; kind: "strong" }
    Row {
        anchors.horizontalCenter: parent.horizontalCenter
        y: 140
        spacing: Theme.gap
        Button { width: 120; path: "Less"; textPath: ""; icon: "icons/minus"; repeats: true }
        Label { width: 200; height: Theme.touch; horizontalAlignment: Text.AlignHCenter; path: "Days"; kind: "title" }
        Button { width: 120; path: "More"; textPath: ""; icon: "icons/plus"; repeats: true }
    }
    Row {
        anchors { right: parent.right; bottom: parent.bottom }
        spacing: Theme.gap
        Button { path: "Return"; width: Math.max(260, implicitWidth) }
        Button { path: "Confirm"; weight: "primary"; width: 300 }
    }
}
