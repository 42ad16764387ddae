// Whole matches, played on all processors: what one costs, and whether its football looks like football.
//   bench/run match [seed] [count] [SIDE.SETTING=VALUE,VALUE...] [record=FILE] [dump=FOLDER]
// By default 50 matches of two equal good sides. A side is home, away or both; several values are played in
// turn, every combination for itself. `record` writes the first match down for bench/run picture, `dump` the
// figures after each one.
#include "Measure.h"

#include "tools/MatchRecorder.h"
#include "tools/cManyMatches.h"

#include <fstream>
#include <iostream>
#include <optional>
#include <sstream>

namespace {

// What the command line asks for. An empty recordFile or dumpFolder means that it wasn't asked
// for, and main then skips that step.
struct Order {
    cManyMatches matches;
    std::string recordFile;
    std::string dumpFolder;
};

// Returns the exit code for main. The settings come from cManyMatches itself, so the list follows
// what it offers.
int explain() {
    std::cerr << "bench/run match [seed] [count] [SIDE.SETTING=VALUE,VALUE...] [record=FILE] [dump=FOLDER]\n"
                 "SIDE is home, away or both; SETTING and its values:\n";
    for (const cManyMatches::Attribute& attribute : cManyMatches::Attributes()) {
        std::cerr << "  " << attribute.key << " = ";
        for (std::string_view value : attribute.values)
            std::cerr << value << (value == attribute.values.back() ? "\n" : ", ");
    }
    return 1;
}

// Gives nothing as soon as one argument can't be understood; main then prints the usage and plays
// no match.
std::optional<Order> read(int argc, char** argv) {
    Order order;
    order.matches.numberOfMatches = 50;
    // Set ahead of the loop, so that a skill from the command line is applied after it.
    order.matches.use("both.skill=Good");
    int numbers = 0;
    for (std::string_view argument : std::span(argv + 1, argc - 1)) {
        const std::size_t equals = argument.find('=');
        const std::string_view key = argument.substr(0, equals);
        // Without "=" the key is the whole argument and the value empty. "record=" has an empty
        // value too, so it is taken for a number below and refused.
        const std::string_view value = equals == std::string_view::npos ? "" : argument.substr(equals + 1);
        if (value.empty()) {
            const int number = std::atoi(std::string(argument).c_str());
            // atoi makes 0 of a word, so words are refused along with 0 and negative numbers. "7
            // 100" means seed 7 and 100 matches; a third number is refused.
            if (number <= 0 || ++numbers > 2) return {};
            (numbers == 1 ? order.matches.seed : order.matches.numberOfMatches) = number;
        } else if (key == "record")
            order.recordFile = value;
        else if (key == "dump")
            order.dumpFolder = value;
        else if (!order.matches.use(argument))
            return {};
    }
    return order;
}

void print(const MatchFigures& all) {
    using enum MatchFigures::Count;
    // Per cent, and 0 instead of a division by zero when nothing was counted: 30 of 120 give 25.
    auto share = [&](double part, double whole) { return whole > 0 ? 100 * part / whole : 0; };
    // Adds up the sides before a share is taken, so the side with more shots weighs more in
    // on_target than an average of two percentages would let it.
    auto both = [&](MatchFigures::Count count) { return all.sides[HOME][count] + all.sides[AWAY][count]; };
    // The time is divided by played and broken matches together, the other averages written out
    // here by the played ones alone.
    const struct {
        const char* name;
        double value;
        const char* unit;
    } figures[] = {
        {"match", all.milliseconds / (all.played + all.broken), "ms"},
        {"goals", all.perMatch(GOALS), ""},
        {"goals_home", all.sides[HOME][GOALS] / all.played, ""},
        {"goals_away", all.sides[AWAY][GOALS] / all.played, ""},
        {"shots", all.perMatch(SHOTS), ""},
        {"on_target", share(both(ON_TARGET), both(SHOTS)), "%"},
        {"corners", all.perMatch(CORNERS), ""},
        {"throws", all.perMatch(THROWS), ""},
        {"fouls", all.perMatch(FOULS), ""},
        {"yellows", all.perMatch(YELLOWS), ""},
        {"reds", all.perMatch(REDS), ""},
        {"penalties", all.perMatch(PENALTIES), ""},
        {"injuries", all.perMatch(INJURIES), ""},
        {"offsides", all.perMatch(OFFSIDES), ""},
        {"saves", all.perMatch(SAVES), ""},
        {"passes", all.perMatch(PASSES), ""},
        {"passes_completed", share(both(COMPLETED), both(PASSES)), "%"},
        {"possession_home", share(all.sides[HOME][ON_BALL], both(ON_BALL)), "%"},
        {"in_play", all.inPlay / all.played / 60, "min"},
        {"home_wins", share(all.homeWins, all.played), "%"},
        {"draws", share(all.draws, all.played), "%"},
        {"ends", all.goalsAtEnd[0] / all.goalsAtEnd[1], ""},
        {"states", all.states / all.played, ""},
        {"longest_state", all.longestState, "s"},
        {"fewest_men", static_cast<double>(all.fewestMen), ""},
        {"outside_walls", static_cast<double>(all.outsideWalls), ""},
        {"broken", static_cast<double>(all.broken), ""},
    };
    for (const auto& [name, value, unit] : figures) std::printf("%s %.2f %s\n", name, value, unit);
}

} // namespace

int main(int argc, char** argv) {
    std::optional<Order> order = read(argc, argv);
    if (!order) return explain();
    cManyMatches& matches = order->matches;
    // The recorded match is played apart, ahead of the others, so that writing it down doesn't
    // count in their time. At the end of the block the recorder goes first and then its stream,
    // which closes the recording before the long run starts.
    if (!order->recordFile.empty()) {
        std::ofstream file(order->recordFile);
        MatchRecorder recorder(file);
        PlayMeasured(matches.fixture(matches.seed), true, &recorder);
    }
    if (!order->dumpFolder.empty()) matches.dumpInto(order->dumpFolder);
    // Plays first and asks for the next combination afterwards, so a run without lists of values
    // still prints one block. Each block starts with a "#" line that names its settings.
    bool more = true;
    while (more) {
        std::printf("# %s\n", matches.chosen().c_str());
        print(matches.play());
        more = matches.nextCombination();
    }
}
