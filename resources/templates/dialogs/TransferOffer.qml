import QtQuick
import kit
import theme

Dialog {
    id: offer
    readonly property bool onLoan: here.at("Loan").shown // there is nothing to pay then
    panelWidth: onLoan ? 1028 : 1800
    panelHeight: 1000
    DealSide {
        id: side
        width: 940
        height: parent.height - (offer.onLoan ? Theme.touch + Theme.gap : 0)
        Rectangle { // on loan: the role that he is promised
            id: loan
            width: parent.width
            height: visible ? 152 : 0
            visible: here.at("Loan").shown
            radius: Theme.radius
            color: "transparent"
            border { color: Theme.line; width: 2 }
            Label { x: 28; y: 10; key: "squad-status"; kind: "caption"; tone: Theme.muted; height: 40 }
            DropDown { x: 20; y: 52; width: 400; path: "Loan/Status" }
            Label {
                x: 448; y: 52; width: parent.width - 476; height: Theme.touch; path: "Loan/Length"; kind: "small"
                tone: Theme.muted; wrapMode: Text.WordWrap; fontSizeMode: Text.Fit
            }
        }
        List {
            anchors { fill: parent; topMargin: loan.visible ? loan.height + Theme.gap : 0 }
            path: "Points"
            delegate: Item {
                width: side.width - 20
                height: line.height + 16
                Rectangle { x: 8; y: 24; width: 12; height: 12; radius: 6; color: Theme.accent }
                Label {
                    id: line; x: 40; y: 8; width: parent.width - 40; text: here.text; kind: "small"
                    wrapMode: Text.WordWrap; fontSizeMode: Text.FixedSize
                }
            }
        }
    }
    Item {
        anchors { left: offer.onLoan ? parent.left : side.right; leftMargin: offer.onLoan ? 0 : 44; right: parent.right }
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
