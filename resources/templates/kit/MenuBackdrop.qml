import QtQuick

// The stadium at night, behind the main menu. For Germans evening falls, and the boards are black, red and gold.
Picture {
    readonly property string german: "?050a14=140b1c&0d1b33=43203a&274a7d=c4643c&2f7df7=17171c&2f7df8=d8262f&2f7df9=f4c64f"
    anchors { leftMargin: -layers.beside; rightMargin: -layers.beside } // also beside a phone's notch
    name: "backgrounds/menu" + (device.language === "de_DE" ? german : "")
    fillMode: Image.PreserveAspectCrop
    mirror: false // it turns with the page
}
