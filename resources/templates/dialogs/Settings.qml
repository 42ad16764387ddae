import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1560
    panelHeight: 1000

    component Setting: Item {
        id: setting
        property string path
        default property alias control: place.data
        width: parent.width
        height: 92
        visible: here.at(path).shown
        Label { height: parent.height; width: parent.width - 460 - Theme.gap; path: setting.path + "/Text"; kind: "strong" }
        Item { id: place; anchors.right: parent.right; y: 6; width: 460; height: 80 }
        Rectangle { anchors.bottom: parent.bottom; width: parent.width; height: 2; color: Theme.line }
    }
    component Switch: Setting {
        id: row
        Toggle {
            id: toggle; anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            path: row.path + "/Button"; on: Theme.good; off: Theme.faded(Theme.bad, 0.4)
        }
        Label { anchors { right: toggle.left; rightMargin: 24 } height: parent.height; path: row.path + "/Button"; tone: Theme.muted }
    }
    component Way: Setting { id: row; Button { width: parent.width; height: parent.height; path: row.path + "/Button" } }
    component Page: Column {
        property string path
        anchors { top: tabs.bottom; topMargin: 12; left: parent.left }
        width: tabs.width
        visible: here.at(path).shown
    }

    Tabs { id: tabs; width: parent.width - side.width - 44; path: "Headers" }
    Page {
        path: "GameSettings"
        Way { path: "GameSettings/Language" }
        Switch { path: "GameSettings/Music" }
        Switch { path: "GameSettings/SFX" }
        Switch { path: "GameSettings/IMAGES" }
        Way { path: "GameSettings/Currency" }
        Way { path: "GameSettings/ChangeName" }
        Way { path: "GameSettings/DataPack" }
        Label { width: parent.width; height: Theme.touch; path: "GameSettings/InMenu"; kind: "small"; tone: Theme.muted }
    }
    Page {
        path: "OtherSettings"
        Way { path: "OtherSettings/SendFeedbackBtn" }
        Way { path: "OtherSettings/RateApp" }
        Way { path: "OtherSettings/MusicTracks" }
        Way { path: "OtherSettings/SubmitBug" }
        Way { path: "OtherSettings/Credits" }
        Way { path: "OtherSettings/TermsandConditions" }
        Way { path: "OtherSettings/PrivacyPolicy" }
        Way { path: "OtherSettings/TermsOptIn" }
    }
    Page {
        path: "Connectivity"
        Way { path: "Connectivity/SignIn" }
        Way { path: "Connectivity/SignOut" }
        Way { path: "Connectivity/Link" }
        Way { path: "Connectivity/Unlink" }
        Label { width: parent.width; height: 70; path: "Connectivity/NoService"; kind: "small"; tone: Theme.muted }
    }
    Column { // by this number the support finds him
        anchors { right: parent.right; top: tabs.top }
        width: side.width
        Label { width: parent.width; height: 40; key: "connectivity"; kind: "caption"; tone: Theme.muted }
        Label {
            width: parent.width; path: "CustomerID"; kind: "caption"; tone: Theme.faint
            wrapMode: Text.WrapAnywhere; fontSizeMode: Text.FixedSize
        }
    }
    Column {
        id: side
        anchors { right: parent.right; bottom: parent.bottom }
        width: 300
        spacing: Theme.gap
        Button { width: parent.width; path: "Help"; icon: "icons/help"; CountMark { path: "Help/Unread" } }
        Button { width: parent.width; path: "Save"; icon: "icons/save"; weight: "primary" }
        Button { width: parent.width; path: "Exit"; icon: "icons/exit"; weight: "quiet" }
    }
}
