import QtQuick
import kit
import scene
import theme

Dialog {
    id: dialog
    readonly property bool choosing: here.at("Managers").shown
    readonly property int wanted: here.at("Managers").chosen // whom he has tapped, -1: nobody
    property int near: -1                                    // whose card lies beside the picture of him
    readonly property int strip: 360                         // where all of them stand
    readonly property real cardWidth: managers.width * 0.45 - Theme.gap // of the one beside him
    panelWidth: choosing ? 1700 : 1100
    panelHeight: choosing ? 960 : 720

    onWantedChanged: turn.restart()
    SequentialAnimation {
        id: turn
        NumberAnimation { target: managers; property: "opacity"; to: 0; duration: 250 }
        ScriptAction { script: dialog.near = dialog.wanted }
        PauseAnimation { duration: dialog.wanted < 0 ? 350 : 750 } // the camera is on its way
        NumberAnimation { target: managers; property: "opacity"; to: 1; duration: 250 }
    }

    component Manager: Rectangle {
        id: card
        property string path
        property int place
        readonly property bool isNear: dialog.near === place
        readonly property real third: (managers.width - 2 * Theme.gap) / 3
        x: isNear ? managers.width - width : place * (third + Theme.gap)
        width: isNear ? dialog.cardWidth : third
        height: managers.height
        visible: isNear || dialog.near < 0
        radius: Theme.radius
        color: area.pressed ? Theme.pressed : Theme.raised
        Tap { id: area; path: card.path + "/Figure"; enabled: element.enabled && dialog.wanted < 0 }
        Picture {
            id: figure; anchors { top: parent.top; topMargin: 20; horizontalCenter: parent.horizontalCenter }
            width: parent.width - 60; height: card.isNear ? 60 : dialog.strip - 30; name: card.path.replace("Managers", "managers")
            opacity: card.isNear ? 0 : 1 - office.presence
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
            kind: card.isNear ? "body" : "small"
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
            id: select
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 20 }
            anchors.bottomMargin: card.isNear ? 40 + Theme.touch : 20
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

    ManagersOffice { // over their drawings, but under the card beside it
        id: office
        width: managers.width - (dialog.cardWidth + Theme.gap) * closeness
        height: dialog.strip + (managers.height - dialog.strip) * closeness
        largest: Qt.size(managers.width, managers.height)
        z: dialog.near < 0 ? 1 : 0
        visible: dialog.choosing
        managers: [0, 1, 2]
        closeTo: dialog.wanted
    }
    Item {
        id: managers
        anchors.fill: parent
        visible: dialog.choosing
        Manager { path: "Managers/suit"; place: 0 }
        Manager { path: "Managers/tactical"; place: 1 }
        Manager { path: "Managers/training"; place: 2 }
        Button {
            anchors { right: parent.right; bottom: parent.bottom; margins: 20 }
            width: dialog.cardWidth - 40; path: "Back"
            visible: dialog.near >= 0
        }
    }
    Repeater { // they can be tapped
        model: ["suit", "tactical", "training"]
        Rectangle {
            readonly property var figure: here.at("Managers/" + modelData + "/Figure")
            x: managers.width * (index + 0.5) / 3 - width / 2; y: 6; z: 1
            width: 44; height: width; radius: width / 2
            color: Theme.surface
            opacity: office.presence // the heads of the drawings are higher
            Picture { anchors { fill: parent; margins: 6 } name: "icons/down"; tint: Theme.gold }
            visible: dialog.choosing && dialog.wanted < 0 && office.closeness === 0 && figure.enabled
        }
    }
}
