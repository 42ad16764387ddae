import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1500
    panelHeight: 1000
    List {
        anchors.fill: parent
        path: "Players"
        delegate: ListRow {
            height: 104
            Label {
                x: 16; width: 72; height: parent.height; path: "Rank"; kind: "heading"
                tone: index < 3 ? Theme.gold : Theme.muted; horizontalAlignment: Text.AlignHCenter
            }
            Picture { x: 110; anchors.bottom: parent.bottom; width: 96; height: 96; path: "Photo" }
            Flag { x: 230; anchors.verticalCenter: parent.verticalCenter; width: 54; height: 40; path: "Flag" }
            Label { x: 308; width: 480; height: parent.height; path: "Name"; kind: "strong" }
            Crest { x: 820; anchors.verticalCenter: parent.verticalCenter; path: "Badge" }
            Label {
                anchors { left: parent.left; leftMargin: 904; right: parent.right; rightMargin: 20 }
                height: parent.height; path: "Club"; tone: Theme.muted
            }
        }
    }
}
