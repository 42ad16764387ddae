import QtQuick
import theme

// The matches of a round in two columns, under the heading of their day: the rows of an element.
Scroll {
    id: round
    bottomMargin: Theme.gap // they run out at the edge of the screen
    visible: here.at(path).shown
    Flow {
        width: round.width
        spacing: 6
        Repeater {
            id: rows
            property int built // one by one while another page is in sight
            onItemAdded: ++built
            model: here.at(round.path).rows
            MatchdayRow {
                width: heads || rows.count === 1 ? round.width : (round.width - 6) / 2
                place: 0
                tall: rows.count <= 10
                beside: rows.built > 1 ? rows.itemAt(index + (x > 0 ? -1 : 1)) : null
            }
        }
    }
}
