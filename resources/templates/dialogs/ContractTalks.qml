import QtQuick
import kit
import theme

Dialog {
    panelWidth: 1800
    panelHeight: 1000
    DealSide {
        id: side
        width: 940
        height: parent.height
        Column {
            width: parent.width
            spacing: 16
            Label { key: "contract-length"; kind: "caption"; tone: Theme.muted }
            Stepper { width: parent.width; path: "Years"; wraps: false }
            Label { key: "squad-status"; kind: "caption"; tone: Theme.muted; visible: here.at("Status").shown }
            DropDown { width: parent.width; path: "Status" }
        }
        Label {
            anchors.bottom: parent.bottom
            width: parent.width
            path: "Warning"
            kind: "small"
            tone: Theme.fair
            wrapMode: Text.WordWrap
        }
    }
    Item {
        anchors { left: side.right; leftMargin: 44; right: parent.right }
        height: parent.height
        MoneyEditor { width: parent.width; path: "Pad" }
        Judgement {
            anchors { left: parent.left; right: parent.right; bottom: send.top; bottomMargin: Theme.gap }
            height: 90
            path: "Hint"
        }
        DealSend { id: send; anchors.bottom: parent.bottom; width: parent.width }
    }
}
