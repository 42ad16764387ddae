import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1560
    panelHeight: 960
    Grid { // the days of the month
        id: days
        columns: 7
        spacing: 10
        Repeater {
            model: here.at("Days").rows
            Rectangle {
                readonly property int state: here.data.state ?? 0 // missed, today, logged in, coming
                width: 102; height: 102; radius: 10
                color: [Theme.background, Theme.accent, Theme.faded(Theme.good, 0.3), Theme.raised][state]
                border { width: state === 0 ? 2 : 0; color: Theme.line }
                Label {
                    anchors.centerIn: parent; text: here.text; kind: "heading"
                    tone: parent.state === 1 ? Theme.accentInk : parent.state === 0 ? Theme.faint : Theme.text
                }
                Picture {
                    anchors { right: parent.right; bottom: parent.bottom; margins: 6 }
                    width: 30; height: 30; name: "icons/tick"
                    visible: parent.state === 1 || parent.state === 2
                    tint: parent.state === 1 ? Theme.accentInk : Theme.good
                }
            }
        }
    }
    Column {
        anchors { left: days.right; leftMargin: 56; right: parent.right; top: parent.top }
        spacing: 12
        Label { width: parent.width; height: 48; path: "DaysLogged"; kind: "strong" }
        Progress { width: parent.width; path: "DaysLogged"; tone: Theme.gold }
        Item { width: 1; height: 4 }
        Repeater {
            model: here.at("Rewards").rows
            Rectangle {
                width: parent.width; height: 68; radius: 10
                color: Theme.raised
                opacity: here.selected ? 0.6 : 1
                Picture {
                    x: 20; anchors.verticalCenter: parent.verticalCenter; width: 34; height: 34; name: "icons/tick"
                    tint: here.selected ? Theme.good : Theme.pressed
                }
                Label { x: 74; width: 180; height: parent.height; path: "Day"; kind: "strong" }
                Row {
                    anchors { right: parent.right; rightMargin: 24 }
                    height: parent.height
                    spacing: 28
                    component Gift: Row {
                        id: gift
                        property string path
                        property string icon
                        height: parent.height
                        spacing: 10
                        visible: here.at(path).text !== ""
                        Picture { anchors.verticalCenter: parent.verticalCenter; width: 38; height: 38; name: gift.icon }
                        Label { height: parent.height; path: gift.path; kind: "number" }
                    }
                    Gift { path: "Boosts"; icon: "icons/boosts" }
                    Gift { path: "Credits"; icon: "icons/credits" }
                    Gift { path: "Points"; icon: "icons/experience" }
                }
            }
        }
    }
    Button { anchors { right: parent.right; bottom: parent.bottom } width: 320; path: "Continue"; weight: "primary" }
}
