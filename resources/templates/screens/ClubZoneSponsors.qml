import QtQuick
import kit
import theme

Item {
    id: page
    GroundsBar { id: bar; anchors { left: parent.left; right: parent.right; top: parent.top; margins: Theme.margin } barPath: "Bar" }
    Grid {
        id: offers
        anchors { fill: parent; margins: Theme.margin; topMargin: Theme.margin + Theme.touch + Theme.gap }
        columns: 4
        spacing: Theme.gap
        Repeater {
            model: here.at("Offers").rows
            Panel {
                id: offer
                width: (offers.width - 3 * Theme.gap) / 4
                height: (offers.height - Theme.gap) / 2
                opacity: here.enabled ? 1 : 0.4
                border { color: here.selected ? Theme.accent : Theme.line; width: here.selected ? 4 : 1 }
                Label { width: parent.width - 130; height: 50; path: "Name"; kind: "heading" }
                Shirt {
                    anchors { right: parent.right; top: parent.top; topMargin: -12 }
                    width: 120; height: 120; path: "Shirt"
                    Picture { anchors.centerIn: parent; anchors.verticalCenterOffset: 4; width: 62; height: 26; path: "Logo" }
                }
                Column {
                    id: lines
                    y: 94
                    width: parent.width
                    Repeater {
                        model: here.at("Lines").rows
                        Item {
                            width: lines.width
                            height: 41
                            Label { id: title; height: parent.height; path: "Title"; kind: "caption"; tone: Theme.muted }
                            Label {
                                anchors.right: parent.right
                                width: Math.min(implicitWidth, parent.width - title.implicitWidth - 12)
                                height: parent.height
                                path: "Value"
                                kind: "caption"
                            }
                        }
                    }
                }
                Button { anchors.bottom: parent.bottom; width: parent.width; height: 78; path: "Sign"; weight: "primary" }
                Label { anchors.bottom: parent.bottom; width: parent.width; height: 60; path: "Until"; kind: "small"; tone: Theme.accent }
            }
        }
    }
}
