import QtQuick
import theme

// The matches of a round in two columns, under the heading of their day: the rows of an element.
Scroll {
    id: round
    visible: here.at(path).shown
    Flow {
        width: round.width
        spacing: 6
        Repeater {
            id: rows
            model: here.at(round.path).rows
            MatchdayRow { width: heads || rows.count === 1 ? round.width : (round.width - 6) / 2; place: 0; tall: rows.count <= 10 }
        }
    }
}
