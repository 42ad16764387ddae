import QtQuick
import kit
import theme

// Both sides face each other on one pitch, the benches beside it. The way on lies where Continue was.
Item {
    TitleBar {
        id: bar
        Picture {
            id: sign; x: Theme.margin; anchors.verticalCenter: parent.verticalCenter
            width: source != "" ? 80 : 0; height: 80; path: "Competition/Image"
        }
        Column {
            anchors { left: sign.right; leftMargin: 22; right: play.left; rightMargin: 22; verticalCenter: parent.verticalCenter }
            Label { width: parent.width; height: 50; path: "Competition"; kind: "heading" }
            Row {
                spacing: 30
                Label { height: 34; path: "Stadium"; kind: "caption"; tone: Theme.muted }
                Label { height: 34; path: "Date"; kind: "caption"; tone: Theme.muted }
            }
        }
        Button {
            id: play; anchors { right: quick.left; rightMargin: 20; verticalCenter: parent.verticalCenter }
            width: 300; path: "Play"; icon: "icons/whistle"; weight: "primary"
        }
        Button {
            id: quick; anchors { right: parent.right; rightMargin: 20; verticalCenter: parent.verticalCenter }
            width: 300; path: "QuickPlay"; icon: "icons/skip"
        }
    }

    ClubBanner {
        anchors { left: parent.left; right: parent.horizontalCenter; top: bar.bottom }
        path: "Home"; beside: layers.beside
    }
    ClubBanner {
        id: away; anchors { left: parent.horizontalCenter; right: parent.right; top: bar.bottom }
        path: "Away"; mirrored: true; beside: layers.beside
    }
    MatchPitch {
        id: pitch
        anchors { left: parent.left; right: parent.right; top: away.bottom; bottom: parent.bottom; margins: Theme.gap }
    }
    component Secret: Label {
        width: pitch.width * 0.26; height: pitch.height; kind: "heading"
        wrapMode: Text.WordWrap; horizontalAlignment: Text.AlignHCenter
    }
    Secret { anchors { right: pitch.horizontalCenter; rightMargin: 40; top: pitch.top } path: "Home/Secret" }
    Secret { anchors { left: pitch.horizontalCenter; leftMargin: 40; top: pitch.top } path: "Away/Secret" }
}
