import QtQuick
import kit
import theme

Dialog {
    panelWidth: 900
    panelHeight: 320
    Row {
        id: currencies
        anchors.fill: parent
        spacing: Theme.gap
        Repeater {
            id: all
            model: here.at("Currencies").rows
            Button { width: (currencies.width - (all.count - 1) * Theme.gap) / all.count; height: 120; textPath: "Symbol" }
        }
    }
}
