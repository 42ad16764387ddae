pragma Singleton
import QtQuick

// Every colour, size and font of the game. Sizes are reference pixels: the stage is 1080 high, a phone about 68 mm.
QtObject {
    // Where people write from right to left, Window.qml turns the whole page as in a mirror. What is read or
    // recognised (texts, pictures, scenes) turns itself back by a scale of `side`, and so does whatever speaks of a
    // scene or steers it: marks over it, a stick, arrows round a stadium.
    readonly property bool mirrored: device.rightToLeft
    readonly property int side: mirrored ? -1 : 1
    readonly property bool tall: ["ar_EG", "ja_JP", "ko_KR"].includes(device.language) // are its letters
    readonly property int start: mirrored ? Text.AlignRight : Text.AlignLeft // of a line
    readonly property int end: mirrored ? Text.AlignLeft : Text.AlignRight
    // Of headings. A Turkish i has a capital with its dot, which fonts don't know to choose.
    readonly property int capitals: device.language === "tr_TR" ? Font.MixedCase : Font.AllUppercase
    // Between the goals of a score: "–" or ":"
    readonly property string versus: device.words("score-mark", device.language).trim().replace("-", "–")
    // A score between two clubs: each number stands on its club's side.
    function score(text) { return mirrored ? text.replace(/(\d+)(\s*[-–]\s*)(\d+)/g, "$3$2$1") : text }
    // On a pitch that is played to the left, the left winger is at the bottom.
    function down(part) { return mirrored ? 1 - part : part }

    // Grounds, from the back to the front.
    readonly property color background: "#0a101b"
    readonly property color surface: "#131c2c"
    readonly property color raised: "#1e2a40"
    readonly property color pressed: "#2b3a56"
    readonly property color line: "#26334b"
    readonly property color shade: "#b3050a12" // what lies behind a dialog

    readonly property color text: "#f2f5fb"
    readonly property color muted: "#a3b1ca"
    readonly property color faint: "#8291ab"

    // The club's colour leads the eye: buttons that go on, what is selected, what is yours.
    readonly property color club: stage.at("ClubColours").colour ?? "#2f7df6"
    readonly property color accent: firm(isColourful(club) ? bright(club, 0.46) : Qt.color("#2f7df6"))
    readonly property color accentInk: on(accent)
    readonly property color accentText: legible(accent) // letters in its hue
    readonly property color accentGround: dark(accent)  // faded, behind what is selected: grey letters stand on it, too

    readonly property color good: "#35c46f"
    readonly property color fair: "#f2a93b"
    readonly property color bad: "#ee5561"
    readonly property color drawn: "#4d99ff" // between won and lost
    readonly property color gold: "#f4c64f"
    readonly property color silver: "#c3cddc"
    readonly property color bronze: "#cf8a55"
    readonly property var chart: ["#4c9bff", "#f4c64f", "#35c46f", "#ee5561", "#a77bf3", "#3fd0d4", "#f58b4c",
                                  "#e77bc0", "#a3b1ca"]

    readonly property int bar: 120    // the top bar
    readonly property int menu: 760   // the side menu
    readonly property int touch: 88   // the least height of what is tapped
    readonly property int finger: 80  // what it needs to be sure to meet something: 5 mm
    readonly property int margin: 40  // from the screen's edge
    readonly property int gap: 20     // between neighbours
    readonly property int padding: 28 // inside a panel
    readonly property int radius: 14

    readonly property string headline: "Roboto Condensed"
    readonly property var kinds: ({
        title:   { size: 64, weight: Font.Bold,   condensed: true },
        heading: { size: 42, weight: Font.Bold,   condensed: true },
        button:  { size: 38, weight: Font.Bold,   condensed: true },
        body:    { size: 34, weight: Font.Normal, condensed: false },
        strong:  { size: 34, weight: Font.Medium, condensed: false },
        number:  { size: 36, weight: Font.Medium, condensed: true },
        figure:  { size: 76, weight: Font.Bold,   condensed: true },
        small:   { size: 28, weight: Font.Normal, condensed: false },
        caption: { size: 27, weight: Font.Medium, condensed: true }
    })

    readonly property int quick: 120 // milliseconds: an answer to a touch
    readonly property int calm: 260  // something comes or goes

    // How bright the eye finds a colour, 0 to 1. From 0.18 on, black stands out better than white.
    function luminance(colour) {
        const light = part => part <= 0.04045 ? part / 12.92 : Math.pow((part + 0.055) / 1.055, 2.4)
        return 0.2126 * light(colour.r) + 0.7152 * light(colour.g) + 0.0722 * light(colour.b)
    }
    // Black or white, whichever reads better on a colour. A see-through one lets the dark behind it show.
    function on(ground) { return ground.a * luminance(ground) > 0.18 ? "#0a101b" : "#ffffff" }
    // Dark enough for white letters, on the upper half of a button, too, which is lighter.
    function dark(colour) {
        while (luminance(colour) > 0.15) colour = Qt.darker(colour, 1.03)
        return colour
    }
    // Reds and blues a little darker, so that white letters read well on them.
    function firm(colour) { return luminance(colour) > 0.3 ? colour : dark(colour) }
    // As light as letters have to be on every ground, 4.5 to 1.
    function legible(colour) {
        while (luminance(colour) < 0.28) colour = Qt.lighter(colour, 1.04)
        return colour
    }
    // Black, grey and white lead no eye.
    function isColourful(colour) {
        return Math.max(colour.r, colour.g, colour.b) - Math.min(colour.r, colour.g, colour.b) > 0.2
    }
    // The same hue, light enough for a dark ground.
    function bright(colour, least) {
        return Qt.hsla(colour.hslHue, Math.min(colour.hslSaturation, 0.7), Math.max(colour.hslLightness, least), 1)
    }
    // A club's colour on the dark ground: black shows as grey.
    function lit(colour) {
        return !colour ? muted : isColourful(colour) ? bright(colour, 0.4)
                       : Qt.hsla(0, 0, Math.max(0.42, colour.hslLightness), 1)
    }
    // The edge of a plate in a club's colour: only a dark one needs it.
    function rim(plate) { return luminance(plate) < 0.05 ? faint : "transparent" }
    // A player's fitness, 0 to 1: whoever is below 0.6 needs a rest.
    function fitness(share) {
        const band = [0.6, 0.7, 0.75, 0.8, 0.9].findIndex(limit => share <= limit)
        return band < 0 ? good : [bad, "#f58b4c", fair, gold, "#a9cf58"][band]
    }
    function faded(colour, alpha) { return Qt.rgba(colour.r, colour.g, colour.b, alpha) }
    function hex(colour) { return colour.toString().slice(-6) }
}
