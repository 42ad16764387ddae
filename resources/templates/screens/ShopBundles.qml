import QtQuick
import kit
import theme

Row {
    id: page
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; topMargin: 52; bottomMargin: 28 }
    spacing: Theme.gap
    Repeater {
        model: here.at("Bundles").rows
        Rectangle {
            readonly property bool isOffer: here.at("TimeLeft").shown
            width: (page.width - 3 * Theme.gap) / 4
            height: page.height
            radius: Theme.radius
            color: Theme.surface
            border { color: isOffer ? Theme.gold : Theme.line; width: isOffer ? 4 : 2 }
            Label {
                x: 28; y: 24; width: parent.width - 56; height: 44; path: "Banner"; kind: "caption"; tone: Theme.gold
                capitals: true
            }
            Label { x: 28; y: 72; width: parent.width - 56; height: 100; path: "Title"; kind: "heading"; font.pixelSize: 54 }
            Rectangle { x: 28; y: 200; width: parent.width - 56; height: 2; color: Theme.line }
            BundleCard { x: 28; y: 240; width: parent.width - 56; large: true }
            Row {
                anchors { horizontalCenter: parent.horizontalCenter; bottom: was.top; bottomMargin: 20 }
                visible: parent.isOffer
                spacing: 16
                Picture { anchors.verticalCenter: parent.verticalCenter; width: 44; height: 44; name: "icons/schedule"; tint: Theme.gold }
                Label { path: "TimeLeft"; kind: "heading"; tone: Theme.gold }
                Clock { path: "TimeLeft" }
            }
            Label {
                id: was
                anchors { horizontalCenter: parent.horizontalCenter; bottom: buy.top; bottomMargin: 12 }
                height: 44; path: "Was"; kind: "strong"; tone: Theme.muted; font.strikeout: true
            }
            Button {
                id: buy
                anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 24 }
                path: "Buy"
                weight: parent.isOffer ? "primary" : "normal"
            }
        }
    }
}
