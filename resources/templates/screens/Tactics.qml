import QtQuick
import kit
import theme

Item {
    id: tactics
    readonly property int edge: 24
    readonly property int head: 36 // below the dots of the pages
    readonly property var fits: ({ natural: Theme.good, makeshift: Theme.fair, lost: Theme.bad, refused: Theme.faint })

    // A new formation is walked into. After one was carried there by hand, on a page that has only just come, and out
    // of sight everybody stands there at once.
    readonly property bool walked: visible && !carried
    property bool carried: true
    Timer { running: tactics.carried; interval: 100; onTriggered: tactics.carried = false }

    component Facts: Loader { // of the player in the air, and of the one below him
        id: facts
        property string path
        active: here.at(path).shown
        height: Theme.touch
        sourceComponent: Component {
            Item {
                Rating { id: rating; width: 76; height: 76; anchors.verticalCenter: parent.verticalCenter; path: facts.path + "/Rating" }
                Label {
                    anchors { left: rating.right; leftMargin: 16; right: parent.right }
                    height: 46
                    path: facts.path + "/Name"
                    kind: "heading"
                }
                Row {
                    anchors { left: rating.right; leftMargin: 16; bottom: parent.bottom }
                    height: 40
                    spacing: 18
                    Chip { height: 36; anchors.verticalCenter: parent.verticalCenter; path: facts.path + "/Position" }
                    Condition { height: parent.height; length: 130; path: facts.path + "/Condition" }
                    Donut { width: 40; height: 40; path: facts.path + "/Morale" }
                    Picture { width: 34; height: 40; name: "icons/heart"; tint: Theme.muted }
                    Label { height: parent.height; path: facts.path + "/Chemistry"; kind: "number" }
                    Label { height: parent.height; path: facts.path + "/Performance"; kind: "number" }
                }
            }
        }
    }

    component Fitness: Progress {
        path: "Player/Condition"
        implicitHeight: 10
        tone: Theme.fitness(element.value)
    }

    component Mood: Item { // during a match his rating so far says more
        Donut { anchors.fill: parent; visible: !played.visible; path: "Player/Morale" }
        Rectangle {
            id: played
            anchors { right: parent.right; verticalCenter: parent.verticalCenter }
            width: 56
            height: 38
            radius: 9
            visible: here.at("Player/Performance").shown
            color: Theme.background
            Label {
                anchors.fill: parent; horizontalAlignment: Text.AlignHCenter; path: "Player/Performance"; kind: "caption"
                font { pixelSize: 28; weight: Font.Bold }
            }
        }
    }

    component Marks: Row { // what keeps him from playing, and what happens to him in a match
        spacing: -16
        Repeater {
            model: here.at("Player/Marks").rows
            Picture { width: 44; height: 44; name: here.picture }
        }
    }

    component RoleTile: Rectangle { // what he does there; a tap gives him another role
        radius: 10
        color: Theme.faded(Theme.accent, 0.92)
        Picture {
            anchors.horizontalCenter: parent.horizontalCenter; y: 2; width: 34; height: 34; path: "Arrow"; mirror: false
            visible: element.picture
        }
        Label {
            anchors { fill: parent; margins: 4; topMargin: here.at("Arrow").picture ? 32 : 4; bottomMargin: 0 }
            horizontalAlignment: Text.AlignHCenter
            wrapMode: Text.WordWrap
            elide: Text.ElideNone
            fontSizeMode: Text.Fit
            minimumPixelSize: 20
            lineHeight: 0.8
            path: "Role"
            kind: "caption"
            font.weight: Font.Bold
            tone: Theme.accentInk
        }
    }

    // A starter: his shirt with his rating, his name on a plate that warns when he is out of position.
    component Starter: Item {
        id: starter
        readonly property string fit: here.data.fit ?? "natural"
        readonly property bool rolesShown: here.at("Role").shown
        Item {
            anchors.fill: parent
            visible: !starter.rolesShown && here.at("Player").shown
            Shirt { width: 106; height: 106; anchors.horizontalCenter: parent.horizontalCenter; path: "Player/Shirt" }
            Rating { x: (parent.width - width) / 2; y: 24; width: 64; height: 64; path: "Player/Rating" }
            Chip { width: 56; height: 34; path: "Position" }
            Mood { anchors.right: parent.right; width: 42; height: 42 }
            Picture { x: parent.width - width; y: 54; width: 42; height: 42; path: "Arrow"; mirror: false }
            Marks { id: marks; y: 46 }
            Picture {
                y: 50
                width: 46
                height: 46
                visible: marks.width === 0
                name: "icons/heart"
                tint: Theme.background
                Label {
                    anchors { fill: parent; bottomMargin: 4 } horizontalAlignment: Text.AlignHCenter
                    path: "Player/Chemistry"; kind: "caption"; font.pixelSize: 26
                }
            }
        }
        Loader { width: parent.width; height: 96; active: starter.rolesShown; sourceComponent: Component { RoleTile {} } }
        Rectangle {
            y: 100
            width: parent.width
            height: 38
            radius: 8
            color: starter.fit === "natural" ? Theme.faded(Theme.background, 0.88) : tactics.fits[starter.fit]
            Label {
                anchors { fill: parent; leftMargin: 6; rightMargin: 6 }
                horizontalAlignment: Text.AlignHCenter
                path: here.at("Player").shown ? "Player/Name" : "Empty"
                kind: "caption"
                font.pixelSize: 30
                minimumPixelSize: 20
                font.weight: Font.Bold
                tone: Theme.on(parent.color)
            }
        }
        Fitness { y: 142; width: parent.width; visible: here.at("Player").shown }
    }

    // Beside the pitch: a row with the same facts.
    component Reserve: Rectangle {
        radius: 10
        color: Theme.surface
        border.color: Theme.line
        Label {
            anchors { left: parent.left; leftMargin: 86; right: parent.right; rightMargin: 8 }
            anchors { bottom: parent.verticalCenter; bottomMargin: 7 }
            height: 44
            path: here.at("Player").shown ? "Player/Name" : "Empty"
            kind: "number"
            font.pixelSize: 32
        }
        Item {
            anchors.fill: parent
            visible: here.at("Player").shown
            Rating { id: rating; x: 10; anchors.verticalCenter: parent.verticalCenter; width: 66; height: 66; path: "Player/Rating" }
            Chip {
                id: position; anchors { left: rating.right; leftMargin: 10; top: parent.verticalCenter; topMargin: -5 }
                width: 92; height: 36; path: "Position"
            }
            Label {
                anchors { left: position.right; right: mood.left; verticalCenter: position.verticalCenter }
                horizontalAlignment: Text.AlignHCenter; path: "Player/Chemistry"; kind: "caption"
                tone: Theme.muted
                visible: !here.at("Player/Performance").shown // the mark of whoever came off needs the room
            }
            Mood {
                id: mood
                anchors { right: parent.right; rightMargin: 10; verticalCenter: position.verticalCenter }
                width: here.at("Player/Performance").shown ? 56 : 38; height: 38
            }
            Fitness {
                anchors { left: rating.right; right: parent.right; top: position.bottom; margins: 10; topMargin: 5 }
            }
            Marks { anchors { left: parent.left; top: parent.top } }
        }
    }

    component Offer: Rectangle { // how he would do on this cell
        readonly property string offer: here.data.offer ?? ""
        readonly property color tone: tactics.fits[offer] ?? Theme.faint
        readonly property bool fits: offer === "natural"
        width: 88
        height: 88
        radius: 44
        scale: here.selected ? 1.25 : ({ natural: 1, makeshift: 0.8, lost: 0.5 })[offer] ?? 0.2
        color: Theme.faded(tone, here.selected ? 1 : fits ? 0.75 : 0.25)
        border { color: tone; width: 4 }
        Behavior on scale { NumberAnimation { duration: Theme.quick } }
        Label {
            anchors.fill: parent
            visible: parent.scale > 0.7
            horizontalAlignment: Text.AlignHCenter
            text: here.text
            kind: "caption"
            font.pixelSize: 30
            font.weight: Font.Bold
            tone: parent.fits || here.selected ? Theme.on(parent.tone) : Theme.text
        }
    }

    Item { // what is done with the whole side
        id: tools
        readonly property bool boosting: here.at("BoostKinds").shown
        readonly property real room: width - 262 - save.width - boosts.width - whole.width - 4 * 14 // for the roles
        x: tactics.edge
        y: tactics.head
        width: pitch.width
        height: Theme.touch
        Row {
            visible: !here.at("Lifted").shown
            height: parent.height
            spacing: 14
            Button { visible: !tools.boosting; path: "Formation"; icon: "icons/tactics"; width: 262 }
            Button { visible: !tools.boosting; path: "Roles"; width: Math.min(implicitWidth, tools.room) }
            Button { id: save; visible: element.shown && !tools.boosting; path: "Save"; icon: "icons/save" }
            Button { id: boosts; path: "Boosts"; icon: "icons/boosts"; width: 166 }
        }
        Row { // which boost a tap gives
            visible: tools.boosting
            anchors.right: parent.right
            height: parent.height
            spacing: 10
            Repeater {
                model: here.at("BoostKinds").rows
                Button {
                    width: (tools.width - 220) / 5
                    textPath: ""
                    Picture { x: 10; anchors.verticalCenter: parent.verticalCenter; width: 52; height: 52; name: here.picture }
                    Label {
                        anchors { fill: parent; leftMargin: 70; rightMargin: 8 } text: here.text
                        kind: "caption"; font.weight: Font.Bold
                        tone: here.selected ? Theme.accentInk : Theme.text
                    }
                }
            }
        }
        Row {
            id: whole
            visible: !here.at("Lifted").shown && !tools.boosting
            anchors.right: parent.right
            height: parent.height
            spacing: 14
            Row { // all that the tutorial shows of it
                readonly property var element: here.at("Chemistry")
                height: parent.height
                spacing: parent.spacing
                Picture { width: 52; height: parent.height; name: "icons/heart"; tint: Theme.accent }
                Column {
                    width: 80
                    anchors.verticalCenter: parent.verticalCenter
                    Label { width: parent.width; height: 30; path: "Chemistry/Title"; kind: "caption"; tone: Theme.muted }
                    Label {
                        id: chemistry
                        width: parent.width
                        height: 46
                        path: "Chemistry"
                        kind: "heading"
                        transformOrigin: Item.Left
                        onTextChanged: changed.restart()
                        NumberAnimation {
                            id: changed; target: chemistry; property: "scale"; from: 1.5; to: 1; duration: 500
                            easing.type: Easing.OutCubic
                        }
                    }
                }
            }
            Button { path: "AutoPick"; icon: "icons/refresh" }
        }
        Facts { width: parent.width / 2 - 50; path: "Lifted" }
        Picture {
            anchors.centerIn: parent; visible: here.at("Target").shown; width: 56; height: 56
            name: "icons/swap"; tint: Theme.accent
        }
        Facts { x: parent.width / 2 + 50; width: parent.width / 2 - 50; path: "Target" }
    }

    Pitch {
        id: pitch
        anchors { left: parent.left; top: tools.bottom; bottom: parent.bottom; margins: tactics.edge; topMargin: 14 }
        width: parent.width - 2 * tactics.edge - 20 - sides.width
    }
    Column { // beside the keeper, where nobody else stands
        anchors { left: pitch.left; bottom: pitch.bottom; margins: 14 }
        spacing: 8
        Repeater {
            model: here.at("Fits").rows
            Rectangle {
                width: 158
                height: 70
                radius: 8
                color: tactics.fits[here.data.fit] ?? "transparent"
                Label {
                    anchors { fill: parent; margins: 5 }
                    horizontalAlignment: Text.AlignHCenter
                    text: here.text
                    kind: "caption"
                    tone: Theme.on(parent.color)
                    wrapMode: Text.WordWrap
                    maximumLineCount: 2
                    fontSizeMode: Text.Fit
                    minimumPixelSize: 20
                    lineHeight: 0.85
                }
            }
        }
    }
    Item {
        id: sides
        anchors { right: parent.right; top: parent.top; bottom: parent.bottom; margins: tactics.edge; topMargin: tactics.head }
        readonly property real column: 274
        width: here.at("SquadTitle").shown ? 2 * column + 14 : column // who isn't on the bench can't play today
        readonly property real row: (height - 40) / 7
        Label { width: parent.column; height: 36; path: "SubsTitle"; kind: "caption"; tone: Theme.muted }
        Label { x: parent.column + 14; width: parent.column; height: 36; path: "SquadTitle"; kind: "caption"; tone: Theme.muted }
    }

    // The middle of a cell of the formation's grid, for things of the size of a card.
    function placeX(row) {
        const depth = row < 1 ? 0 : row < 2 ? 0.15 : 0.165 + (row - 2) * 0.139
        return pitch.x + 88 + depth * (pitch.width - 176)
    }
    function placeY(column) { return pitch.y + 86 + Theme.down((6 - column) / 6) * (pitch.height - 172) }

    Repeater {
        model: here.at("Cells").rows
        DropPlace {
            x: tactics.placeX(here.data.row ?? 0) - width / 2
            y: tactics.placeY(here.data.column ?? 0) - height / 2
            width: 116
            height: 100
            Loader { anchors.centerIn: parent; active: here.shown; sourceComponent: Component { Offer {} } }
        }
    }

    Repeater {
        model: here.at("Players").rows
        Draggable {
            id: card
            readonly property bool starts: index < 11
            readonly property int seat: (index - 11) % 7
            readonly property string offer: here.data.offer ?? ""
            readonly property real size: here.data.close ? 0.7 : 1 // neighbours in one line don't hide one another
            width: starts ? 156 * size : sides.column
            height: starts ? 152 * size : sides.row - 8
            x: starts ? tactics.placeX(here.data.row ?? 0) - width / 2 : sides.x + (index < 18 ? 0 : sides.column + 14)
            y: starts ? tactics.placeY(here.data.column ?? 0) - height / 2 : sides.y + 40 + seat * sides.row
            opacity: offer === "refused" ? 0.35 : 1
            Behavior on opacity { NumberAnimation { duration: Theme.quick } }

            onLiftedChanged: if (!lifted) tactics.carried = true
            Behavior on x { enabled: tactics.walked; NumberAnimation { duration: 450; easing.type: Easing.InOutQuad } }
            Behavior on y { enabled: tactics.walked; NumberAnimation { duration: 450; easing.type: Easing.InOutQuad } }

            Rectangle { // has to make way before the match
                anchors { fill: parent; margins: -5 }
                visible: (here.data.barred ?? false) && !card.offer
                radius: 14
                color: Theme.faded(Theme.bad, 0.4)
                border { color: Theme.bad; width: 5 }
            }
            Rectangle { // how the swap would go
                readonly property color tone: card.offer === "free" ? Theme.text : tactics.fits[card.offer] ?? Theme.faint
                readonly property bool strong: here.selected || card.offer === "natural"
                anchors { fill: parent; margins: -5 }
                visible: card.offer && card.offer !== "refused" && !card.lifted
                radius: 14
                color: Theme.faded(tone, here.selected ? 0.6 : strong ? 0.3 : 0.1)
                border { color: Theme.faded(tone, strong ? 1 : 0.55); width: strong ? 5 : 3 }
            }
            Rectangle { // the chosen boost would help him
                anchors { fill: parent; margins: -6 }
                visible: here.data.pulsing ?? false
                radius: 14
                color: Theme.faded(Theme.gold, 0.25)
                border { color: Theme.gold; width: 5 }
                SequentialAnimation on opacity {
                    running: here.data.pulsing ?? false
                    loops: Animation.Infinite
                    NumberAnimation { from: 1; to: 0.35; duration: 600; easing.type: Easing.InOutSine }
                    NumberAnimation { from: 0.35; to: 1; duration: 600; easing.type: Easing.InOutSine }
                }
            }
            Loader {
                anchors.centerIn: parent
                width: card.width / card.size
                height: card.height / card.size
                scale: card.lifted ? (card.starts ? 1 : 0.72) : card.size // a reserve in the air shows what he hovers over
                sourceComponent: card.starts ? starter : reserve
            }
            Component { id: starter; Starter {} }
            Component { id: reserve; Reserve {} }

            SequentialAnimation {
                id: shake
                loops: 2
                NumberAnimation { target: card; property: "rotation"; to: 5; duration: 50 }
                NumberAnimation { target: card; property: "rotation"; to: -5; duration: 90 }
                NumberAnimation { target: card; property: "rotation"; to: 0; duration: 50 }
            }
            SequentialAnimation {
                id: jump
                NumberAnimation { target: card; property: "scale"; to: 1.25; duration: 160; easing.type: Easing.OutCubic }
                NumberAnimation { target: card; property: "scale"; to: 1; duration: 320; easing.type: Easing.OutBounce }
            }
            Connections { target: here; function onPlayed(animation) { (animation === "refused" ? shake : jump).start() } }
        }
    }
}
