import QtQuick
import kit
import theme

Item {
    anchors { fill: parent; margins: Theme.margin }

    component Span: Column { // from the least to the most that he may be
        id: span
        property string path
        property string key
        visible: here.at(path).shown
        spacing: 2
        Label { width: 170; height: 32; key: span.key; kind: "caption"; tone: Theme.muted; horizontalAlignment: Text.AlignHCenter }
        Row {
            anchors.horizontalCenter: parent.horizontalCenter
            spacing: 8
            Rating { width: 74; height: 74; path: span.path + "/Lower" }
            Rating { width: 74; height: 74; path: span.path + "/Higher" }
        }
    }

    Panel {
        id: talents
        anchors { left: parent.left; right: effects.left; rightMargin: Theme.gap }
        height: parent.height
        heading: "sign-intake-header"
        Label { anchors.right: parent.right; y: -68; height: 60; path: "Signed"; kind: "strong" }
        List {
            id: youngsters
            anchors { fill: parent; leftMargin: -12; rightMargin: -20; bottomMargin: 60 }
            path: "Rows"
            delegate: ListRow {
                id: row
                height: 152
                Chip { x: 16; y: 22; width: 104; path: "Position" }
                Flag { x: 140; y: 26; width: 54; height: 40; path: "Flag" }
                Label { x: 212; y: 18; width: row.width - 920; height: 54; path: "Name"; kind: "strong" }
                Label { x: row.width - 700; y: 18; width: 50; height: 54; path: "Age"; kind: "number"; tone: Theme.muted }
                Label {
                    x: 16
                    y: 76
                    width: row.width - 680
                    height: 64
                    path: "Chemistry"
                    kind: "caption"
                    tone: Theme.muted
                    wrapMode: Text.WordWrap
                    fontSizeMode: Text.Fit
                    elide: Text.ElideNone
                }
                Row {
                    anchors { right: sign.left; rightMargin: 24; verticalCenter: parent.verticalCenter }
                    spacing: 24
                    Span { path: "Rating"; key: "Squad-Rating" }
                    Span { path: "Potential"; key: "potential" }
                }
                Item {
                    id: sign
                    anchors { right: parent.right; rightMargin: 16; verticalCenter: parent.verticalCenter }
                    width: 230
                    height: Theme.touch
                    Button { anchors.fill: parent; path: "Sign"; weight: "primary" }
                    Button { anchors.fill: parent; path: "Buy"; icon: "icons/credits" }
                }
            }
        }
        Label {
            readonly property bool isAlone: youngsters.count === 0
            y: isAlone ? (parent.height - height) / 2 : parent.height - height
            width: parent.width
            height: 40
            horizontalAlignment: isAlone ? Text.AlignHCenter : Text.AlignLeft
            path: "Next"
            kind: "small"
            tone: Theme.muted
        }
    }
    FacilityEffects { id: effects; anchors.right: parent.right; width: 470; height: parent.height; effectsPath: "Effects" }
}
