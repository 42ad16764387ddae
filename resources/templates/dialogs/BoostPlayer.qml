import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1780
    panelHeight: 760
    readonly property bool canPay: here.at("Confirm").enabled

    PlayerCard { id: card; width: 920; height: parent.height; path: "Card" }
    Item {
        anchors { left: card.right; leftMargin: 40; right: parent.right; top: parent.top; bottom: parent.bottom }
        Label {
            width: parent.width; height: 190; path: "Text"; kind: "small"; tone: Theme.muted
            wrapMode: Text.WordWrap; fontSizeMode: Text.Fit
            verticalAlignment: Text.AlignTop; lineHeight: Theme.tall ? 0.95 : 1.15
        }

        Rectangle { // what it changes
            y: 200
            width: parent.width
            height: 170
            radius: Theme.radius
            color: Theme.raised
            Picture { id: icon; x: 24; anchors.verticalCenter: parent.verticalCenter; width: 110; height: 110; path: "Icon" }
            Column {
                anchors { left: icon.right; leftMargin: 28; right: parent.right; rightMargin: 28; verticalCenter: parent.verticalCenter }
                spacing: 14
                Label { width: parent.width; path: "Before"; kind: "strong"; tone: Theme.muted }
                Row {
                    width: parent.width
                    spacing: 12
                    Picture {
                        anchors.verticalCenter: parent.verticalCenter; width: 34; height: 34
                        name: "icons/continue"; tint: Theme.accent
                    }
                    Label { width: parent.width - 46; path: "After"; kind: "heading" }
                }
                Progress { width: parent.width; path: "After"; tone: Theme.fitness(element.value) }
            }
        }
        Stepper {
            id: amount; anchors { left: parent.left; bottom: buttons.top; bottomMargin: Theme.gap } width: 360
            wraps: false; path: "Amount"
        }
        Row {
            anchors { right: parent.right; verticalCenter: amount.verticalCenter }
            height: Theme.touch
            spacing: 16
            Picture { anchors.verticalCenter: parent.verticalCenter; width: 44; height: 44; name: "icons/boosts" }
            Label {
                width: Math.min(implicitWidth, 190); height: parent.height
                path: "Available"; kind: "number"; tone: canPay ? Theme.text : Theme.bad
            }
            Button { width: Theme.touch; path: "Shop"; icon: "icons/plus" }
        }
        Row {
            id: buttons
            anchors { left: parent.left; right: parent.right; bottom: parent.bottom }
            spacing: Theme.gap
            Button {
                width: here.at("Video").shown ? (parent.width - parent.spacing) / 2 : parent.width
                path: "Confirm"; icon: "icons/bolt"; weight: "primary"
            }
            Button { width: (parent.width - parent.spacing) / 2; path: "Video"; icon: "icons/play" }
        }
    }
}
