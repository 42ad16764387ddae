import QtQuick
import theme

// What a facility does for the club today. Filled by FillFacilityEffects.
Panel {
    id: effects
    property string effectsPath
    heading: "facility-effects"
    headingRoom: level.width + 12
    Label {
        id: level
        anchors.right: parent.right
        y: -68
        height: 60
        path: effects.effectsPath + "/Level"
        kind: "caption"
        tone: Theme.accent
    }
    Column {
        width: parent.width
        Repeater {
            model: here.at(effects.effectsPath + "/Rows").rows
            Item {
                width: effects.width - 2 * Theme.padding
                height: 74
                Label {
                    width: parent.width - (stars.visible ? 170 : value.implicitWidth + 20)
                    height: parent.height
                    path: "Name"
                    kind: "small"
                    minimumPixelSize: 20
                }
                Label { id: value; anchors.right: parent.right; height: parent.height; path: "Value"; kind: "number" }
                Stars {
                    id: stars
                    anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                    path: "Stars"
                    count: 5
                    size: 24
                }
            }
        }
    }
}
