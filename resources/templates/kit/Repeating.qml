import QtQuick

// What a press has done, it does again while it is held: after a quarter of a second, and each second much faster.
Timer {
    readonly property int slowest: 250
    readonly property int fastest: 50
    repeat: true
    interval: slowest
    onRunningChanged: if (!running) interval = slowest
    onTriggered: interval = fastest + (interval - fastest) * Math.exp(-interval / 1000)
}
