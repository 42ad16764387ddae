import QtQuick
import kit
import theme

Dialog {
    panelHeight: 760
    Column {
        anchors.centerIn: parent
        width: 640
        spacing: Theme.gap
        visible: here.at("Menu").shown
        Button { width: parent.width; height: 110; path: "BugReportBtn"; icon: "icons/warning" }
        Button { width: parent.width; height: 110; path: "FeedbackReportBtn"; icon: "icons/edit" }
    }
    Item {
        anchors.fill: parent
        visible: here.at("Form").shown
        Label { id: prompt; width: parent.width; height: 90; path: "Form/Text"; tone: Theme.muted; wrapMode: Text.WordWrap; fontSizeMode: Text.Fit }
        TextBox { anchors { top: prompt.bottom; topMargin: 16; bottom: submit.top; bottomMargin: Theme.gap } width: parent.width; path: "Form/BugInput" }
        Button { anchors.bottom: parent.bottom; path: "Form/ReturnBtn"; icon: "icons/back"; weight: "quiet" }
        Button { id: submit; anchors { right: parent.right; bottom: parent.bottom } width: 320; path: "Form/SubmitBtn"; weight: "primary" }
    }
}
