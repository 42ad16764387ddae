import QtQuick
import theme

// A short verdict, from bad (value 0) to good (1), on a ground of its colour.
Rectangle {
    id: verdict
    property string path
    readonly property real mood: here.at(path).value
    readonly property color tone: mood < 0.3 ? Theme.bad : mood < 0.8 ? Theme.fair : Theme.good
    implicitHeight: 96
    radius: Theme.radius
    color: Theme.faded(tone, 0.16)
    visible: here.at(path).shown && here.at(path).text
    Rectangle { anchors.left: parent.left; width: 8; height: parent.height; radius: 4; color: verdict.tone }
    Label {
        anchors { fill: parent; leftMargin: 28; rightMargin: 20; topMargin: 6; bottomMargin: 6 }
        path: verdict.path; kind: "small"; wrapMode: Text.WordWrap; fontSizeMode: Text.Fit; elide: Text.ElideNone
    }
}
