import QtQuick

// The whole window, also what lies beside a phone's notch, where nothing is read or tapped.
Rectangle {
    anchors { fill: parent; leftMargin: -layers.beside; rightMargin: -layers.beside }
    color: "transparent"
}
