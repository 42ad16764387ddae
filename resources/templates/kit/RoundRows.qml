import QtQuick
import theme

// The matches of a round in two columns, under the heading of their day: the rows of an element.
Scroll {
    id: round
    bottomMargin: Theme.gap // they run out at the edge of the screen
    visible: here.at(path).shown
    Flow {
        id: matches
        readonly property var notedLines: Array.from(children).filter(match => match.noted).map(match => match.y)
        width: round.width
        spacing: 6
        Repeater {
            id: rows
            model: here.at(round.path).rows
            MatchdayRow {
                width: heads || rows.count === 1 ? round.width : (round.width - 6) / 2
                place: 0
                tall: rows.count <= 10
                roomy: noted || matches.notedLines.includes(y) // as high as the one beside it
            }
        }
    }
}
