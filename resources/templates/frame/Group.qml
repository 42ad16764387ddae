import QtQuick
import kit

// Screens that are pages of one another: the dots above them tell where one is.
Item {
    Pages { anchors.fill: parent }
    PageDots { anchors { horizontalCenter: parent.horizontalCenter; top: parent.top; topMargin: 12 } visible: count > 1 }
}
