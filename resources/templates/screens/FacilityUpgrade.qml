import QtQuick
import kit
import scene
import theme

Item {
    id: page
    Panel {
        id: today
        anchors { left: parent.left; top: parent.top; bottom: parent.bottom; margins: Theme.margin }
        width: (page.width - 2 * Theme.margin - Theme.gap) * 0.55
        Rectangle {
            id: picture
            width: parent.width
            height: 420
            radius: Theme.radius
            color: Theme.raised
            clip: true
            SceneLoader { anchors.fill: parent; active: page.visible; sourceComponent: nearby }
            Component {
                id: nearby
                ClubMap { enabled: false; zoom: 2.3 - 0.09 * stage.at("TopBar/Grounds/Stars").value } // huts are small
            }
            Row {
                anchors { left: parent.left; bottom: parent.bottom; margins: 16 }
                spacing: 12
                Repeater {
                    model: here.at("Facts").rows
                    Rectangle {
                        width: fact.width + 36
                        height: 58
                        radius: 10
                        color: Theme.faded(Theme.background, 0.84)
                        Row {
                            id: fact
                            anchors.centerIn: parent
                            spacing: 12
                            Label { height: 58; path: "Title"; kind: "caption"; tone: Theme.muted }
                            Label {
                                height: 58; path: "Value"; kind: "number"
                                tone: element.data.tooMany ? Theme.bad : Theme.text
                            }
                        }
                    }
                }
            }
        }
        Grid {
            id: list
            anchors { left: parent.left; right: parent.right; top: picture.bottom; topMargin: 16; bottom: parent.bottom }
            columns: 2
            columnSpacing: 48
            flow: Grid.TopToBottom
            rows: 5
            Repeater {
                model: here.at("Today").rows
                Item {
                    width: (list.width - list.columnSpacing) / 2
                    height: list.height / 5
                    Label {
                        width: parent.width - (stars.visible ? stars.width : value.implicitWidth) - 16
                        height: parent.height
                        path: "Name"
                        kind: "small"
                        minimumPixelSize: 20
                    }
                    Label { id: value; anchors.right: parent.right; height: parent.height; path: "Value"; kind: "number" }
                    Stars {
                        id: stars
                        anchors { right: parent.right; verticalCenter: parent.verticalCenter }
                        path: "Stars"
                        count: page.stars
                        size: count > 5 ? 18 : 26
                    }
                }
            }
        }
    }
    readonly property int stars: here.at("Today").data.stars ?? 5

    Panel {
        anchors {
            left: today.right; leftMargin: Theme.gap; right: parent.right; rightMargin: Theme.margin
            top: today.top; bottom: today.bottom
        }
        Label { id: next; width: parent.width; path: "Next"; kind: "heading" }
        Column {
            id: benefits
            anchors { top: next.bottom; topMargin: 20 }
            width: parent.width
            Repeater {
                model: here.at("Benefits").rows
                Item {
                    width: benefits.width
                    height: 62
                    Label { width: parent.width - value.implicitWidth - 20; height: parent.height; path: "Name" }
                    Label {
                        id: value; anchors.right: parent.right; height: parent.height
                        path: "Value"; kind: "number"; tone: Theme.good
                    }
                }
            }
        }
        Label { anchors.centerIn: parent; path: "AtTop"; kind: "heading"; tone: Theme.gold }
        Column {
            anchors.bottom: parent.bottom
            width: parent.width
            spacing: 16
            Label { width: parent.width; path: "Build/Time"; kind: "small"; tone: Theme.muted }
            Button {
                width: parent.width
                height: 104
                path: "Build"
                weight: "primary"
                textPath: ""
                Column {
                    anchors.centerIn: parent
                    Label {
                        anchors.horizontalCenter: parent.horizontalCenter; key: "facilities-upgrade"
                        kind: "button"; tone: Theme.accentInk
                    }
                    Label {
                        anchors.horizontalCenter: parent.horizontalCenter
                        path: "Build/Price"
                        kind: "strong"
                        tone: Theme.accentInk
                        opacity: element.data.tooDear ? 0.6 : 1
                    }
                }
            }
            Column {
                width: parent.width
                spacing: 16
                visible: here.at("Finish").shown
                Label { width: parent.width; path: "Finish/Time"; kind: "strong" }
                Progress { width: parent.width; path: "Finish/Progress" }
                Row {
                    id: ways
                    spacing: 16
                    readonly property int each: here.at("Finish/Video").shown ? (benefits.width - 16) / 2 : benefits.width
                    Button { width: ways.each; path: "Finish/Credits"; weight: "primary"; icon: "icons/credits" }
                    Button { width: ways.each; path: "Finish/Video"; icon: "icons/play" }
                }
            }
        }
    }
}
