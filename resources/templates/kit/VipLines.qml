import QtQuick
import theme

// What a membership brings, line by line. Filled by DrawVipOffer.
Column {
    id: all
    spacing: 14
    Repeater {
        model: here.at("Lines").rows
        Row {
            spacing: 18
            Picture { anchors.verticalCenter: parent.verticalCenter; width: 36; height: 36; name: "icons/tick"; tint: Theme.gold }
            Label { width: all.width - 54; text: here.text; kind: "strong" }
        }
    }
}
