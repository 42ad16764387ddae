import QtQuick
import kit
import theme

Item {
    Tabs { anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 44 } path: "Tabs" }
    Item {
        anchors { fill: parent; margins: Theme.margin; topMargin: 152; bottomMargin: Theme.gap }
        Repeater { model: here.at("Panels").rows; Layer {} }
    }
}
