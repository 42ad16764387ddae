import QtQuick
import kit

Item {
    Label { anchors { left: parent.left; top: parent.top; leftMargin: Theme.margin; topMargin: 20 } path: "Title"; kind: "title" }
    Pitch {
        id: pitch
        anchors { left: parent.left; top: parent.top; leftMargin: Theme.margin; topMargin: 120 }
        width: 1320; height: 860
        Repeater {
            model: here.at("Cards").rows
            Draggable {
                x: here.data.x * parent.width - width / 2
                y: here.data.y * parent.height - height / 2
                width: 150
                height: 150
                Shirt { path: "Shirt"; width: 110; height: 110; anchors.horizontalCenter: parent.horizontalCenter }
                Label {
                    path: "Name"; width: parent.width; anchors.bottom: parent.bottom
                    horizontalAlignment: Text.AlignHCenter; kind: "caption"; tone: "white"
                }
            }
        }
    }
    Button { anchors { left: pitch.right; leftMargin: Theme.gap; top: pitch.top } path: "Ask"; weight: "primary"; width: 480 }
}
