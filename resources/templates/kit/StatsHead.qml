import QtQuick
import theme

// The headings above rows of StatsRow: "AppsTitle" and "RateTitle".
Item {
    implicitHeight: 48
    Label {
        anchors.right: rate.left; width: 90; height: parent.height; horizontalAlignment: Text.AlignHCenter
        path: "AppsTitle"; kind: "caption"; tone: Theme.muted
    }
    Label {
        id: rate; anchors { right: parent.right; rightMargin: 110 } width: text ? 150 : 0
        height: parent.height; horizontalAlignment: Text.AlignHCenter; path: "RateTitle"; kind: "caption"
        tone: Theme.muted
    }
}
