import QtQuick
import kit
import theme

Item {
    id: page
    anchors.fill: parent
    readonly property real half: (width - Theme.gap) / 2

    Block {
        width: page.half
        height: parent.height
        title: "information"
        Column {
            width: parent.width
            spacing: 18
            Repeater {
                model: here.at("Points").rows
                Row {
                    width: page.half - 48
                    spacing: 16
                    Rectangle { y: 18; width: 10; height: 10; radius: 5; color: Theme.accent }
                    Label {
                        width: parent.width - 26; text: here.text
                        wrapMode: Text.WordWrap; fontSizeMode: Text.FixedSize; elide: Text.ElideNone
                    }
                }
            }
        }
    }
    Column {
        anchors.right: parent.right
        width: page.half
        spacing: Theme.gap
        Block {
            width: parent.width
            height: 240
            title: "contract"
            Label { width: parent.width; height: 64; path: "Wage"; kind: "heading" }
            Label { y: 68; width: parent.width; height: 46; path: "TimeLeft" }
            Label { y: 114; width: parent.width; height: 46; path: "Expiry"; kind: "small"; tone: Theme.muted }
        }
        Block {
            width: parent.width
            height: here.at("SquadStatus").shown ? 176 : 144
            visible: here.at("SquadStatus").shown || here.at("Role").shown
            title: "squad-status"
            framed: here.at("SquadStatus").shown
            Label { width: parent.width; height: 64; path: "Role"; kind: "heading" }
            DropDown { width: parent.width; path: "SquadStatus" }
        }
        Block {
            width: parent.width
            height: 240
            visible: here.at("Shirt").shown
            title: "shirt-number"
            framed: here.at("ChangeNumber").shown
            Shirt { width: 160; height: 160; path: "Shirt" }
            Button { x: 200; y: 36; width: parent.width - 200; path: "ChangeNumber"; icon: "icons/edit" }
        }
    }
}
