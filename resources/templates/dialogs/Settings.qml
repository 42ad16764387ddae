import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1500
    panelHeight: 900

    component Setting: Item {
        id: setting
        property string path
        default property alias control: place.data
        width: parent.width
        height: Theme.touch + 16
        visible: here.at(path).shown
        Label { height: Theme.touch; width: parent.width / 2; path: setting.path + "/Text"; kind: "strong" }
        Item { id: place; anchors.right: parent.right; width: 460; height: Theme.touch }
        Rectangle { anchors.bottom: parent.bottom; width: parent.width; height: 1; color: Theme.line }
    }

    Column {
        anchors { left: parent.left; right: side.left; rightMargin: 44 }
        spacing: 12
        Setting { path: "Language"; Button { width: parent.width; path: "Language/Button" } }
        Setting { path: "ChangeName"; Button { width: parent.width; path: "ChangeName/Button"; icon: "icons/edit" } }
        Setting { path: "Currency"; Tabs { width: parent.width; path: "Currency/Button" } }
        Setting { path: "Music"; Toggle { anchors.right: parent.right; anchors.verticalCenter: parent.verticalCenter; path: "Music/Button" } }
        Setting { path: "SFX"; Toggle { anchors.right: parent.right; anchors.verticalCenter: parent.verticalCenter; path: "SFX/Button" } }
        Setting { path: "IMAGES"; Toggle { anchors.right: parent.right; anchors.verticalCenter: parent.verticalCenter; path: "IMAGES/Button" } }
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
