import QtQuick

// What was pulled beyond its edge comes back to it.
Transition {
    NumberAnimation { properties: "x,y"; duration: 300; easing.type: Easing.OutCubic }
}
