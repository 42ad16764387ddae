import QtQuick
import kit
import scene
import theme

Dialog {
    id: dialog
    readonly property bool choosing: here.at("Managers").shown
    panelWidth: choosing ? 1700 : 1100
    panelHeight: choosing ? 960 : 720

    component Manager: Rectangle {
        id: card
        property string path
        width: (managers.width - 2 * Theme.gap) / 3
        height: managers.height
        radius: Theme.radius
        color: area.pressed ? Theme.pressed : Theme.raised
        Tap { id: area; path: card.path + "/Select" }
        Picture {
            id: figure; anchors { top: parent.top; topMargin: 20; horizontalCenter: parent.horizontalCenter }
            width: parent.width - 60; height: 290; name: card.path.replace("Managers", "managers")
            opacity: 1 - office.presence
        }
        Label {
            id: title
            anchors { top: figure.bottom; topMargin: 14; left: parent.left; right: parent.right; margins: 20 }
            horizontalAlignment: Text.AlignHCenter; path: card.path + "/ScreenTitle"; kind: "heading"
        }
        Label {
            anchors {
                top: title.bottom; topMargin: 8; left: parent.left; right: parent.right; margins: 24
                bottom: benefit.top; bottomMargin: 8
            }
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignTop
            path: card.path + "/ManagerOverview"
            kind: "small"
            tone: Theme.muted
            wrapMode: Text.WordWrap
            fontSizeMode: Text.Fit
        }
        Label {
            id: benefit
            anchors { bottom: select.top; bottomMargin: 14; left: parent.left; right: parent.right; margins: 20 }
            horizontalAlignment: Text.AlignHCenter; path: card.path + "/ManagerBenefits"; kind: "strong"
            tone: Theme.good
        }
        Button {
            id: select; anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 20 }
            path: card.path + "/Select"; weight: "primary"
        }
    }

    Column {
        width: parent.width
        spacing: 18
        visible: here.at("Details").shown
        Label { width: parent.width; path: "NameText"; tone: Theme.muted }
        Input { width: parent.width; path: "NameInputField"; maximumLength: 20; first: true }
        Item { width: 1; height: 8 }
        Label { width: parent.width; path: "DoBText"; tone: Theme.muted }
        Row {
            width: parent.width
            spacing: Theme.gap
            DropDown { width: (parent.width - Theme.gap) * 0.6; path: "DOBDropDown/Month" }
            DropDown { width: (parent.width - Theme.gap) * 0.4; path: "DOBDropDown/Year" }
        }
    }
    Button {
        anchors { right: parent.right; bottom: parent.bottom } width: 320; visible: !dialog.choosing
        path: "Confirm"; weight: "primary"
    }

    Row {
        id: managers
        anchors.fill: parent
        spacing: Theme.gap
        visible: dialog.choosing
        Manager { path: "Managers/suit" }
        Manager { path: "Managers/tactical" }
        Manager { path: "Managers/training" }
    }
    ManagersOffice { // over their drawings
        id: office
        width: managers.width
        height: 320
        visible: dialog.choosing
        managers: [0, 1, 2]
    }
}
