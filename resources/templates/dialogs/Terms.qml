import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1240
    panelHeight: 600
    Label {
        anchors { top: parent.top; left: parent.left; right: parent.right; bottom: ask.top; bottomMargin: Theme.gap }
        verticalAlignment: Text.AlignTop
        path: "TermsText"
        wrapMode: Text.WordWrap
        fontSizeMode: Text.Fit
        lineHeight: 1.15
    }
    Row {
        id: ask
        anchors { bottom: links.top; bottomMargin: Theme.gap; left: parent.left; right: parent.right }
        spacing: Theme.gap
        Button { width: (parent.width - Theme.gap) / 2; height: 104; path: "decline" }
        Button { width: (parent.width - Theme.gap) / 2; height: 104; path: "Confirm"; weight: "primary" }
    }
    Row {
        id: links
        anchors { bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
        spacing: Theme.gap
        Button { path: "Privacy"; weight: "quiet" }
        Button { path: "Terms"; weight: "quiet" }
    }
}
