import QtQuick
import theme

// In the place of the top bar. Its ground reaches beside a phone's notch, too.
Item {
    width: parent.width
    height: Theme.bar
    Rectangle { anchors { fill: parent; leftMargin: -layers.beside; rightMargin: -layers.beside } color: Theme.surface }
}
