// What each formation is worth between equal men: it meets all others, at home and away, with the usual
// orders.
//   bench/run formations [seed] [rounds] [ID...]
// Prints its points a match above or below the mean, the goals for and against, and how many matches that
// were. A round is 44 matches a formation (2 by default): 14 tell its points to 0.05. With ids, the places in
// engine/shape/Formations.cpp, only those meet all others.
#include "engine/shape/Formations.h"
#include "tools/cManyMatches.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>

namespace {

using Pair = std::array<byte, 2>; // home, away

struct Record {
    int matches = 0;
    double points = 0, scored = 0, conceded = 0;
};

std::vector<Pair> pairings(std::span<const int> chosen) {
    std::vector<Pair> pairs;
    const auto isChosen = [&](int id) { return chosen.empty() || std::ranges::count(chosen, id) > 0; };
    for (byte home = 0; home < FormationData::NumBuiltIn; ++home) {
        for (byte away = 0; away < FormationData::NumBuiltIn; ++away) {
            const bool isPlayed =
                !FormationData::builtIns[home].IsWithdrawn() && !FormationData::builtIns[away].IsWithdrawn();
            if (home != away && isPlayed && (isChosen(home) || isChosen(away))) pairs.push_back({home, away});
        }
    }
    return pairs;
}

} // namespace

int main(int argc, char** argv) {
    std::vector<int> numbers;
    for (int i = 1; i < argc; ++i) numbers.push_back(std::atoi(argv[i]));
    const int rounds = numbers.size() > 1 ? numbers[1] : 2;
    const std::vector<Pair> pairs =
        pairings(std::span(numbers).subspan(std::min<std::size_t>(2, numbers.size())));

    cManyMatches matches;
    matches.use("both.skill=Good");
    if (!numbers.empty()) matches.seed = numbers[0];
    matches.numberOfMatches = rounds * static_cast<int>(pairs.size());
    matches.changeOrders = [&](int match, std::array<cInstructions*, 2> orders) {
        for (const Side side : bothSides) orders[side]->formationid = pairs[match % pairs.size()][side];
    };
    std::array<Record, FormationData::NumBuiltIn> records;
    int played = 0;
    double points = 0; // of both sides
    matches.matchEnd = [&](const MatchFigures&, const MatchFigures& last) {
        const Pair& pair = pairs[played++ % pairs.size()];
        for (const Side side : bothSides) {
            const double scored = last.sides[side][MatchFigures::GOALS];
            const double conceded = last.sides[otherTeam(side)][MatchFigures::GOALS];
            const int won = scored > conceded ? 3 : scored == conceded;
            Record& record = records[pair[side]];
            ++record.matches, record.points += won, record.scored += scored, record.conceded += conceded;
            points += won;
        }
    };
    matches.play();
    for (int id = 0; id < FormationData::NumBuiltIn; ++id) {
        const Record& record = records[id];
        if (record.matches == 0) continue;
        std::printf("%d %s %+.2f points, goals %.2f:%.2f, %d matches\n", id, FormationData::builtIns[id].name,
                    record.points / record.matches - points / (2 * played), record.scored / record.matches,
                    record.conceded / record.matches, record.matches);
    }
}
