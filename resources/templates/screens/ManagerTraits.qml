import QtQuick
import kit

Item {
    ManagerCard { anchors.fill: parent }
}
