pragma Singleton
import QtQuick

// Every colour, size and font of the game. Sizes are reference pixels: the stage is 1080 high, a phone about 68 mm.
QtObject {
    // Grounds, from the back to the front.
    readonly property color background: "#0a101b"
    readonly property color surface: "#131c2c"
    readonly property color raised: "#1e2a40"
    readonly property color pressed: "#2b3a56"
    readonly property color line: "#26334b"
    readonly property color shade: "#b3050a12" // what lies behind a dialog

    readonly property color text: "#f2f5fb"
    readonly property color muted: "#a3b1ca"
    readonly property color faint: "#66758f"

    // The club's colour leads the eye: buttons that go on, what is selected, what is yours.
    readonly property color club: stage.at("ClubColours").colour ?? "#2f7df6"
    readonly property color accent: isColourful(club) ? bright(club, 0.46) : "#2f7df6"
    readonly property color accentInk: on(accent)

    readonly property color good: "#35c46f"
    readonly property color fair: "#f2a93b"
    readonly property color bad: "#ee5561"
    readonly property color gold: "#f4c64f"
    readonly property color silver: "#c3cddc"
    readonly property color bronze: "#cf8a55"
    readonly property var chart: ["#4c9bff", "#f4c64f", "#35c46f", "#ee5561", "#a77bf3", "#3fd0d4", "#f58b4c",
                                  "#e77bc0", "#a3b1ca"]

    readonly property int bar: 120    // the top bar
    readonly property int menu: 760   // the side menu
    readonly property int touch: 88   // the least height of what is tapped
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

    // Black or white, whichever reads better on a colour. A see-through one lets the dark behind it show.
    function on(ground) {
        return ground.a * (0.299 * ground.r + 0.587 * ground.g + 0.114 * ground.b) > 0.6 ? "#0a101b" : "#ffffff"
    }
    // Black, grey and white lead no eye.
    function isColourful(colour) {
        return Math.max(colour.r, colour.g, colour.b) - Math.min(colour.r, colour.g, colour.b) > 0.2
    }
    // The same hue, light enough for a dark ground.
    function bright(colour, least) {
        return Qt.hsla(colour.hslHue, Math.min(colour.hslSaturation, 0.7), Math.max(colour.hslLightness, least), 1)
    }
    // A player's fitness, 0 to 1.
    function fitness(share) { return share < 0.4 ? bad : share < 0.7 ? fair : good }
    function faded(colour, alpha) { return Qt.rgba(colour.r, colour.g, colour.b, alpha) }
    function hex(colour) { return colour.toString().slice(-6) }
}
