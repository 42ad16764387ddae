import QtQuick

// What a press has done, it does again while it is held: after a quarter of a second, and each second much faster.
// Before the first time it waits for what the finger did meanwhile: after a pause of the program it may be gone.
Timer {
    signal again
    readonly property int slowest: 250
    readonly property int fastest: 50
    readonly property int moment: 1
    repeat: true
    interval: slowest
    onRunningChanged: if (!running) interval = slowest
    onTriggered: {
        if (interval === slowest) {
            interval = moment
            return
        }
        again()
        const last = interval === moment ? slowest : interval
        interval = fastest + (last - fastest) * Math.exp(-last / 1000)
    }
}
