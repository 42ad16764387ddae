import QtQuick
import kit
import theme

Item {
    id: world

    component Headline: Rectangle {
        id: card
        width: (news.width - 40) / 2
        height: 324
        radius: Theme.radius
        color: Theme.surface
        border { color: here.at("New").shown ? Theme.accent : Theme.line; width: here.at("New").shown ? 2 : 1 }
        Item {
            id: face
            x: 20
            y: 20
            width: 132
            height: 132
            Picture { anchors.fill: parent; path: "Picture" }
            Tap { path: "Picture" }
        }
        Row { // from one club to another
            anchors { top: face.bottom; topMargin: 12; horizontalCenter: face.horizontalCenter }
            height: 72
            spacing: 6
            Item {
                width: visible ? 58 : 0; height: 58; visible: here.at("From").shown
                Crest { anchors.fill: parent; path: "From" }
                Tap { path: "From" }
            }
            Picture {
                anchors.verticalCenter: parent.verticalCenter; anchors.verticalCenterOffset: -7
                width: source != "" ? 26 : 0; height: 26; path: "Mark"; tint: Theme.muted
            }
            Item {
                width: visible ? 58 : 0; height: 58; visible: here.at("To").shown
                Crest { anchors.fill: parent; path: "To" }
                Tap { path: "To" }
            }
        }
        Column {
            anchors { left: face.right; leftMargin: 24; right: parent.right; rightMargin: 24; top: parent.top; topMargin: 16 }
            spacing: 4
            Label { width: parent.width; height: 50; path: "Title"; kind: "heading"; font.pixelSize: 36; minimumPixelSize: 20 }
            Label { height: 32; path: "Date"; kind: "caption"; tone: Theme.muted }
            Label {
                width: parent.width
                height: card.height - 116 - (view.visible ? 90 : 16)
                path: "Text"
                kind: "small"
                wrapMode: Text.WordWrap
                fontSizeMode: Text.Fit
                minimumPixelSize: 19
                verticalAlignment: Text.AlignTop
            }
        }
        Button { id: view; anchors { right: parent.right; bottom: parent.bottom; margins: 10 } height: 80; path: "View"; weight: "quiet" }
    }

    component Ranking: Panel {
        id: ranking
        property string part
        height: 1000
        Item {
            id: heading
            anchors { left: parent.left; right: parent.right; top: parent.top; topMargin: -16 }
            height: 64
            Label { height: parent.height; path: ranking.part + "/Title"; kind: "heading" }
            Label {
                anchors { right: parent.right; rightMargin: 262 }
                height: parent.height; width: 90; horizontalAlignment: Text.AlignHCenter
                path: ranking.part + "/AppsTitle"; kind: "caption"; tone: Theme.muted
            }
            Label {
                anchors { right: parent.right; rightMargin: 112 }
                height: parent.height; width: 150; horizontalAlignment: Text.AlignHCenter
                path: ranking.part + "/RateTitle"; kind: "caption"; tone: Theme.muted
            }
        }
        Column {
            anchors { fill: parent; topMargin: 56; leftMargin: -12; rightMargin: -12 }
            spacing: 2
            Repeater { model: here.at(ranking.part + "/Rows").rows; StatsRow {} }
        }
        Label { anchors.centerIn: parent; path: ranking.part + "/None"; tone: Theme.muted }
    }

    component TransferRow: ListRow {
        height: 96
        Chip { id: position; x: 16; anchors.verticalCenter: parent.verticalCenter; width: 84; path: "Position" }
        Picture { id: photo; anchors { left: position.right; leftMargin: 14; bottom: parent.bottom } width: 88; height: 88; path: "Photo" }
        Rating {
            id: rating
            anchors { left: photo.right; leftMargin: 10; verticalCenter: parent.verticalCenter }
            width: 66; height: 66; path: "Rating"
        }
        Label {
            id: name
            anchors { left: rating.right; leftMargin: 18; verticalCenter: parent.verticalCenter }
            width: 330; path: "Name"; kind: "strong"
        }
        Flag {
            id: flag
            anchors { left: name.right; leftMargin: 10; verticalCenter: parent.verticalCenter }
            width: 50; height: 36; path: "Flag"
        }
        Crest {
            id: old
            anchors { left: flag.right; leftMargin: 36; verticalCenter: parent.verticalCenter }
            width: 56; height: 56; path: "From/Badge"
        }
        Name {
            id: from
            anchors { left: old.right; leftMargin: 12; verticalCenter: parent.verticalCenter }
            width: 270; height: 70; path: "From"; kind: "number"
        }
        Picture {
            id: arrow
            anchors { left: from.right; leftMargin: 6; verticalCenter: parent.verticalCenter }
            width: 34; height: 34; name: "icons/continue"; tint: Theme.muted
        }
        Crest {
            id: next
            anchors { left: arrow.right; leftMargin: 16; verticalCenter: parent.verticalCenter }
            width: 56; height: 56; path: "To/Badge"
        }
        Name {
            anchors { left: next.right; leftMargin: 12; right: fee.left; rightMargin: 10; verticalCenter: parent.verticalCenter }
            height: 70; path: "To"; kind: "number"
        }
        Column {
            id: fee
            anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
            width: 170
            Label { width: parent.width; height: 46; horizontalAlignment: Theme.end; path: "Fee"; kind: "heading" }
            Label {
                width: parent.width; height: 30; horizontalAlignment: Theme.end; path: "Date"; kind: "caption"
                tone: Theme.muted
            }
        }
    }

    Tabs { id: tabs; anchors { top: parent.top; topMargin: 44; horizontalCenter: parent.horizontalCenter } width: 1200; path: "Tabs" }
    Item {
        id: pages
        anchors {
            top: tabs.bottom; topMargin: 20; left: parent.left; right: parent.right; bottom: parent.bottom
            leftMargin: Theme.margin; rightMargin: Theme.margin; bottomMargin: 24
        }
        Scroll {
            id: news
            anchors.fill: parent
            path: "News"
            visible: here.at("News").shown
            Flow {
                width: news.width
                spacing: Theme.gap
                Repeater { model: here.at("News").rows; Headline {} }
            }
        }
        Empty { path: "None"; icon: "icons/world" }
        Scroll {
            id: stats
            anchors.fill: parent
            path: "Stats"
            visible: here.at("Stats").shown
            Row {
                width: stats.width
                spacing: Theme.gap
                Ranking { width: (stats.width - Theme.gap) / 2; part: "Stats/Goals" }
                Ranking { width: (stats.width - Theme.gap) / 2; part: "Stats/Assists" }
            }
        }
        Panel {
            anchors.fill: parent
            visible: here.at("Transfers").shown
            heading: "top-transfers"
            List {
                anchors { fill: parent; leftMargin: -12; rightMargin: -20; bottomMargin: -12 }
                path: "Transfers/Rows"
                delegate: TransferRow {}
            }
            Label { anchors.centerIn: parent; path: "Transfers/None"; tone: Theme.muted }
        }
    }
}
