import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1100
    panelHeight: 980

    Column {
        anchors { horizontalCenter: parent.horizontalCenter; top: parent.top }
        visible: here.at("Nominees").shown
        spacing: Theme.gap
        Repeater {
            model: here.at("Nominees").rows
            PlayerCardSmall { width: 900; height: 220; path: "Card" }
        }
    }
    PlayerCard { anchors.centerIn: parent; width: 960; height: 620; path: "Winner" }
    Button { anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom } width: 480; path: "Reveal"; weight: "primary" }
}
