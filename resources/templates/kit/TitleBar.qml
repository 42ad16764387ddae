import QtQuick
import theme

// In the place of the top bar. Its ground reaches beside a phone's notch, too.
Item {
    width: parent.width
    height: Theme.bar
    FullWidth { color: Theme.surface }
}
