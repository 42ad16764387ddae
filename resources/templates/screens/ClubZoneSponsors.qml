import QtQuick
import kit
import theme

Item {
    id: page
    Grid {
        id: offers
        anchors { fill: parent; margins: Theme.margin }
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
                Shirt {
                    id: shirt
                    anchors { left: parent.left; leftMargin: -8; top: parent.top; topMargin: -16 }
                    width: 136; height: 136; path: "Shirt"
                    Picture { anchors.centerIn: parent; anchors.verticalCenterOffset: 4; width: 72; height: 30; path: "Logo" }
                }
                Label {
                    anchors { left: shirt.right; leftMargin: 16; right: parent.right; verticalCenter: shirt.verticalCenter }
                    path: "Name"; kind: "heading"
                }
                Column {
                    id: lines
                    y: 124
                    width: parent.width
                    Repeater {
                        model: here.at("Lines").rows
                        Item {
                            width: lines.width
                            height: 37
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
                Label {
                    anchors.bottom: parent.bottom; width: parent.width; height: 60; path: "Until"; kind: "small"
                    tone: Theme.accentText
                }
            }
        }
    }
}
