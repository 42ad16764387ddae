import QtQuick
import kit
import theme

Dialog {
    id: dialog
    panelWidth: 1000
    panelHeight: 168 + deals.y + deals.height
    Judgement { id: state; width: parent.width; height: visible ? 90 : 0; path: "State" }
    Grid {
        id: deals
        y: state.visible ? 114 : 0
        columns: 2
        spacing: Theme.gap
        Repeater {
            model: here.at("Deals").rows
            Button { width: 446; height: 104; path: "Deal" }
        }
    }
}
