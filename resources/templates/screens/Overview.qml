import QtQuick
import kit
import theme

Item {
    id: office

    component Side: Item {
        id: side
        property string path
        readonly property var element: here.at(path)
        width: 400
        height: parent.height
        Crest {
            id: badge; anchors.horizontalCenter: parent.horizontalCenter; width: side.height - 102
            height: width; path: side.path + "/Badge"
        }
        Label {
            id: club
            anchors { left: parent.left; right: parent.right; top: badge.bottom; topMargin: 6 }
            horizontalAlignment: Text.AlignHCenter
            text: side.element.text
            kind: "heading"
        }
        FormMarks { anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom } path: side.path + "/Form"; size: 36 }
    }
    component Card: Rectangle { // answers to the finger
        property bool pressed: false
        property var element: null // that it leads to: a card without a way on is faded like a button
        opacity: element?.enabled ?? true ? 1 : 0.6
        radius: Theme.radius
        color: pressed ? Theme.pressed : Theme.surface
        border { color: Theme.line; width: 1 }
    }

    component Land: Rectangle { // as in the pictures of the facilities
        height: parent.height
        width: (parent.width - building.width) / 2 + 1 // no gap at half a pixel
        property Item building
        gradient: Gradient {
            GradientStop { position: 0; color: "#24406b" }
            GradientStop { position: 0.53; color: "#24406b" }
            GradientStop { position: 0.531; color: "#1f3a5e" }
            GradientStop { position: 0.78; color: "#1f3a5e" }
            GradientStop { position: 0.781; color: "#257a41" }
            GradientStop { position: 0.81; color: "#257a41" }
            GradientStop { position: 0.811; color: "#2f8f4e" }
        }
    }
    component Site: Item { // a building; its land goes on to both sides
        Land { building: picture }
        Picture {
            id: picture; anchors.horizontalCenter: parent.horizontalCenter
            width: Math.min(parent.width, height * 1.6); height: parent.height; path: "Image"
        }
        Land { anchors.right: parent.right; building: picture }
    }

    component SeasonEnd: Card { // nothing is left to play
        id: end
        readonly property bool won: here.at("SeasonEnd/Winners").shown // else the club plays in no league
        pressed: winnersTap.pressed
        Row {
            anchors { left: parent.left; leftMargin: 36; verticalCenter: parent.verticalCenter }
            spacing: 30
            Crest { visible: end.won; width: 190; height: 190; path: "SeasonEnd/Winners/Badge" }
            Column {
                anchors.verticalCenter: parent.verticalCenter
                width: awards.count > 0 ? 330 : 720
                spacing: 4
                Label { visible: end.won; width: parent.width; path: "SeasonEnd/Winners/League"; kind: "caption"; tone: Theme.muted }
                Label { visible: end.won; width: parent.width; path: "SeasonEnd/Winners/Club"; kind: "title" }
                Label {
                    visible: end.won; width: parent.width; path: "SeasonEnd/Winners/Title"; kind: "strong"; tone: Theme.gold
                    wrapMode: Text.WordWrap; maximumLineCount: 3; fontSizeMode: Text.FixedSize; lineHeight: 0.9
                }
                Item { width: 1; height: 14 }
                Label {
                    width: parent.width; path: "SeasonEnd/Date"; kind: "small"; tone: Theme.muted
                    wrapMode: Text.WordWrap; fontSizeMode: Text.FixedSize
                }
            }
        }
        Tap { id: winnersTap; path: "SeasonEnd/Winners" }
        Column {
            anchors { right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter }
            width: 360
            spacing: 8
            Label { width: parent.width; visible: awards.count > 0; key: "league-awards"; kind: "caption"; tone: Theme.muted }
            Repeater {
                id: awards
                model: here.at("SeasonEnd/Awards").rows
                Item {
                    width: 360
                    height: 88
                    Picture { id: photo; width: 84; height: 84; path: "Photo" }
                    Label {
                        anchors { left: photo.right; leftMargin: 16; right: parent.right; top: parent.top; topMargin: 4 }
                        height: 42; path: "Name"; kind: "strong"
                    }
                    Label {
                        anchors { left: photo.right; leftMargin: 16; right: parent.right; top: parent.top; topMargin: 46 }
                        height: 32; path: "Award"; kind: "caption"; tone: Theme.gold
                    }
                    Tap {}
                }
            }
        }
    }

    component Ball: Item { // one kind of thing that waits, and how many of it
        id: ball
        width: ListView.view && ListView.view.count > 6 ? 120 : 130 // half of the seventh tells that there are more
        height: 158
        scale: 0
        SequentialAnimation on scale { // one after the other
            PauseAnimation { duration: 60 * Math.max(0, index) } // -1 while the ball goes
            NumberAnimation { to: 1; duration: Theme.calm; easing.type: Easing.OutBack }
        }
        Rectangle {
            id: circle
            anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 8 } // room for the mark
            width: Theme.touch
            height: width
            radius: width / 2
            color: ballTap.pressed ? Theme.pressed : Theme.raised
            border { color: Theme.accent; width: 3 }
            Picture { anchors.centerIn: parent; width: 54; height: 54; name: here.picture }
            CountMark { path: "Count" }
        }
        Label {
            anchors {
                top: circle.bottom; topMargin: 4; bottom: parent.bottom
                left: parent.left; right: parent.right; leftMargin: 4; rightMargin: 4 // apart from the next one's
            }
            text: here.text
            kind: "caption"
            font.pixelSize: 26 // two lines have room
            horizontalAlignment: Text.AlignHCenter
            verticalAlignment: Text.AlignTop
            wrapMode: Text.WordWrap
            maximumLineCount: 3
            lineHeight: 0.85
            fontSizeMode: Text.Fit
            minimumPixelSize: 16
        }
        Tap { id: ballTap }
    }

    Item {
        id: left
        readonly property real air: Math.max(0, height - 892) // in a window higher than wide screens are
        anchors {
            left: parent.left; top: parent.top; bottom: parent.bottom; right: table.left
            margins: Theme.margin; rightMargin: Theme.gap; bottomMargin: 28
        }

        Card {
            id: next
            width: parent.width
            height: parent.height - calendar.height - facilities.height - news.height - 48
            visible: here.at("NextFixture").shown
            pressed: nextTap.pressed
            Item { // the colours in which they meet
                anchors { fill: parent; margins: 20 }
                Rectangle { width: 10; height: parent.height; radius: 5; color: Theme.lit(here.at("NextFixture/Home").colour) }
                Rectangle {
                    anchors.right: parent.right; width: 10; height: parent.height; radius: 5
                    color: Theme.lit(here.at("NextFixture/Away").colour)
                }
            }
            Item {
                anchors { left: parent.left; right: parent.right; verticalCenter: parent.verticalCenter }
                height: 252 + left.air * 0.22
                Side { x: Math.max(20, parent.width / 4 - width / 2 - 20); path: "NextFixture/Home" }
                Side { x: Math.min(parent.width - width - 20, parent.width * 3 / 4 - width / 2 + 20); path: "NextFixture/Away" }
            }
            Column {
                anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 24 }
                width: 330
                spacing: 2
                Picture {
                    anchors.horizontalCenter: parent.horizontalCenter; width: 64
                    height: source != "" ? 64 : 20; path: "NextFixture/Competition/Image"
                }
                Name {
                    width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "NextFixture/Competition"
                    kind: "caption"; tone: Theme.muted
                }
                Label { width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "NextFixture/Date"; kind: "heading" }
                Name {
                    width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "NextFixture/Stadium"
                    kind: "caption"; tone: Theme.muted; small: 26
                }
            }
            Tap { id: nextTap; path: "NextFixture" }
            Button {
                anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 20 }
                width: 272; path: "NextFixture/Scout"; key: "scout-report"; icon: "icons/scouting"
                weight: "quiet"
            }
        }

        Loader {
            anchors.fill: next
            active: here.at("SeasonEnd").shown
            sourceComponent: SeasonEnd {}
        }

        Item {
            id: calendar
            anchors { top: next.bottom; topMargin: 16 }
            width: parent.width
            height: 146 + left.air * 0.1
            Tap { path: "Calendar" }
            Row {
                anchors.fill: parent
                spacing: 16
                Repeater {
                    model: here.at("Calendar").rows
                    Card {
                        width: (calendar.width - 32) / 3
                        height: calendar.height
                        pressed: slotTap.pressed
                        Crest { id: badge; x: 16; anchors.verticalCenter: parent.verticalCenter; width: 80; height: 80; path: "Badge" }
                        Column {
                            anchors {
                                left: badge.right; leftMargin: 16; right: parent.right; rightMargin: 10
                                verticalCenter: parent.verticalCenter
                            }
                            Label {
                                width: parent.width; height: 56; path: "Opponent"; kind: "number"; font.pixelSize: 29 // one size for all
                                wrapMode: Text.WordWrap; maximumLineCount: 2; fontSizeMode: Text.Fit
                                elide: Text.ElideNone; lineHeight: 0.85
                            }
                            Label { width: parent.width; path: "Date"; kind: "caption" }
                            Label { width: parent.width; path: "Venue"; kind: "caption"; tone: Theme.muted }
                        }
                        Tap { id: slotTap }
                    }
                }
            }
            Label { anchors.centerIn: parent; path: "NoFixtures"; tone: Theme.muted }
        }

        Row {
            id: facilities
            anchors { top: calendar.bottom; topMargin: 16 }
            width: parent.width
            height: 196 + Math.min(28, left.air)
            spacing: 16
            Card {
                width: 250
                height: parent.height
                element: here.at("Stadium")
                pressed: stadiumTap.pressed
                Column {
                    anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 18; bottomMargin: 12 }
                    Label {
                        width: parent.width; height: 74; path: "Stadium/Name"; kind: "caption"
                        tone: Theme.muted; wrapMode: Text.WordWrap; maximumLineCount: 3
                        fontSizeMode: Text.Fit; minimumPixelSize: 20; lineHeight: 0.85
                    }
                    Row {
                        spacing: 10
                        Label {
                            id: capacity
                            width: Math.min(implicitWidth, 112); height: 48; path: "Stadium/Capacity"; kind: "heading"
                        }
                        Label {
                            width: Math.min(implicitWidth, 206 - capacity.width); height: 48
                            key: "facilities-capacity"; kind: "caption"; tone: Theme.muted
                            minimumPixelSize: 20
                        }
                    }
                    Row {
                        spacing: 10
                        visible: !opening.text
                        Label { height: 40; path: "Stadium/Fans"; kind: "number" }
                        Label { height: 40; key: "fanbase"; kind: "caption"; tone: Theme.muted }
                    }
                    Label { id: opening; height: 40; visible: text; path: "Stadium/Building"; kind: "caption"; tone: Theme.gold }
                }
                Tap { id: stadiumTap; path: "Stadium" }
            }
            Repeater {
                model: here.at("Facilities").rows
                Card {
                    width: (facilities.width - 250 - 64) / 4
                    height: facilities.height
                    element: here
                    pressed: facilityTap.pressed
                    Site {
                        anchors { left: parent.left; right: parent.right; top: parent.top; margins: 8 }
                        height: facilities.height - 122
                    }
                    Column {
                        anchors { left: parent.left; right: parent.right; bottom: parent.bottom; margins: 8; bottomMargin: 12 }
                        spacing: 4
                        Label {
                            width: parent.width; height: 48; horizontalAlignment: Text.AlignHCenter
                            path: "Title"; kind: "caption"; wrapMode: Text.WordWrap; maximumLineCount: 2
                            fontSizeMode: Text.Fit; elide: Text.ElideNone; lineHeight: 0.85
                            minimumPixelSize: 20
                        }
                        Label {
                            id: building; width: parent.width; height: 28; visible: text
                            horizontalAlignment: Text.AlignHCenter; path: "Building"; kind: "caption"
                            tone: Theme.gold
                        }
                        Label {
                            width: parent.width; height: 28; visible: !building.text
                            horizontalAlignment: Text.AlignHCenter; path: "Level"; kind: "caption"
                            tone: Theme.muted
                        }
                        Progress { width: parent.width; height: 8; path: "Level"; tone: Theme.gold }
                    }
                    Tap { id: facilityTap }
                }
            }
        }

        Row {
            id: news
            anchors { bottom: parent.bottom; left: parent.left; right: parent.right }
            spacing: 16
            Card { // the manager's mail, with what came last
                width: parent.width - 2 * 260 - 32
                height: Theme.touch
                element: here.at("Inbox")
                pressed: inboxTap.pressed
                Picture {
                    id: letter
                    x: 22; width: 44; height: 44; name: "icons/inbox"
                    anchors.verticalCenter: parent.verticalCenter
                }
                Label {
                    anchors { left: letter.right; leftMargin: 18; right: parent.right; rightMargin: 40 }
                    height: parent.height
                    path: "Inbox"; kind: "number"; elide: Text.ElideNone
                    wrapMode: Text.WordWrap; fontSizeMode: Text.Fit; minimumPixelSize: 20; lineHeight: 0.85
                }
                CountMark { path: "Inbox/Unread" }
                Tap { id: inboxTap; path: "Inbox" }
            }
            Button { width: 260; path: "News"; icon: "icons/world"; CountMark { path: "News/Unread" } }
            Button { width: 260; path: "NewsFeed"; icon: "icons/news" }
        }
    }

    ListView {
        id: tasks
        readonly property var element: here.at("Tasks")
        anchors { right: parent.right; top: parent.top; margins: Theme.margin; topMargin: Theme.margin - 8 }
        width: table.width
        height: count > 0 ? 158 : 0
        orientation: ListView.Horizontal
        interactive: contentWidth > width // else a swipe turns the page
        clip: true
        model: element.rows
        delegate: Ball {}
    }
    component Deal: Card { // what the shop has today
        id: deal
        property string path
        property string icon: from.picture
        property bool hasPlayers: false // above a single line
        readonly property var from: here.at(path)
        readonly property color ink: from.selected ? Theme.accentInk : Theme.text
        width: 170
        height: 124
        visible: from.shown
        pressed: dealTap.pressed
        color: from.selected ? Theme.accent : pressed ? Theme.pressed : Theme.surface
        Picture {
            anchors.horizontalCenter: parent.horizontalCenter; y: 10; width: 44; height: 44; name: deal.icon
            tint: deal.from.selected ? Theme.accentInk : Theme.gold
        }
        Label {
            x: 8; y: 56; width: parent.width - 16; height: 32; text: deal.from.text; kind: "caption"; tone: deal.ink
            horizontalAlignment: Text.AlignHCenter; minimumPixelSize: 20; visible: !deal.hasPlayers
        }
        Label {
            readonly property string remaining: here.at(deal.path + "/State").text
            x: 8; y: 86; width: parent.width - 16; height: 32; kind: "caption"
            text: deal.hasPlayers ? deal.from.text + " · " + remaining : remaining
            tone: deal.from.selected ? Theme.accentInk : Theme.muted
            horizontalAlignment: Text.AlignHCenter; minimumPixelSize: 20
        }
        Tap { id: dealTap; path: deal.path }
    }
    Clock { path: "Offers/Clock" }
    Row {
        id: deals
        anchors { right: parent.right; rightMargin: Theme.margin; bottom: parent.bottom; bottomMargin: 28 }
        readonly property bool offered: here.at("Offers").shown // the table keeps its size while nobody sees it
        height: offered ? 124 : 0
        visible: offered
        spacing: 12
        Deal { path: "Offers/Gift"; icon: "icons/star" }
        Deal { path: "Offers/Offer" }
        Deal { path: "Offers/Credits"; icon: "icons/credits" }
        Deal {
            id: spotlight
            path: "Offers/Spotlight"; icon: ""; width: here.at("Offers/Credits").shown ? 234 : 416; hasPlayers: true
            Row {
                id: stars
                readonly property int places: spotlight.width / 115
                anchors.horizontalCenter: parent.horizontalCenter
                Repeater {
                    model: here.at("Offers/Spotlight/Players").rows
                    Item {
                        visible: index < stars.places // the dearest first
                        width: (spotlight.width - 12) / stars.places
                        height: 90
                        Picture { x: parent.width / 2 - 50; y: 2; width: 56; height: 56; name: here.picture }
                        Rating { x: parent.width / 2 + 4; y: 6; width: 44; height: 44; path: "Rating" }
                        Label {
                            x: 2; y: 58; width: parent.width - 4; height: 30; path: "Name"; kind: "caption"; excerpt: true
                            horizontalAlignment: Text.AlignHCenter; minimumPixelSize: 20
                        }
                    }
                }
            }
        }
    }
    Panel {
        id: table
        anchors {
            right: parent.right; top: tasks.bottom; bottom: deals.top; margins: Theme.margin
            topMargin: tasks.count > 0 ? 16 : 0; bottomMargin: deals.offered ? 16 : 12
        }
        width: 780
        headingPath: "Table/Title"
        TableHead {
            anchors { right: parent.right; rightMargin: -20; top: parent.top; topMargin: -52 }
            implicitHeight: 40; width: parent.width; keys: ["p", "gd"]; points: "pts"; column: 66
        }
        List {
            anchors { fill: parent; leftMargin: -12; rightMargin: -20 }
            path: "Table/Rows"
            delegate: TableRow { height: 74; numbers: ["Played", "Difference"]; column: 66 }
        }
    }
}
