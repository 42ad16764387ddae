import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1500
    panelHeight: 980
    closable: here.at("Close").shown
    Label {
        id: about
        width: parent.width; height: 90; path: "Description"; kind: "small"; tone: Theme.muted
        wrapMode: Text.WordWrap; fontSizeMode: Text.Fit; verticalAlignment: Text.AlignTop
    }
    Row {
        id: find
        anchors { top: about.bottom; topMargin: 12 }
        spacing: 16
        Input { width: 700; path: "searchtext"; onEntered: here.at("searchbtn").click() }
        Button { path: "searchbtn"; textPath: ""; icon: "icons/search"; width: Theme.touch + 20 }
        Button { path: "closebtn"; textPath: ""; icon: "icons/close"; weight: "quiet"; width: Theme.touch + 20 }
    }
    Item {
        anchors { top: find.bottom; topMargin: 20; left: parent.left; right: parent.right; bottom: ways.top; bottomMargin: 20 }
        List {
            anchors.fill: parent
            path: "Packs"
            delegate: ListRow {
                height: 112
                Label { x: 28; width: 560; height: parent.height; path: "Name"; kind: "strong" }
                Stars { x: 620; anchors.verticalCenter: parent.verticalCenter; path: "Stars"; count: 5; size: 32 }
                Row {
                    anchors { right: parent.right; rightMargin: 12; verticalCenter: parent.verticalCenter }
                    spacing: 14
                    Button { path: "Report"; weight: "quiet" }
                    Button { path: "Select"; width: 240; weight: "primary" }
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
    Row {
        id: ways
        anchors { left: parent.left; bottom: parent.bottom }
        spacing: Theme.gap
        Button { path: "RandomPack"; width: Math.max(360, implicitWidth) }
        Button { path: "CreateButton"; weight: "quiet"; icon: "icons/plus" }
    }
}
