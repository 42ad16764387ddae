import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1300
    panelHeight: 700
    Label {
        width: parent.width; height: 84; path: "Text"; tone: Theme.muted
        wrapMode: Text.WordWrap; fontSizeMode: Text.Fit; verticalAlignment: Text.AlignTop
    }
    Column {
        id: offers
        y: 104
        width: parent.width
        spacing: Theme.gap
        Repeater {
            model: here.at("Offers").rows
            Rectangle {
                width: offers.width
                height: 132
                radius: Theme.radius
                color: Theme.raised
                Rectangle {
                    x: 16; y: 16; width: 240; height: 100; radius: Theme.radius - 4; color: "#f4f6fa"
                    Picture { anchors { fill: parent; margins: 10 } path: "Logo" }
                }
                Label {
                    anchors { left: parent.left; leftMargin: 284; right: take.left; rightMargin: 24 }
                    height: parent.height; path: "Task"; wrapMode: Text.WordWrap; fontSizeMode: Text.Fit
                }
                Button {
                    id: take
                    anchors { right: parent.right; rightMargin: 22; verticalCenter: parent.verticalCenter }
                    width: 260; path: "Take"; icon: element.enabled ? "icons/credits" : ""
                }
            }
        }
    }
}
