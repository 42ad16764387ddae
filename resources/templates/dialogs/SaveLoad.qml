import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1720
    panelHeight: 960
    beside: tabs.visible ? tabs.width + 16 : 0

    component Fact: Column {
        property string key
        property alias path: value.path
        anchors.verticalCenter: parent.verticalCenter
        opacity: value.text === "" ? 0 : 1 // a club has no place before its first match
        Label { width: parent.width; height: 34; key: parent.key; kind: "caption"; tone: Theme.muted }
        Label { id: value; width: parent.width; height: 44; kind: "number" }
    }

    component Slot: Rectangle {
        width: ListView.view.width - 20
        height: 128
        radius: Theme.radius
        color: Theme.raised
        Crest { id: crest; x: 20; anchors.verticalCenter: parent.verticalCenter; width: 96; height: 96; path: "Save/ClubBadge" }
        Picture { anchors.centerIn: crest; width: 64; height: 64; name: "icons/warning"; tint: Theme.bad; visible: damaged.visible }
        Picture { anchors.centerIn: crest; width: 56; height: 56; name: "icons/plus"; tint: Theme.muted; visible: free.visible }
        Column {
            id: names
            anchors { left: crest.right; leftMargin: 24; verticalCenter: parent.verticalCenter }
            width: 380
            Label { width: parent.width; height: 48; path: "Save/Name"; kind: "strong"; visible: !damaged.visible && !free.visible }
            Label {
                width: parent.width; height: 36; path: "Save/Challenge"; kind: "small"; tone: Theme.gold
                visible: text !== "" && here.at("Save").shown
            }
            Label { id: free; width: parent.width; height: 48; path: "Free"; kind: "strong" }
            Label { id: damaged; width: parent.width; height: 48; path: "Damaged"; kind: "strong" }
            Label { width: parent.width; height: 36; path: "Slot"; kind: "caption"; tone: Theme.muted }
        }
        Row {
            anchors { left: names.right; leftMargin: 20 }
            height: parent.height
            spacing: 20
            visible: here.at("Save").shown
            Fact { width: 116; key: "current-position"; path: "Save/Place" }
            Fact { width: 200; key: "Game-Date"; path: "Save/GameDate" }
            Fact { width: 260; key: "save-date"; path: "Save/SaveDate" }
        }
        Row {
            anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
            spacing: 12
            Button { width: 200; path: "BtnLoad"; weight: "primary" }
            Button { width: 260; path: "BtnSave"; weight: free.visible ? "primary" : "quiet" }
            Button { width: Theme.touch; path: "BtnCloud"; textPath: ""; icon: "icons/upload"; weight: "quiet" }
            Button { width: Theme.touch; path: "BtnDelete"; textPath: ""; icon: "icons/delete"; weight: "quiet" }
        }
    }

    Clock { path: "Clock" }
    Tabs { id: tabs; anchors { right: parent.right; rightMargin: Theme.touch } y: -104; width: 780; path: "Tabs" }
    Label { id: hint; width: parent.width; height: visible ? 64 : 0; path: "Hint"; tone: Theme.muted }
    List {
        id: slots
        anchors {
            top: hint.bottom; left: parent.left; right: parent.right
            bottom: below.visible ? below.top : parent.bottom; bottomMargin: below.visible ? Theme.gap : 0
        }
        path: "SaveSlots"
        spacing: 10
        delegate: Slot {}
    }
    List { anchors.fill: slots; path: "Copies"; spacing: slots.spacing; delegate: Slot {} }
    Label { anchors.centerIn: slots; path: "NoCopies"; tone: Theme.muted }
    Row {
        id: below
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: Theme.touch
        spacing: Theme.gap
        visible: another.element.shown || vip.element.shown
        Button { id: another; path: "NewGame"; icon: "icons/plus" }
        Button {
            id: vip
            width: parent.width - (another.element.shown ? another.width + parent.spacing : 0)
            path: "VIPPanel"
            textPath: ""
            weight: "quiet"
            Row {
                anchors.centerIn: parent
                height: parent.height
                spacing: 18
                Picture { anchors.verticalCenter: parent.verticalCenter; width: 48; height: 48; name: "icons/vip" }
                Label { height: parent.height; path: "VIPPanel"; kind: "button"; tone: Theme.gold }
                Label { height: parent.height; path: "VIPPanel/Offer"; kind: "small"; tone: Theme.muted }
            }
        }
    }
}
