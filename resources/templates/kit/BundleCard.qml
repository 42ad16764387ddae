import QtQuick
import theme

// What is in a bundle, and its price. Filled by DrawBundle.
Column {
    id: bundle
    property bool large: false
    spacing: large ? 36 : 18
    component Part: Row {
        id: part
        property string path
        property string icon
        spacing: 20
        Picture { anchors.verticalCenter: parent.verticalCenter; width: bundle.large ? 72 : 56; height: width; name: part.icon }
        Label {
            anchors.verticalCenter: parent.verticalCenter; width: bundle.width - (bundle.large ? 92 : 76); path: part.path
            kind: bundle.large ? "heading" : "strong"
        }
    }
    Part { path: "Credits"; icon: "icons/credits" }
    Part { path: "Cash"; icon: "icons/cash" }
    Part { path: "Boosts"; icon: "icons/boosts" }
}
