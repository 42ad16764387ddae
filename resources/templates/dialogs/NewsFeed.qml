import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1480
    panelHeight: 1000
    Column {
        anchors.centerIn: parent
        spacing: Theme.gap
        Spinner { anchors.horizontalCenter: parent.horizontalCenter; visible: here.at("WaitingForResponse").shown }
        Label { path: "NoAnswer"; tone: Theme.muted }
        Button { anchors.horizontalCenter: parent.horizontalCenter; path: "RetryButton"; weight: "primary" }
    }
    List {
        anchors {
            left: parent.left; right: parent.right; top: parent.top
            bottom: foot.top; bottomMargin: foot.height > 0 ? 16 : 0
        }
        path: "Articles"
        delegate: ListRow {
            height: here.shown ? 226 : 0
            Rectangle {
                id: image
                anchors { left: parent.left; top: parent.top; bottom: parent.bottom; margins: 14 }
                width: 352
                radius: 8
                color: Theme.raised
                Picture { anchors { fill: parent; margins: 8 } path: "Image"; missing: "KXC_Logo" }
                Picture { anchors.centerIn: parent; width: 88; height: 88; visible: here.at("PlayButton").shown; name: "icons/play" }
            }
            Column {
                anchors { left: image.right; leftMargin: 28; right: date.left; rightMargin: 20; verticalCenter: parent.verticalCenter }
                spacing: 8
                Label { width: parent.width; path: "Title"; kind: "heading" }
                Label {
                    width: parent.width; path: "Category"; kind: "small"; tone: Theme.muted
                    wrapMode: Text.WordWrap; maximumLineCount: 3; fontSizeMode: Text.FixedSize
                }
            }
            Label {
                id: date; anchors { right: parent.right; rightMargin: 24; top: parent.top; topMargin: 20 }
                path: "Date"; kind: "caption"; tone: Theme.muted
            }
            Chevron {
                anchors { right: parent.right; rightMargin: 24; bottom: parent.bottom; bottomMargin: 28 }
                rotation: -90; visible: here.enabled
            }
        }
    }
    Item {
        id: foot
        anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
        height: more.visible || pages.width > 0 ? Theme.touch : 0
        SocialMedia { id: pages; columns: 5 }
        Button { id: more; anchors.horizontalCenter: parent.horizontalCenter; path: "LoadMore" }
    }
}
