import QtQuick
import theme

// The ground of the whole game: dark, with a breath of the club's colour from above.
Rectangle {
    anchors { leftMargin: -layers.beside; rightMargin: -layers.beside } // also beside a phone's notch
    color: Theme.background
    Rectangle {
        width: parent.width
        height: parent.height * 0.62
        gradient: Gradient {
            GradientStop { position: 0; color: Theme.faded(Theme.accent, 0.13) }
            GradientStop { position: 0.45; color: Theme.faded(Theme.accent, 0.04) }
            GradientStop { position: 1; color: Theme.faded(Theme.accent, 0) }
        }
    }
}
