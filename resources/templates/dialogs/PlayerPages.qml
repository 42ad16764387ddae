import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1840
    panelHeight: 1020
    Tabs { anchors { right: parent.right; rightMargin: Theme.touch + 10 } y: -108; width: 960; path: "Tabs" }
    Item {
        anchors.fill: parent
        Repeater { model: here.at("Panels").rows; Layer {} }
    }
}
