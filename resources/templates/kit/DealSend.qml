import QtQuick
import theme

// Sends what was offered ("Send"). Who can't pay for it finds the way to more money beside it ("Cash").
Item {
    id: buttons
    implicitHeight: Theme.touch
    Button { id: cash; width: (parent.width - Theme.gap) / 2; path: "Cash" }
    Button {
        anchors.right: parent.right
        width: cash.visible ? cash.width : parent.width
        path: "Send"; weight: "primary"
    }
}
