import QtQuick

// Tells an element twice a second that time has passed, as long as it is in sight and nobody works on the career.
Item {
    id: clock
    property string path
    visible: here.at(path).shown
    Timer {
        interval: 500
        repeat: true
        running: clock.visible && !stage.at("LoadSpinner").shown
        onTriggered: here.at(clock.path).click()
    }
}
