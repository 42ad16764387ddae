import QtQuick
import kit
import theme

// The head of a place on the club's grounds: the way back to the map, its name and level, cash and credits. Where they
// don't fit, the stars alone tell the level.
Item {
    id: bar
    readonly property real room: width - back.width - help.width - owned.width - 48 - 56 // for the name and its level
    height: Theme.touch

    component Amount: Rectangle {
        id: amount
        property string path
        property string icon
        width: content.width + 48
        height: Theme.touch
        radius: Theme.radius
        color: Theme.faded(Theme.surface, 0.92)
        border.color: Theme.line
        Row {
            id: content
            anchors.centerIn: parent
            spacing: 12
            Picture { anchors.verticalCenter: parent.verticalCenter; width: 40; height: 40; name: amount.icon }
            Label { anchors.verticalCenter: parent.verticalCenter; path: amount.path; kind: "number" }
        }
        Tap { path: amount.path }
    }

    Button { id: back; path: "Grounds/Back"; width: Theme.touch
        Chevron { anchors.centerIn: parent; rotation: 90 }
    }
    Rectangle {
        id: place
        anchors { left: back.right; leftMargin: 16 }
        width: names.width + 56
        height: Theme.touch
        radius: Theme.radius
        color: Theme.faded(Theme.surface, 0.92)
        border.color: Theme.line
        Row {
            id: names
            anchors.centerIn: parent
            spacing: 30
            Label {
                id: title; anchors.verticalCenter: parent.verticalCenter; path: "Grounds/Title"; kind: "heading"
                width: Math.min(implicitWidth, bar.room - (stars.visible ? stars.width + 30 : 0))
            }
            Label {
                anchors.verticalCenter: parent.verticalCenter; path: "Grounds/Level"; tone: Theme.muted; kind: "strong"
                visible: element.shown && title.implicitWidth + implicitWidth + stars.width + 60 < bar.room
            }
            Stars { id: stars; anchors.verticalCenter: parent.verticalCenter; path: "Grounds/Stars"; size: 28 }
        }
    }
    Button {
        id: help
        anchors { left: place.right; leftMargin: 16 }
        width: Theme.touch; path: "Grounds/Help"; textPath: ""; icon: "icons/help"
    }
    Row {
        id: owned
        anchors.right: parent.right
        spacing: 16
        Amount { path: "Grounds/Cash"; icon: "icons/cash" }
        Amount { path: "Grounds/Credits"; icon: "icons/credits" }
    }
}
