import QtQuick
import kit
import theme

Panel {
    id: page
    anchors { fill: parent; margins: Theme.margin }
    headingPath: here.at("Title").text ? "Title" : "" // of another club
    Tabs { id: tabs; width: Math.min(parent.width, 300 * count); path: "Tabs" }
    component Place: Item { anchors { fill: parent; topMargin: Theme.touch + 12; leftMargin: -8; rightMargin: -20; bottomMargin: -20 } }
    Place { MoveTable { anchors.fill: parent; path: "Moves"; detailed: true } }
    Place { PlayerTable { anchors.fill: parent; path: "Players"; removable: true } }
    Place {
        visible: here.at("Offers").shown
        List {
            anchors { fill: parent; topMargin: 12 }
            path: "Offers/Rows"
            delegate: ListRow {
                height: 100
                Row {
                    x: 20
                    height: parent.height
                    spacing: 20
                    Picture { width: 36; height: 36; anchors.verticalCenter: parent.verticalCenter; path: "Way"; tint: Theme.accent }
                    Chip { anchors.verticalCenter: parent.verticalCenter; width: 92; path: "Position" }
                    Flag { anchors.verticalCenter: parent.verticalCenter; width: 54; height: 40; path: "Flag" }
                    Label { width: 360; height: parent.height; path: "Name"; kind: "strong" }
                    Item {
                        width: 60; height: parent.height
                        Crest { anchors.verticalCenter: parent.verticalCenter; width: 56; height: 56; path: "Badge" }
                    }
                    Label {
                        width: page.width - 920; height: parent.height; path: "Text"; kind: "small"
                        wrapMode: Text.WordWrap; fontSizeMode: Text.Fit
                    }
                    Rating { width: 70; height: 70; anchors.verticalCenter: parent.verticalCenter; path: "Rating" }
                }
            }
        }
    }
    Empty { path: "Nothing"; icon: "icons/transfers" }
}
