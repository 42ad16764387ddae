import QtQuick
import kit
import theme

// Short messages. They come where nothing is tapped: over the middle of the top bar and, the quiet ones, in the
// margin below every screen and dialog.
Item {
    // What the person should read hangs down from the edge. The newest moves those before it down.
    component Message: Rectangle {
        property bool comes
        property int later: 0 // how many have come after it
        property alias title: heading.text
        property alias text: words.text
        anchors.horizontalCenter: parent.horizontalCenter
        y: comes || later ? later * (height + 8) - radius : -height
        width: Math.max(heading.width, words.width) + 80
        height: Theme.bar + radius
        radius: Theme.radius + 6
        color: Theme.text
        opacity: comes ? 1 : 0
        visible: opacity > 0
        Behavior on opacity { NumberAnimation { duration: 300 } }
        Behavior on y { NumberAnimation { duration: 300; easing.type: Easing.OutCubic } }
        Column {
            anchors { centerIn: parent; verticalCenterOffset: parent.radius / 2 }
            Label {
                id: heading
                anchors.horizontalCenter: parent.horizontalCenter
                visible: text
                kind: "caption"
                tone: Theme.faded(words.tone, 0.7)
                capitals: true
            }
            Label {
                id: words
                width: Math.min(implicitWidth, 580)
                height: heading.visible ? 60 : 92
                kind: "strong"
                tone: Theme.background
                capitals: heading.visible
                horizontalAlignment: Text.AlignHCenter
                wrapMode: Text.WordWrap
                fontSizeMode: Text.Fit
                lineHeight: 0.9
            }
        }
    }
    Repeater {
        id: messages
        model: here.at("Messages").rows
        Message {
            property bool isThere: false
            later: messages.count - 1 - index
            comes: isThere && here.shown
            text: here.text
            Component.onCompleted: isThere = true
        }
    }
    Message {
        comes: here.at("ChallengeToast").shown
        title: here.at("ChallengeToast/Title").text
        text: here.at("ChallengeToast/Text").text
    }

    component Quiet: Rectangle {
        id: quiet
        property var element
        default property alias content: sign.data
        width: inside.width + 24
        height: 32
        radius: 16
        color: Theme.raised
        opacity: element.shown ? 1 : 0
        visible: opacity > 0
        Behavior on opacity { NumberAnimation { duration: element.shown ? Theme.quick : 2000 } }
        Row {
            id: inside
            anchors.centerIn: parent
            spacing: 8
            Item { id: sign; width: 22; height: 22; anchors.verticalCenter: parent.verticalCenter }
            Label { text: quiet.element.text; kind: "caption"; font.pixelSize: 26 }
        }
    }
    Row {
        anchors { right: parent.right; rightMargin: Theme.margin; bottom: parent.bottom; bottomMargin: 4 }
        spacing: 12
        Quiet {
            element: here.at("MusicToast")
            Picture { anchors.fill: parent; name: "icons/music"; tint: Theme.muted }
        }
        Quiet {
            id: save
            element: here.at("SaveToast")
            Spinner { anchors.fill: parent; opacity: save.element.value; Behavior on opacity { NumberAnimation { duration: 300 } } }
            Item { // the mark is drawn from its left
                width: save.element.picture ? parent.width : 0
                height: parent.height
                clip: true
                Behavior on width { NumberAnimation { duration: save.element.picture ? 500 : 0 } }
                Picture { width: 22; height: 22; name: save.element.picture; tint: name === "icons/tick" ? Theme.good : Theme.bad }
            }
        }
    }
}
