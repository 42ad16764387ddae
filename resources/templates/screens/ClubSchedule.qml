import QtQuick
import kit
import theme

Panel {
    anchors { fill: parent; margins: Theme.margin; bottomMargin: Theme.gap }
    headingPath: here.at("Title").text ? "Title" : "" // of another club
    List {
        anchors { fill: parent; leftMargin: -12; rightMargin: -20 }
        path: "Rows"
        delegate: ListRow {
            id: row
            readonly property var score: here.at("Score")
            height: 96
            Rectangle { width: 8; height: parent.height; radius: 4; visible: row.score.shown; color: row.score.colour ?? "transparent" }
            Column {
                id: when
                anchors { left: parent.left; leftMargin: 32; verticalCenter: parent.verticalCenter }
                width: 186
                Label { width: parent.width; path: "Date"; kind: "number" }
                Label { width: parent.width; path: "Venue"; kind: "caption"; tone: Theme.muted }
            }
            Item {
                id: opponent
                anchors { left: when.right; leftMargin: 20 }
                width: 450
                height: parent.height
                Crest { id: crest; anchors.verticalCenter: parent.verticalCenter; path: "Opponent/Logo" }
                Label {
                    anchors { left: crest.right; leftMargin: 20; right: parent.right } height: parent.height
                    path: "Opponent"; kind: "strong"
                }
                Tap { path: "Opponent" }
            }
            Item {
                id: competition
                anchors { left: opponent.right; leftMargin: 20; right: result.left; rightMargin: 20 }
                height: parent.height
                Picture { id: sign; anchors.verticalCenter: parent.verticalCenter; width: 52; height: 52; path: "Competition/Image" }
                Label {
                    anchors { left: sign.right; leftMargin: 16; right: parent.right } height: parent.height
                    path: "Competition"; tone: Theme.muted
                    text: element.text.replace(/ (\d+)$/, "\u00a0$1") // a league's number isn't left alone in its line
                    wrapMode: Text.WordWrap; maximumLineCount: 2; lineHeight: 0.9; fontSizeMode: Text.Fit
                }
                Tap { path: "Competition" }
            }
            Column {
                id: result
                anchors { right: report.left; rightMargin: 20; verticalCenter: parent.verticalCenter }
                width: 440 // who wins on away goals is a long story
                Label {
                    width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Score"; kind: "heading"
                    text: Theme.score(element.text)
                }
                Label {
                    width: parent.width; horizontalAlignment: Text.AlignHCenter; path: "Note"; kind: "caption"
                    minimumPixelSize: 20; tone: Theme.muted; visible: text
                }
            }
            Button {
                id: report
                anchors { right: parent.right; rightMargin: 4; verticalCenter: parent.verticalCenter }
                width: 240; path: "Report"; weight: "quiet"
            }
        }
    }
    Empty { path: "Nothing"; icon: "icons/schedule" }
}
