import QtQuick
import kit
import theme

Item {
    id: inbox

    component Mail: Item { // under the day's name when it is the first of it
        id: mail
        readonly property bool begins: day.text !== ""
        width: ListView.view ? ListView.view.width - 20 : 0
        height: 104 + (begins ? 58 : 0)
        Label {
            id: day; x: 12; height: 58; path: "Day"; kind: "caption"; tone: Theme.muted
            verticalAlignment: Text.AlignBottom; bottomPadding: 8
        }
        Rectangle {
            anchors { fill: parent; topMargin: mail.begins ? 58 : 0 }
            radius: 10
            color: tap.pressed ? Theme.pressed : here.selected ? Theme.faded(Theme.accentGround, 0.26) : Theme.faded(Theme.raised, 0.45)
            Rectangle { width: 8; height: parent.height; radius: 4; color: Theme.accent; visible: here.selected }
            Picture { id: picture; x: 20; anchors.verticalCenter: parent.verticalCenter; width: 72; height: 72; path: "Picture" }
            Column {
                anchors { left: picture.right; leftMargin: 18; right: dot.left; rightMargin: 14; verticalCenter: parent.verticalCenter }
                Label { // a long one takes the room of the excerpt
                    id: title; width: parent.width; path: "Title"; kind: "strong"
                    font.weight: dot.visible ? Font.Bold : Font.Normal; tone: dot.visible ? Theme.text : Theme.muted
                    wrapMode: Text.WordWrap; maximumLineCount: 2; lineHeight: 0.9; fontSizeMode: Text.FixedSize
                }
                Label {
                    width: parent.width; height: 34; path: "Text"; kind: "caption"; tone: here.selected ? Theme.muted : Theme.faint
                    excerpt: true; fontSizeMode: Text.FixedSize; visible: title.lineCount < 2
                }
            }
            Rectangle {
                id: dot
                anchors { right: parent.right; rightMargin: 18; verticalCenter: parent.verticalCenter }
                width: 18; height: 18; radius: 9; color: Theme.accent; visible: here.at("New").shown
            }
            Tap { id: tap }
        }
    }

    component MatchBar: Rectangle {
        width: (fixtures.width - 16) / 2
        height: 96
        radius: 10
        color: barTap.pressed ? Theme.pressed : Theme.raised
        Crest { id: badge; x: 16; anchors.verticalCenter: parent.verticalCenter; width: 64; height: 64; path: "Badge" }
        Column {
            anchors { left: badge.right; leftMargin: 16; right: when.left; rightMargin: 10; verticalCenter: parent.verticalCenter }
            Label { width: parent.width; height: 42; path: "Club"; kind: "strong"; minimumPixelSize: 20 }
            Label { width: parent.width; height: 32; path: "Competition"; kind: "caption"; tone: Theme.muted; minimumPixelSize: 20 }
        }
        Column {
            id: when
            anchors { right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter }
            width: 150
            Label { width: parent.width; height: 42; horizontalAlignment: Theme.end; path: "Date"; kind: "caption" }
            Label {
                width: parent.width; height: 32; horizontalAlignment: Theme.end; path: "Venue"; kind: "caption"
                tone: Theme.muted
            }
        }
        Tap { id: barTap }
    }

    component Nominee: Rectangle { // one of several players
        width: (nominees.width - 16) / 2
        height: 128
        radius: 10
        color: playerTap.pressed ? Theme.pressed : Theme.raised
        Picture { id: face; x: 8; anchors.bottom: parent.bottom; width: 116; height: 116; path: "Photo" }
        Label {
            anchors { left: face.right; leftMargin: 12; right: rating.left; rightMargin: 10; top: parent.top; topMargin: 14 }
            height: 46; path: "Name"; kind: "strong"
        }
        Row {
            anchors {
                left: face.right; leftMargin: 12; right: rating.left; rightMargin: 10; bottom: parent.bottom; bottomMargin: 14
            }
            spacing: 12
            Chip { path: "Position"; height: 42 }
            Label { height: 42; path: "Age"; kind: "number"; tone: Theme.muted }
            Label { width: Math.min(implicitWidth, parent.width - x); height: 42; path: "Value"; kind: "number" }
        }
        Rating {
            id: rating
            anchors { right: parent.right; rightMargin: 14; verticalCenter: parent.verticalCenter }
            width: 78; height: 78; path: "Rating"
        }
        Tap { id: playerTap }
    }

    component ResultSide: Item {
        property string path
        width: 300
        height: 190
        Crest { anchors.horizontalCenter: parent.horizontalCenter; width: 124; height: 124; path: parent.path + "/Badge" }
        Name {
            anchors.bottom: parent.bottom; width: parent.width; height: 62; horizontalAlignment: Text.AlignHCenter
            path: parent.path; kind: "strong"
        }
        Tap { path: parent.path }
    }

    component OnePlayer: Column {
        spacing: 2
        PlayerCardSmall { width: parent.width; height: 152; path: "Message/Player" }
        Row {
            width: parent.width
            Repeater {
                id: facts
                model: here.at("Message/Facts").rows
                Rectangle {
                    width: parent ? parent.width / facts.count : 0
                    height: 88
                    color: Theme.faded(Theme.raised, 0.6)
                    Column {
                        anchors {
                            left: parent.left; leftMargin: 24; right: parent.right; rightMargin: 8
                            verticalCenter: parent.verticalCenter
                        }
                        Label { width: parent.width; height: 34; text: here.text; kind: "caption"; tone: Theme.muted }
                        Label { width: parent.width; height: 44; path: "Value"; kind: "number" }
                    }
                }
            }
        }
    }

    component Result: Rectangle {
        height: 286
        radius: Theme.radius
        color: Theme.raised
        ResultSide {
            anchors { left: parent.left; leftMargin: 24; verticalCenter: parent.verticalCenter }
            path: "Message/Result/Home"
        }
        ResultSide {
            anchors { right: parent.right; rightMargin: 24; verticalCenter: parent.verticalCenter }
            path: "Message/Result/Away"
        }
        Column {
            anchors.centerIn: parent
            width: parent.width - 680
            Picture {
                anchors.horizontalCenter: parent.horizontalCenter; width: 56
                height: source != "" ? 56 : 0; path: "Message/Result/Competition/Image"
            }
            Label {
                width: parent.width; horizontalAlignment: Text.AlignHCenter
                path: "Message/Result/Competition"; kind: "caption"; tone: Theme.muted
            }
            Label {
                width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Message/Result/Score"; kind: "title"
                text: Theme.score(element.text)
            }
            Label {
                width: parent.width; height: text ? 36 : 0; horizontalAlignment: Text.AlignHCenter
                path: "Message/Result/Note"; kind: "caption"
            }
            Name {
                width: parent.width; height: broken ? 62 : 36; horizontalAlignment: Text.AlignHCenter
                path: "Message/Result/Place"; kind: "caption"; tone: Theme.muted
            }
        }
    }

    Panel {
        id: mails
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; margins: Theme.margin }
        width: 720
        heading: "inbox"
        Chip { anchors { right: parent.right; top: parent.top; topMargin: -62 } path: "Unread"; color: Theme.accent }
        List {
            anchors { fill: parent; leftMargin: -12; rightMargin: -20; bottomMargin: -12 }
            path: "Rows"
            spacing: 8
            delegate: Mail {}
        }
        Empty { path: "None"; icon: "icons/inbox" }
    }

    Panel {
        id: message
        anchors {
            left: mails.right; leftMargin: Theme.gap; right: parent.right; top: parent.top; bottom: parent.bottom
            margins: Theme.margin
        }
        path: "Message"

        Item {
            id: head
            width: parent.width
            height: 112
            Picture { id: sign; width: 112; height: 112; path: "Message/Picture" }
            Column {
                anchors { left: sign.right; leftMargin: 24; right: bin.left; rightMargin: 20; verticalCenter: parent.verticalCenter }
                Label { width: parent.width; height: 66; path: "Message/Title"; kind: "heading"; minimumPixelSize: 32 }
                Row {
                    spacing: 20
                    Label { height: 40; path: "Message/Date"; kind: "caption"; tone: Theme.muted }
                    Rectangle { // the newspaper's own letters
                        visible: paper.text
                        width: paper.implicitWidth + 28
                        height: 40
                        color: "#f3ecdc"
                        Text {
                            id: paper; transform: Scale { origin.x: paper.width / 2; xScale: Theme.side }
                            anchors.centerIn: parent; text: here.at("Message/Sponsor").text
                            textFormat: Text.PlainText
                            color: "#1b1a17"
                            font { family: "serif"; pixelSize: 28; weight: Font.Black }
                        }
                    }
                }
            }
            Button {
                id: bin
                anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                width: Theme.touch; path: "Message/Delete"; icon: "icons/delete"; weight: "quiet"
            }
        }
        Rectangle { id: rule; anchors { top: head.bottom; topMargin: 18 } width: parent.width; height: 2; color: Theme.line }

        Scroll {
            id: paperwork
            anchors { top: rule.bottom; topMargin: 20; left: parent.left; right: parent.right; bottom: buttons.top; bottomMargin: 16 }
            path: "Message"
            Column {
                width: paperwork.width - 26
                spacing: 22
                Label {
                    width: parent.width; path: "Message/Text"; wrapMode: Text.WordWrap; fontSizeMode: Text.FixedSize
                    elide: Text.ElideNone; lineHeight: 50; lineHeightMode: Text.FixedHeight
                }
                Column {
                    width: parent.width
                    spacing: 12
                    visible: answers.count > 0
                    Repeater {
                        id: answers
                        model: here.at("Message/Answers").rows
                        Rectangle {
                            width: paperwork.width - 26
                            height: Theme.touch
                            radius: Theme.radius
                            color: answerTap.pressed ? Theme.pressed : here.selected ? Theme.faded(Theme.accentGround, 0.34) : Theme.raised
                            border { width: here.selected ? 3 : 0; color: Theme.accent }
                            Label { anchors { fill: parent; leftMargin: 28; rightMargin: 28 } text: here.text }
                            Tap { id: answerTap }
                        }
                    }
                }
                Loader {
                    width: parent.width
                    active: here.at("Message/Player").shown
                    visible: active
                    sourceComponent: OnePlayer {}
                }
                Flow {
                    id: nominees
                    width: parent.width
                    spacing: 16
                    visible: players.count > 0
                    Repeater {
                        id: players
                        model: here.at("Message/Players").rows
                        Nominee {}
                    }
                }
                Loader {
                    width: parent.width
                    active: here.at("Message/Result").shown
                    visible: active
                    sourceComponent: Result {}
                }
                Column {
                    id: fixtures
                    width: parent.width
                    spacing: 12
                    visible: bars.count > 0
                    Label { width: parent.width; path: "Message/Fixtures/Title"; kind: "caption"; tone: Theme.muted }
                    Flow {
                        width: parent.width
                        spacing: 16
                        Repeater { id: bars; model: here.at("Message/Fixtures/Rows").rows; MatchBar {} }
                    }
                }
            }
        }

        Row {
            id: buttons
            anchors.bottom: parent.bottom
            width: parent.width
            height: Theme.touch
            spacing: 16
            Repeater {
                id: ways
                model: here.at("Message/Buttons").rows
                Item {
                    width: (buttons.width - (Math.max(2, ways.count) - 1) * 16) / Math.max(2, ways.count)
                    height: Theme.touch
                    Button { anchors.fill: parent; path: "Way"; weight: index === 0 ? "primary" : "normal" }
                }
            }
        }
    }
}
