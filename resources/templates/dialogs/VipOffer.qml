import QtQuick
import kit
import theme

Dialog {
    id: dialog
    panelWidth: 1360
    panelHeight: 800
    Clock { path: "Clock" }
    Row {
        id: offers
        anchors.fill: parent
        spacing: Theme.gap
        Repeater {
            model: here.at("Offers").rows
            Rectangle {
                width: (offers.width - offers.spacing) / 2
                height: offers.height
                radius: Theme.radius
                color: Theme.raised
                Label { x: 32; y: 24; width: parent.width - 64; height: 70; path: "Title"; kind: "heading"; tone: Theme.gold }
                VipLines { x: 32; y: 116; width: parent.width - 64 }
                Button {
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 24 }
                    path: "Buy"; weight: "primary"
                }
            }
        }
    }
}
