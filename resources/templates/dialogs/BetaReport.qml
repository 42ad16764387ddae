import QtQuick
import kit
import theme

Dialog {
    panelHeight: 760
    Column {
        anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
        visible: here.at("Menu").shown
        spacing: Theme.gap
        component Way: Button { width: parent.width; height: 112 }
        Way { path: "Menu/BugReportBtn"; icon: "icons/warning" }
        Way { path: "Menu/FeedbackReportBtn"; icon: "icons/message" }
        Way { path: "Menu/SaveFileReturnBtn"; icon: "icons/save"; weight: "primary" }
    }
    Item {
        anchors.fill: parent
        visible: here.at("Form").shown
        Label {
            id: prompt; width: parent.width; height: 90; path: "Form"; tone: Theme.muted
            wrapMode: Text.WordWrap; fontSizeMode: Text.Fit
        }
        TextBox {
            anchors { top: prompt.bottom; topMargin: 16; bottom: buttons.top; bottomMargin: Theme.gap }
            width: parent.width; path: "Form/BugInput"
        }
        Row {
            id: buttons
            anchors { right: parent.right; bottom: parent.bottom }
            spacing: Theme.gap
            Button { path: "Form/ReturnBtn"; weight: "quiet"; width: Math.max(260, implicitWidth) }
            Button { path: "Form/SubmitBtn"; weight: "primary"; width: Math.max(260, implicitWidth) }
        }
    }
}
