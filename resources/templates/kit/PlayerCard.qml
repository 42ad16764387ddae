import QtQuick
import theme

// All that is known about a player at a glance; a tap opens his profile. Filled by PlayerCard.
Rectangle {
    id: card
    property string path
    readonly property var element: here.at(path)
    implicitWidth: 900
    implicitHeight: 500
    radius: Theme.radius
    color: Theme.raised
    visible: element.shown

    component Fact: Column {
        id: fact
        property string key
        property string path
        property string unit
        property real room: width // of the caption
        width: (facts.width - 4 * facts.columnSpacing) / 5
        spacing: 2
        Label { width: fact.room; height: 32; key: fact.key; kind: "caption"; tone: Theme.muted }
        Label { width: parent.width; height: 43; text: here.at(fact.path).text + fact.unit; kind: "number" }
    }

    Tap { path: card.path }
    Picture { id: photo; x: 12; y: 16; width: 250; height: 250; path: card.path + "/Photo" }
    Column {
        anchors { left: photo.right; leftMargin: 24; right: shirt.left; rightMargin: 20; top: parent.top; topMargin: 34 }
        spacing: 12
        Label { width: parent.width; path: card.path + "/Name"; kind: "heading" }
        Item { // leads to the club
            width: parent.width
            height: 46
            Crest { id: badge; width: 46; height: 46; path: card.path + "/Badge" }
            Name {
                anchors {
                    left: parent.left; leftMargin: badge.visible ? 60 : 0; right: parent.right
                    verticalCenter: badge.verticalCenter
                }
                height: 64; small: 26; path: card.path + "/Club"; tone: Theme.muted
            }
            Tap { path: card.path + "/Badge" }
        }
        Row {
            spacing: 14
            Chip { path: card.path + "/Position" }
            Chip { path: card.path + "/Style" }
            Flag { anchors.verticalCenter: parent.verticalCenter; width: 54; height: 40; path: card.path + "/Flag" }
        }
        Row {
            spacing: 24
            Condition { anchors.verticalCenter: parent.verticalCenter; path: card.path + "/Condition" }
            Donut { width: 64; height: 64; path: card.path + "/Morale" }
        }
    }
    Shirt {
        id: shirt; anchors { right: rating.left; rightMargin: 16; top: parent.top; topMargin: 30 } width: 120
        height: 120; path: card.path + "/Shirt"
    }
    Rating {
        id: rating; anchors { right: parent.right; rightMargin: 28; top: parent.top; topMargin: 34 }
        width: 120; height: 120; path: card.path + "/Rating"
    }

    Rectangle { anchors { left: parent.left; right: parent.right; margins: 28 } y: 286; height: 2; color: Theme.line }
    Grid {
        id: facts
        anchors { left: parent.left; right: parent.right; margins: 28; top: parent.top; topMargin: 306 }
        columns: 5
        columnSpacing: 20
        rowSpacing: 18
        Fact { key: "Squad-Age"; path: card.path + "/Age" }
        Fact { key: "date-of-birth"; path: card.path + "/DateOfBirth"; room: width + 16 }
        Fact { key: "player-height"; path: card.path + "/Height"; unit: " " + device.words("unit-cm", device.language) }
        Fact { key: "player-weight"; path: card.path + "/Weight"; unit: " " + device.words("unit-kg", device.language) }
        Fact { key: "Squad-Position"; path: card.path + "/OtherPosition" }
        Fact { key: "Squad-Foot"; path: card.path + "/Foot" }
        Fact { key: "Squad-Value"; path: card.path + "/Value" }
        Fact { key: "wages"; path: card.path + "/Wages" }
        Fact { key: "team-chemistry"; path: card.path + "/Chemistry"; room: 240 }
    }
}
