import QtQuick
import kit
import theme

// A card beside what it speaks of, which is left in the light.
Item {
    id: lesson
    readonly property string points: here.at("Text").data.points ?? ""
    property rect lit: Qt.rect(0, 0, 0, 0)
    readonly property bool isPointing: lit.width > 0
    readonly property bool bringsShade: true
    function look() {
        const at = points ? device.placeOf(stage.at(points), lesson) : Qt.rect(0, 0, 0, 0)
        if (at.width === 0) return lit = at
        const left = Math.max(0, at.x - 10), top = Math.max(0, at.y - 10) // at an edge its frame is drawn whole, too
        lit = Qt.rect(left, top, Math.min(width, at.x + at.width + 10) - left, Math.min(height, at.y + at.height + 10) - top)
    }
    onPointsChanged: look()
    Timer { running: true; interval: 100; repeat: true; triggeredOnStart: true; onTriggered: lesson.look() } // it may still move

    function holds(at) { return at.x > lit.x && at.x < lit.x + lit.width && at.y > lit.y && at.y < lit.y + lit.height }

    MouseArea { // what lies below has to wait
        readonly property var beside: here.at("Beside")
        readonly property var lit: here.at("Lit")
        anchors.fill: parent; hoverEnabled: true; onWheel: {}
        onClicked: mouse => (lesson.holds(mouse) ? lit : beside).click()
    }
    Rectangle { // the shade is a border so wide that it leaves only this place
        readonly property int wide: lesson.width + lesson.height
        readonly property int inset: lesson.isPointing ? 4 : 0 // its corners lie under the frame's
        x: lesson.lit.x + inset - wide
        y: lesson.lit.y + inset - wide
        width: lesson.lit.width - 2 * inset + 2 * wide
        height: lesson.lit.height - 2 * inset + 2 * wide
        color: "transparent"
        border { color: Theme.shade; width: wide }
    }
    Rectangle {
        x: lesson.lit.x; y: lesson.lit.y; width: lesson.lit.width; height: lesson.lit.height
        visible: lesson.isPointing
        radius: Theme.radius
        color: "transparent"
        border { color: Theme.gold; width: 5 }
        SequentialAnimation on opacity {
            loops: 3
            NumberAnimation { to: 0.4; duration: 350 }
            NumberAnimation { to: 1; duration: 350 }
        }
    }
    Rectangle {
        id: card
        readonly property real below: lesson.lit.y + lesson.lit.height + 28
        readonly property bool fitsBelow: below + height < lesson.height - Theme.margin
        readonly property bool fitsAbove: lesson.lit.y - 28 - height > Theme.margin
        readonly property real before: lesson.lit.x - 28 - width
        readonly property bool fitsBefore: lesson.isPointing && !fitsBelow && !fitsAbove && before > Theme.margin
        width: 860
        height: 150 + text.implicitHeight + 130
        readonly property real beside: lesson.lit.x + lesson.lit.width / 2 - width / 2
        x: fitsBefore ? before
         : lesson.isPointing ? Math.max(Theme.margin, Math.min(lesson.width - width - Theme.margin, beside))
                             : (lesson.width - width) / 2
        y: !lesson.isPointing || fitsBefore ? (lesson.height - height) / 2
         : !fitsBelow && fitsAbove ? lesson.lit.y - 28 - height : Math.min(below, lesson.height - Theme.margin / 2 - height)
        Behavior on x { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutCubic } }
        Behavior on y { NumberAnimation { duration: Theme.calm; easing.type: Easing.OutCubic } }
        radius: Theme.radius + 6
        color: Theme.surface
        border { color: Theme.gold; width: 2 }
        Label { x: 40; y: 24; width: parent.width - 260; height: 60; path: "Title"; kind: "button"; tone: Theme.gold }
        Label {
            anchors { right: close.left; rightMargin: 16 }
            y: 24; height: 60; path: "ScreenNumber"; kind: "caption"; tone: Theme.muted
        }
        Button {
            id: close
            anchors { right: parent.right; top: parent.top; margins: 12 }
            width: Theme.touch; path: "Close"; textPath: ""; icon: "icons/close"; weight: "quiet"
        }
        Label {
            id: text
            x: 40; y: 112; width: parent.width - 80; path: "Text"
            wrapMode: Text.WordWrap; fontSizeMode: Text.FixedSize; lineHeight: 1.1
        }
        Row {
            anchors { right: parent.right; bottom: parent.bottom; margins: 28 }
            spacing: Theme.gap
            Button { path: "PreviousButton"; weight: "quiet"; width: 240 }
            Button { path: "Continue"; weight: "primary"; width: 240 }
        }
    }
}
