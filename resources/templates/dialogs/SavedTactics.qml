import QtQuick
import kit
import theme

Dialog {
    id: dialog
    panelWidth: 1680
    panelHeight: 940

    component Section: Column {
        id: section
        property string path
        width: 420
        Label {
            height: 52; path: section.path + "/Header"; kind: "caption"; tone: Theme.accentText
            capitals: true; font.letterSpacing: 1.5
        }
        Repeater {
            model: here.at(section.path + "/List").rows
            Item {
                width: section.width
                height: 76
                Label { width: parent.width; height: 32; path: "Title"; kind: "caption"; tone: Theme.muted }
                Label { y: 30; width: parent.width; height: 40; path: "Value"; kind: "strong" }
            }
        }
    }

    Tabs { id: slots; width: parent.width; path: "Slots" }
    FormationShape {
        id: shape
        anchors { top: slots.bottom; topMargin: Theme.gap }
        width: 680
        height: 500
        path: "Shape"
        tone: here.at("Shape").selected ? "white" : "#60ffffff"
    }
    Row {
        anchors { left: parent.left; bottom: parent.bottom }
        spacing: Theme.gap
        Button { width: 330; path: "Save"; weight: "primary"; icon: "icons/save" }
        Button { width: 330; path: "Load"; icon: "icons/upload" }
    }
    Row {
        anchors { left: shape.right; leftMargin: 48; top: shape.top }
        spacing: 20
        Column {
            spacing: 16
            Section { path: "General" }
            Section { path: "Defence" }
        }
        Section { path: "Attacking" }
    }
}
