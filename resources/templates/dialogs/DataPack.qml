import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1500
    panelHeight: 1000
    closable: here.at("Close").shown
    Label {
        id: about
        width: parent.width; path: "Description"; kind: "small"; tone: Theme.muted
        wrapMode: Text.WordWrap; fontSizeMode: Text.FixedSize
    }
    Rectangle { // what suits everybody comes first
        id: standard
        readonly property bool chosen: here.at("Standard").selected
        anchors { top: about.bottom; topMargin: 16 }
        width: parent.width
        height: 124
        radius: Theme.radius
        color: chosen ? Theme.faded(Theme.accent, 0.16) : Theme.raised
        border { color: chosen ? Theme.accent : "transparent"; width: 2 }
        Column {
            anchors { left: parent.left; leftMargin: 28; right: take.left; rightMargin: 28; verticalCenter: parent.verticalCenter }
            Label { width: parent.width; height: 48; path: "Standard"; kind: "strong" }
            Label { width: parent.width; height: 40; path: "Standard/Hint"; kind: "small"; tone: Theme.muted }
        }
        Button {
            id: take
            anchors { right: parent.right; rightMargin: 18; verticalCenter: parent.verticalCenter }
            width: 260; path: "RandomPack"; weight: "primary"
        }
    }
    Row {
        id: find
        anchors { top: standard.bottom; topMargin: 20 }
        spacing: 16
        Input { width: 560; path: "searchtext"; onEntered: here.at("searchbtn").click() }
        Button { path: "searchbtn"; textPath: ""; icon: "icons/search"; width: Theme.touch + 20 }
        Button { path: "closebtn"; textPath: ""; icon: "icons/close"; weight: "quiet"; width: Theme.touch + 20 }
    }
    Button {
        anchors { right: parent.right; top: find.top }
        width: Math.min(implicitWidth, parent.width - find.width - 16)
        path: "CreateButton"; weight: "quiet"; icon: "icons/plus"
    }
    Item {
        anchors { top: find.bottom; topMargin: 20; left: parent.left; right: parent.right; bottom: parent.bottom }
        List {
            anchors.fill: parent
            path: "Packs"
            delegate: ListRow {
                height: 100
                Label { x: 28; width: 560; height: parent.height; path: "Name"; kind: "strong" }
                Stars { x: 620; anchors.verticalCenter: parent.verticalCenter; path: "Stars"; count: 5; size: 32 }
                Row {
                    anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
                    spacing: 14
                    Button { path: "Report"; weight: "quiet" }
                    Button { path: "Select"; width: 240 }
                }
            }
        }
        Spinner { anchors.centerIn: parent; visible: here.at("WaitingForResponse").shown }
        Column {
            anchors.centerIn: parent
            spacing: 20
            Label { path: "NoAnswer"; tone: Theme.muted }
            Button { anchors.horizontalCenter: parent.horizontalCenter; path: "RetryButton" }
        }
    }
}
