import QtQuick
import kit
import theme

Item {
    id: page

    component Club: ListRow { // who is in, before there is a table
        height: 76
        Crest { id: logo; x: 20; anchors.verticalCenter: parent.verticalCenter; width: 56; height: 56; path: "Logo" }
        Label {
            anchors { left: logo.right; leftMargin: 20; right: parent.right; rightMargin: 16 }
            height: parent.height; path: "Club"; kind: "strong"
        }
    }
    component Half: Panel { // two side by side
        width: (parent.width - Theme.gap) / 2
        headingPath: "Title"
    }

    Filters {
        paths: ["Competition"]
        Label { height: Theme.touch; path: "Stage"; kind: "heading"; tone: Theme.muted }
    }
    Item {
        anchors { fill: parent; margins: Theme.margin; topMargin: 152; bottomMargin: 0 }
        visible: here.at("Content").shown

        Scroll {
            anchors.fill: parent
            bottomMargin: Theme.gap
            path: "Content/Groups"
            visible: here.at(path).shown
            Flow {
                width: parent.width
                spacing: Theme.gap
                Repeater {
                    model: here.at("Content/Groups").rows
                    Half {
                        height: rows.height + 92
                        TableHead {
                            anchors { right: parent.right; rightMargin: -32; top: parent.top; topMargin: -64 }
                            width: parent.width; keys: ["p", "w", "d", "l", "gf", "ga", "gd"]; points: "pts"
                            column: 50
                        }
                        Column {
                            id: rows
                            anchors { left: parent.left; right: parent.right; leftMargin: -12; rightMargin: -12 }
                            spacing: 4
                            Repeater { model: here.at("Rows").rows; TableRow { height: 76; column: 50 } }
                        }
                    }
                }
            }
        }
        Row {
            anchors { fill: parent; bottomMargin: Theme.gap }
            spacing: Theme.gap
            visible: here.at("Content/Qualified").shown
            Repeater {
                model: here.at("Content/Qualified").rows
                Half {
                    height: parent.height
                    List { anchors { fill: parent; leftMargin: -12; rightMargin: -20 } path: "Rows"; delegate: Club {} }
                    Label { anchors.centerIn: parent; path: "None"; tone: Theme.muted }
                }
            }
        }
        RoundRows { anchors.fill: parent; path: "Content/Ties" }
        Column {
            anchors.centerIn: parent
            spacing: 24
            visible: here.at("Content/Soon").shown
            Picture { anchors.horizontalCenter: parent.horizontalCenter; width: 300; height: 300; path: "Content/Soon/Image" }
            Label { anchors.horizontalCenter: parent.horizontalCenter; path: "Content/Soon"; kind: "heading"; tone: Theme.muted }
        }
    }
    Empty { path: "Nothing"; icon: "icons/contcup" }
}
