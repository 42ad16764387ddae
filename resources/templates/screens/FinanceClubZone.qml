import QtQuick
import kit
import theme

Item {
    id: zone
    Panel {
        id: sponsor
        width: parent.width
        height: 200
        Picture { id: logo; anchors.verticalCenter: parent.verticalCenter; width: 360; height: 130; path: "Sponsor/Logo" }
        Column {
            anchors {
                left: logo.visible ? logo.right : parent.left; leftMargin: logo.visible ? 36 : 0
                right: parent.right; verticalCenter: parent.verticalCenter
            }
            Label { key: "sponsor"; kind: logo.visible ? "caption" : "title"; tone: logo.visible ? Theme.muted : Theme.text }
            Label { width: parent.width; path: "Sponsor/Amount"; kind: "heading" }
            Label { width: parent.width; path: "Sponsor/Length"; tone: Theme.muted }
        }
        Button { anchors { right: parent.right; verticalCenter: parent.verticalCenter } path: "Sponsor/Choose"; weight: "primary" }
    }
    Grid {
        anchors { top: sponsor.bottom; topMargin: Theme.gap; bottom: total.top; bottomMargin: Theme.gap }
        columns: 2
        spacing: Theme.gap
        Repeater {
            model: here.at("Streams").rows
            Panel {
                width: (zone.width - Theme.gap) / 2
                height: (zone.height - sponsor.height - total.height - 3 * Theme.gap) / 2
                Label { width: parent.width - stars.width; path: "Title"; kind: "heading" }
                Stars { id: stars; anchors.right: parent.right; y: 10; path: "Level"; size: 26 }
                Label {
                    anchors { left: parent.left; right: bonus.left; rightMargin: Theme.gap; bottom: parent.bottom }
                    path: "Total"; kind: "title"
                }
                Label {
                    id: bonus; anchors { right: parent.right; bottom: parent.bottom; bottomMargin: 8 }
                    path: "Bonus"; tone: Theme.good
                }
            }
        }
    }
    Panel {
        id: total
        anchors.bottom: parent.bottom
        width: parent.width
        height: Theme.tall ? 116 : 100
        Column {
            anchors.verticalCenter: parent.verticalCenter
            spacing: Theme.tall ? 12 : 0
            Label { height: 44; path: "Total/Title"; kind: "heading" }
            Label { height: 32; key: "club-zone-basis"; kind: "caption"; tone: Theme.muted }
        }
        Label { anchors { right: parent.right; verticalCenter: parent.verticalCenter } path: "Total"; kind: "title" }
    }
}
