import QtQuick
import kit
import theme

Item {
    id: page
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; topMargin: 52; bottomMargin: 28 }

    component Main: Rectangle { // what the page is about
        id: main
        property string path
        readonly property var from: here.at(path)
        width: 720
        height: page.height
        radius: Theme.radius
        visible: from.shown
        border { color: Theme.gold; width: 3 }
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.raised }
            GradientStop { position: 1; color: Theme.surface }
        }
    }
    component Part: Row {
        id: part
        property string path
        property string icon
        height: 72
        spacing: 24
        Picture { anchors.verticalCenter: parent.verticalCenter; width: 64; height: 64; name: part.icon }
        Label { width: 540; height: 72; path: part.path; kind: "heading" }
    }

    Clock { path: "Clock" }
    Clock { path: "Offer/TimeLeft" }
    Main {
        path: "Offer"
        Label {
            x: 36; y: 30; height: 48; path: "Offer/Banner"; kind: "strong"; tone: Theme.gold
            capitals: true
        }
        Row {
            anchors { right: parent.right; rightMargin: 36 }
            y: 30
            height: 48
            spacing: 14
            visible: here.at("Offer/TimeLeft").shown
            Picture { anchors.verticalCenter: parent.verticalCenter; width: 40; height: 40; name: "icons/schedule"; tint: Theme.gold }
            Label { height: 48; path: "Offer/TimeLeft"; kind: "number"; tone: Theme.gold }
        }
        Label { x: 36; y: 92; width: parent.width - 72; height: 90; path: "Offer/Title"; kind: "title" }
        Rectangle { x: 36; y: 200; width: parent.width - 72; height: 2; color: Theme.line }
        Column {
            x: 36; y: 236
            spacing: 28
            Part { path: "Offer/Credits"; icon: "icons/credits" }
            Part { path: "Offer/Cash"; icon: "icons/cash" }
            Part { path: "Offer/Boosts"; icon: "icons/boosts" }
        }
        Label {
            anchors { horizontalCenter: parent.horizontalCenter; bottom: buyOffer.top; bottomMargin: 16 }
            height: 48; path: "Offer/Was"; kind: "strong"; tone: Theme.muted; font.strikeout: true
        }
        Button {
            id: buyOffer
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 32 }
            path: "Offer/Buy"
            weight: "primary"
        }
    }
    Main {
        path: "Vip"
        Label { x: 36; y: 36; width: parent.width - 72; height: 90; path: "Vip/Title"; kind: "title"; tone: Theme.gold }
        Rectangle { x: 36; y: 150; width: parent.width - 72; height: 2; color: Theme.line }
        Column {
            x: 36; y: 190
            spacing: 26
            Repeater {
                model: here.at("Vip/Lines").rows
                Row {
                    spacing: 20
                    Picture { anchors.verticalCenter: parent.verticalCenter; width: 44; height: 44; name: "icons/tick"; tint: Theme.gold }
                    Label { width: 580; text: here.text; kind: "heading" }
                }
            }
        }
        Button {
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 32 }
            path: "Vip/Buy"
            weight: "primary"
        }
    }

    Item {
        id: side
        x: 720 + Theme.gap
        width: page.width - x
        height: page.height

        Row { // gifts and membership
            id: gifts
            height: 150
            spacing: Theme.gap
            Rectangle {
                readonly property var pack: here.at("FreePack")
                width: side.width - (vip.visible ? vip.width + Theme.gap : 0)
                height: parent.height
                radius: Theme.radius
                color: pack.selected ? Theme.accent : Theme.surface
                border { color: Theme.line; width: pack.selected ? 0 : 2 }
                Picture {
                    id: gift
                    x: 32; anchors.verticalCenter: parent.verticalCenter; width: 76; height: 76; name: "icons/star"
                    tint: parent.pack.selected ? Theme.accentInk : Theme.gold
                }
                Column {
                    anchors {
                        left: gift.right; leftMargin: 28; right: parent.right; rightMargin: 24
                        verticalCenter: parent.verticalCenter
                    }
                    Label {
                        width: parent.width; path: "FreePack"; kind: "heading"; capitals: true
                        tone: here.at("FreePack").selected ? Theme.accentInk : Theme.text
                    }
                    Label {
                        width: parent.width; path: "FreePack/State"; kind: "strong"
                        tone: here.at("FreePack").selected ? Theme.accentInk : Theme.muted
                    }
                }
                Tap { path: "FreePack" }
            }
            Button { id: vip; width: 320; height: parent.height; path: "VipButton"; icon: "icons/vip" }
        }
        Grid {
            id: ways
            anchors { top: gifts.bottom; topMargin: Theme.gap }
            columns: 4
            spacing: Theme.gap
            Repeater {
                model: here.at("Ways").rows
                Rectangle {
                    width: (side.width - 3 * Theme.gap) / 4
                    height: 300
                    radius: Theme.radius
                    color: tap.pressed ? Theme.pressed : Theme.surface
                    border { color: Theme.line; width: 2 }
                    Label {
                        x: 8; y: 16; width: parent.width - 16; height: 40; path: "Title"; kind: "caption"; tone: Theme.muted
                        horizontalAlignment: Text.AlignHCenter; capitals: true
                    }
                    Picture { anchors.horizontalCenter: parent.horizontalCenter; y: 68; width: 76; height: 76; path: "Icon" }
                    Label {
                        x: 12; y: 152; width: parent.width - 24; height: 60; path: "Amount"; kind: "heading"
                        horizontalAlignment: Text.AlignHCenter
                    }
                    Rectangle { x: 16; y: 220; width: parent.width - 32; height: 64; radius: 10; color: Theme.raised }
                    Row {
                        anchors.horizontalCenter: parent.horizontalCenter
                        y: 220
                        height: 64
                        spacing: 12
                        Picture {
                            anchors.verticalCenter: parent.verticalCenter; visible: here.at("Price").selected; width: 34
                            height: 34; name: "icons/credits"
                        }
                        Label { height: 64; path: "Price"; kind: "number" }
                    }
                    Tap { id: tap }
                }
            }
        }
        Rectangle {
            anchors { top: ways.bottom; topMargin: Theme.gap; bottom: parent.bottom }
            width: parent.width
            radius: Theme.radius
            color: Theme.surface
            border { color: Theme.line; width: 2 }
            visible: here.at("Spotlight").shown
            Label {
                x: 28; y: 16; height: 48; path: "Spotlight"; kind: "caption"; tone: Theme.muted
                capitals: true
            }
            Picture {
                id: onward
                anchors { right: parent.right; rightMargin: 24 } y: 20; width: 40; height: 40; name: "icons/continue"
                tint: Theme.muted
            }
            Row {
                anchors { right: onward.left; rightMargin: 20 }
                y: 16
                height: 48
                spacing: 12
                Picture { anchors.verticalCenter: parent.verticalCenter; width: 32; height: 32; name: "icons/schedule"; tint: Theme.muted }
                Label { height: 48; path: "Spotlight/TimeLeft"; kind: "number"; tone: Theme.muted }
            }
            Row {
                id: stars
                anchors { fill: parent; margins: 24; topMargin: 70 }
                Repeater {
                    model: here.at("Spotlight/Players").rows
                    Item {
                        anchors.verticalCenter: parent.verticalCenter
                        width: stars.width / 4
                        height: Math.min(stars.height, width) // a tablet has more
                        Picture {
                            id: photo; anchors.horizontalCenter: parent.horizontalCenter; width: height
                            height: parent.height - 56; path: "Photo"
                        }
                        Rating { anchors { right: photo.right; rightMargin: -30; top: parent.top } width: 76; height: 76; path: "Rating" }
                        Label {
                            anchors.bottom: parent.bottom; width: parent.width - 12; height: 50; path: "Name"; kind: "strong"
                            horizontalAlignment: Text.AlignHCenter
                        }
                    }
                }
            }
            Tap { path: "Spotlight" }
        }
    }
}
