import QtQuick
import theme

// A club's ground by its name and figures, on a plate that lies over the stadium.
Rectangle {
    id: facts
    property string factsPath
    width: Math.max(name.implicitWidth, figures.width) + 2 * Theme.padding
    height: 186
    radius: Theme.radius
    color: Theme.faded(Theme.surface, 0.92)
    border.color: Theme.line
    Label { id: name; x: Theme.padding; y: 16; path: facts.factsPath + "/Name"; kind: "heading" }
    Row {
        id: figures
        x: Theme.padding
        y: 84
        spacing: 48
        Repeater {
            model: here.at(facts.factsPath + "/Figures").rows
            Column {
                Label { path: "Title"; kind: "caption"; tone: Theme.muted }
                Label { path: "Value"; kind: "number" }
            }
        }
    }
}
