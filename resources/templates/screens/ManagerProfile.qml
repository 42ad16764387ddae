import QtQuick
import kit
import theme

Item {
    ManagerCard { anchors { fill: parent; margins: Theme.margin } }
}
