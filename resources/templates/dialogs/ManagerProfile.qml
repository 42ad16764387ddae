import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1860
    panelHeight: 1020
    Tabs { anchors { right: parent.right; rightMargin: Theme.touch + 10 } y: -104; width: 1000; path: "Tabs" }
    Item {
        anchors { fill: parent; topMargin: 10; leftMargin: -14; rightMargin: -14; bottomMargin: -14 }
        Repeater { model: here.at("Panels").rows; Layer {} }
    }
}
