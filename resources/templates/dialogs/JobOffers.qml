import QtQuick
import kit
import theme

Dialog {
    id: dialog
    panelWidth: 1720
    panelHeight: 960

    component Judged: Item {
        property alias key: heading.key
        property alias path: stars.path
        width: parent.width
        height: 78
        Label { id: heading; width: parent.width; height: 36; kind: "caption"; tone: Theme.muted; horizontalAlignment: Text.AlignHCenter }
        Stars { id: stars; y: 38; anchors.horizontalCenter: parent.horizontalCenter; size: 32 }
    }

    Label {
        id: message
        width: parent.width - (exit.visible ? exit.width + Theme.gap : 0)
        height: Theme.touch
        path: "Message"
        tone: Theme.muted
        wrapMode: Text.WordWrap
        maximumLineCount: 2
        fontSizeMode: Text.Fit
    }
    Button { id: exit; anchors.right: parent.right; path: "ExitButton"; icon: "icons/exit"; weight: "quiet" }
    Row {
        id: offers
        anchors { top: message.bottom; topMargin: Theme.gap; bottom: parent.bottom; horizontalCenter: parent.horizontalCenter }
        spacing: Theme.gap
        Repeater {
            model: here.at("Offers").rows
            Rectangle {
                width: (dialog.width > 0 ? message.parent.width - 2 * Theme.gap : 0) / 3
                height: offers.height
                radius: Theme.radius
                color: Theme.raised
                Column {
                    anchors { left: parent.left; right: parent.right; top: parent.top; margins: Theme.padding }
                    spacing: 10
                    Crest { anchors.horizontalCenter: parent.horizontalCenter; width: 170; height: 170; path: "Badge" }
                    Label { width: parent.width; path: "Club"; kind: "heading"; horizontalAlignment: Text.AlignHCenter }
                    Row {
                        id: league
                        anchors.horizontalCenter: parent.horizontalCenter
                        spacing: 14
                        Flag { id: flag; anchors.verticalCenter: parent.verticalCenter; path: "Flag" }
                        Label {
                            width: Math.min(implicitWidth, league.parent.width - flag.width - 14); height: 44
                            path: "League"; kind: "small"; tone: Theme.muted
                        }
                    }
                    Item { width: 1; height: 4 }
                    Judged { key: "overall-rating"; path: "OverallRating" }
                    Judged { key: "finance-rating"; path: "FinanceRating" }
                }
                Button {
                    id: info
                    anchors { left: parent.left; bottom: parent.bottom; margins: Theme.padding }
                    width: parent.width * 0.35; path: "Info"
                }
                Button {
                    anchors { left: info.right; leftMargin: 16; right: parent.right; bottom: parent.bottom; margins: Theme.padding }
                    path: "ApplyBtn"; weight: "primary"
                }
            }
        }
    }
}
