import QtQuick
import theme

// A page of packs, filled by Packs.cpp: one kind fills it, two share it.
Item {
    id: page
    anchors { fill: parent; leftMargin: Theme.margin; rightMargin: Theme.margin; topMargin: 44; bottomMargin: 28 }

    Column {
        anchors.fill: parent
        spacing: Theme.gap
        Repeater {
            id: sections
            model: here.at("Sections").rows
            Item {
                id: section
                readonly property int packs: all.count
                readonly property int columns: packs > 4 ? 3 : 4
                readonly property int lines: Math.max(1, Math.ceil(packs / columns))
                width: page.width
                height: (page.height - (sections.count - 1) * Theme.gap) / Math.max(1, sections.count)
                Label {
                    height: 64; path: "Title"; kind: "heading"; capitals: true
                }
                Grid {
                    y: 76
                    columns: section.columns
                    spacing: Theme.gap
                    Repeater {
                        id: all
                        model: here.at("Packs").rows
                        PackCard {
                            width: (section.width - (section.columns - 1) * Theme.gap) / section.columns
                            height: (section.height - 76 - (section.lines - 1) * Theme.gap) / section.lines
                            Label {
                                width: parent.width; height: 40; path: "Banner"; kind: "caption"; tone: Theme.gold
                                horizontalAlignment: Text.AlignHCenter; capitals: true
                            }
                            Row {
                                anchors { centerIn: parent; verticalCenterOffset: 18 }
                                spacing: 24
                                Picture { id: icon; anchors.verticalCenter: parent.verticalCenter; width: 84; height: 84; path: "Icon" }
                                Label {
                                    anchors.verticalCenter: parent.verticalCenter
                                    width: Math.min(implicitWidth, parent.parent.width - icon.width - parent.spacing)
                                    path: "Amount"; kind: "figure"
                                }
                            }
                        }
                    }
                }
            }
        }
    }
    Row {
        anchors.right: parent.right
        height: 64
        spacing: 16
        Button { height: 64; width: 320; path: "Free" }
        Picture { anchors.verticalCenter: parent.verticalCenter; width: 44; height: 44; name: "icons/credits" }
        Label { height: parent.height; path: "Credits"; kind: "number" }
        Button { height: 64; width: 88; path: "More"; icon: "icons/plus"; textPath: "" }
    }
}
