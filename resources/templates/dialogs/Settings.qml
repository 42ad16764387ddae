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
        height: Theme.touch + 8
        visible: here.at(path).shown
        Label { height: Theme.touch; width: parent.width - 460 - Theme.gap; path: setting.path + "/Text"; kind: "strong" }
        Item { id: place; anchors.right: parent.right; width: 460; height: Theme.touch }
        Rectangle { anchors.bottom: parent.bottom; width: parent.width; height: 1; color: Theme.line }
    }
    component Switch: Setting { id: row; Toggle { anchors { right: parent.right; verticalCenter: parent.verticalCenter } path: row.path + "/Button" } }
    component Way: Setting { id: row; Button { width: parent.width; path: row.path + "/Button" } }

    Tabs { id: tabs; width: parent.width - side.width - 44; path: "Headers" }
    Column {
        anchors { top: tabs.bottom; topMargin: 18; left: parent.left }
        width: tabs.width
        spacing: 6
        visible: here.at("GameSettings").shown
        Way { path: "GameSettings/Language" }
        Way { path: "GameSettings/DataPack" }
        Way { path: "GameSettings/ChangeName" }
        Setting { path: "GameSettings/Currency"; Tabs { width: parent.width; path: "GameSettings/Currency/Button" } }
        Switch { path: "GameSettings/Music" }
        Switch { path: "GameSettings/SFX" }
        Switch { path: "GameSettings/IMAGES" }
    }
    Column {
        anchors { top: tabs.bottom; topMargin: 18; left: parent.left }
        width: tabs.width
        spacing: 6
        visible: here.at("OtherSettings").shown
        Way { path: "OtherSettings/SubmitBug" }
        Way { path: "OtherSettings/TermsOptIn" }
        Way { path: "OtherSettings/PrivacyPolicy" }
        Way { path: "OtherSettings/TermsandConditions" }
        Way { path: "OtherSettings/MusicTracks" }
        Way { path: "OtherSettings/Credits" }
    }
    Column {
        anchors { top: tabs.bottom; topMargin: 18; left: parent.left }
        width: tabs.width
        spacing: 6
        visible: here.at("Connectivity").shown
        Way { path: "Connectivity/SignIn" }
        Way { path: "Connectivity/Link" }
        Way { path: "Connectivity/Unlink" }
        Label { width: parent.width; height: 70; path: "Connectivity/NoService"; kind: "small"; tone: Theme.muted }
        Label { width: parent.width; height: 50; path: "Connectivity/CustomerID"; kind: "caption"; tone: Theme.faint }
    }
    Column {
        id: side
        anchors { right: parent.right; bottom: parent.bottom }
        width: 300
        spacing: Theme.gap
        Button { width: parent.width; path: "Save"; icon: "icons/save"; weight: "primary" }
        Button { width: parent.width; path: "Exit"; icon: "icons/exit"; weight: "quiet" }
    }
}
