import QtQuick

// Triggers at once and again while it runs, after a quarter of a second and then faster and faster.
Timer {
    readonly property int slowest: 250
    readonly property int fastest: 50
    repeat: true
    triggeredOnStart: true
    interval: slowest
    onRunningChanged: if (!running) interval = slowest
    onTriggered: interval = Math.max(fastest, interval * 0.88)
}
