import QtQuick

// Tells an element twice a second that time has passed.
Timer {
    property string path
    interval: 500
    repeat: true
    running: here.at(path).shown
    onTriggered: here.at(path).click()
}
