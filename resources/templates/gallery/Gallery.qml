import QtQuick
import kit

Item {
    Pages { anchors.fill: parent; path: "Pages" }
    PageDots { anchors { horizontalCenter: parent.horizontalCenter; bottom: parent.bottom; bottomMargin: 16 } path: "Pages" }
}
