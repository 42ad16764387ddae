import QtQuick
import kit
import theme

// Every section of the career. It comes to light as the game moves aside; a tap on the game closes it.
Item {
    id: bar
    readonly property real edge: layers.aside * Theme.menu

    Rectangle {
        anchors { left: parent.left; right: parent.right; top: parent.top; bottom: parent.bottom }
        anchors { leftMargin: bar.edge; rightMargin: -layers.beside }
        color: Theme.shade
        opacity: 0.7
        Tap { path: "Beside" }
    }
    Rectangle {
        x: -layers.beside
        width: bar.edge + layers.aside * layers.beside
        height: parent.height
        clip: true
        color: Theme.background
        MouseArea { anchors.fill: parent }

        Item {
            id: panel
            x: layers.beside - 30 * (1 - layers.aside)
            width: Theme.menu
            height: parent.height
            scale: 0.9 + 0.1 * layers.aside

            Flow {
                id: sections
                anchors { left: parent.left; right: parent.right; top: parent.top; margins: 24 }
                spacing: 12
                // However many there are, the buttons below stay free
                readonly property real room: below.y - y - 24
                readonly property int lines: Math.ceil(all.count / 2)
                Repeater {
                    id: all
                    model: here.at("Sections").rows
                    Rectangle {
                        id: section
                        readonly property bool standsAlone: index === all.count - 1 && index % 2 === 0
                        readonly property color ink: here.selected ? Theme.accentInk : Theme.text
                        width: standsAlone ? sections.width : (sections.width - 12) / 2
                        height: Math.min(104, (sections.room + 12) / sections.lines - 12)
                        radius: Theme.radius
                        color: here.selected ? Theme.accent : area.pressed ? Theme.pressed : Theme.raised
                        Picture {
                            id: icon
                            anchors { left: parent.left; leftMargin: 24; verticalCenter: parent.verticalCenter }
                            width: 48
                            height: 48
                            name: here.picture
                            tint: section.ink
                        }
                        Label {
                            anchors {
                                left: icon.right; leftMargin: 20; right: parent.right; rightMargin: 12
                                verticalCenter: parent.verticalCenter
                            }
                            path: "Title"
                            kind: "button"
                            color: section.ink
                        }
                        CountMark { path: "Mark" }
                        Tap { id: area }
                    }
                }
            }
            Column {
                id: below
                anchors { left: sections.left; right: sections.right; bottom: parent.bottom; bottomMargin: 24 }
                spacing: 16
                Grid { // what the club will have one day
                    columns: 4
                    columnSpacing: 12
                    Repeater {
                        model: here.at("Later").rows
                        Item {
                            width: (sections.width - 36) / 4
                            height: 64
                            Picture {
                                id: sign; anchors { left: parent.left; verticalCenter: parent.verticalCenter }
                                width: 32; height: 32; name: here.picture; tint: Theme.faint
                            }
                            Label {
                                anchors { left: sign.right; leftMargin: 10; right: parent.right; verticalCenter: parent.verticalCenter }
                                path: "Title"
                                kind: "caption"
                                tone: Theme.faint
                            }
                        }
                    }
                }
                Row {
                    spacing: 12
                    Input {
                        width: sections.width - 100; path: "searchBtn/searchtext"
                        onEntered: here.at("searchBtn/searchbtn").click()
                    }
                    Button { width: 88; path: "searchBtn/searchbtn"; icon: "icons/search" }
                }
                Row {
                    spacing: 12
                    Button { width: (sections.width - 12) / 2; path: "saveBtn"; key: "save"; icon: "icons/save"; weight: "quiet" }
                    Button {
                        width: (sections.width - 12) / 2
                        path: "settingsBtn"
                        key: "settings"
                        icon: "icons/settings"
                        weight: "quiet"
                        CountMark { path: "settingsBtn/Unread" }
                    }
                }
            }
        }
    }
}
