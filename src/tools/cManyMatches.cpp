/*
 * Plays a batch of matches on several threads and adds up their figures in the order of the seeds.
 * The chosen values live in attrs as indices into the table of Attributes: use fills them,
 * nextCombination moves them on, and fixture turns them into orders and skills for one match. They
 * may not change while play runs, because its threads read them without a lock. dumpInto hooks a
 * writer into matchEnd, so it has to come before play.
 */
#include "tools/cManyMatches.h"

#include "engine/shape/Formations.h"

#include <fmt/format.h>

#include <algorithm>
#include <atomic>
#include <fstream>
#include <memory>
#include <mutex>
#include <optional>
#include <thread>

namespace {

// Parallel to the values of the formation attribute: f433 stands at index 4 there and becomes
// formation 1 here. A new formation needs its entry at the same place in both.
constexpr int FORMATIONS[] = {0, 15, 20, 19, 1, 12, 2, 4, 16, 23, 6, 27};
const std::vector<std::string_view> NO_YES = {"False", "True"};

using Counts = MatchFigures::Count;

// "[home away]  ", the averages of both sides
std::string pairOf(std::string_view label, const MatchFigures& sums, Counts count,
                   Counts share = MatchFigures::COUNTS) {
    // Without a share the total is divided by the matches played, otherwise by another count of
    // the same side: 3 penalty goals from 4 penalties give 0.75.
    auto average = [&](Side side) {
        const double of = share == MatchFigures::COUNTS ? sums.played : sums.sides[side][share];
        return sums.sides[side][count] / of;
    };
    return fmt::format("{}[{:.2f} {:.2f}]  ", label, average(HOME), average(AWAY));
}

// A real player's place is taken by a measured one; only his skills change.
void takeSkills(SePlayerInfo& player, const SePlayerInfo& from) {
    for (const PlayerSkill& skill : ATTRIBUTE_NAMES) player.*skill.value = from.*skill.value;
}

// Who is at home in a cell: his place among the measured eleven, who stand in a 4-4-2
int placeOf(FormationPosData cell) {
    const int fromMiddle = std::abs(cell.x - FormationData::GRID_NUM_COLS / 2);
    // The middle column itself counts as left, so a central defender on it gets 4 + 1 = 5.
    const int onLeft = cell.x >= FormationData::GRID_NUM_COLS / 2;
    const bool isWide = fromMiddle == 3 || (fromMiddle == 2 && cell.y > 5);
    if (cell.y == 0) return 1;
    // The rows are tested from the back forwards. Wide cells still count as defence up to row 4,
    // central ones only up to row 2.
    if (cell.y < 3 || (isWide && cell.y < 5)) return (isWide ? 2 : 4) + onLeft;
    if (cell.y == FormationData::GRID_NUM_ROWS - 1) return 9 + onLeft;
    // What is left is midfield. Several cells share a number, so one measured player can be copied
    // into two places.
    return isWide ? (onLeft ? 11 : 7) : (onLeft ? 8 : 6);
}

} // namespace

// An attribute's place in this table is also its place in attrs. The skill must stay first: it has
// no setter, so fixture reads it from index 0 and applies the others from index 1. Values are
// passed as indices; most setters add 1, so Wide, at index 2, is stored as 3.
const std::array<cManyMatches::Attribute, 20>& cManyMatches::Attributes() {
    using Inst = cInstructions;
    static const std::array<Attribute, 20> attributes = {{
        {"skill", "Skill Level", {"Excellent", "Good", "Terrible"}, 0, nullptr},
        {"formation",
         "Formation",
         {"f442", "f4312", "f4222", "f424", "f433", "f4231", "f451", "f352", "f3412", "f3421", "f541",
          "f3133"},
         0,
         [](Inst& inst, int v) { inst.formationid = static_cast<byte>(FORMATIONS[v]); }},
        {"attackingstyle",
         "Attacking Style",
         {"Mixed", "Both Flanks", "Left Flank", "Right Flank", "Middle"},
         0,
         [](Inst& inst, int v) { inst.attackingstyle = static_cast<byte>(v + 1); }},
        {"counterattack", "Counterattack", NO_YES, 0, [](Inst& inst, int v) { inst.counterattack = v == 1; }},
        {"menbehindball", "Men Behind Ball", NO_YES, 0,
         [](Inst& inst, int v) { inst.menbehindball = v == 1; }},
        {"width",
         "Width",
         {"Narrow", "Normal", "Wide"},
         1,
         [](Inst& inst, int v) { inst.width = static_cast<byte>(v + 1); }},
        {"mentality",
         "Mentality",
         {"Very Defensive", "Defensive", "Normal", "Attacking", "Very Attacking"},
         2,
         [](Inst& inst, int v) { inst.mentality = static_cast<byte>(v + 1); }},
        {"passingstyle",
         "Passing Style",
         {"Short", "Mixed", "Direct", "Longball"},
         1,
         [](Inst& inst, int v) { inst.passingstyleid = static_cast<byte>(v + 1); }},
        {"playoffside", "Play Offside", NO_YES, 0, [](Inst& inst, int v) { inst.playoffside = v == 1; }},
        {"pressing",
         "Pressing",
         {"Own Area", "Own Half", "All Over"},
         1,
         [](Inst& inst, int v) { inst.pressingid = static_cast<byte>(v + 1); }},
        {"tacklingstyle",
         "Tackling Style",
         {"Normal", "Hard", "Aggressive"},
         0,
         [](Inst& inst, int v) { inst.tacklingstyle = static_cast<byte>(v + 1); }},
        {"tempo",
         "Tempo",
         {"Slow", "Normal", "Fast"},
         1,
         [](Inst& inst, int v) { inst.tempoid = static_cast<byte>(v + 1); }},
        {"tightmarking", "Tight Marking", NO_YES, 0, [](Inst& inst, int v) { inst.tightmarking = v == 1; }},
        {"useplaymaker", "Use Playmaker", NO_YES, 0, [](Inst& inst, int v) { inst.useplaymaker = v == 1; }},
        {"usetargetman", "Use Targetman", NO_YES, 0, [](Inst& inst, int v) { inst.usetargetman = v == 1; }},
        {"attforwards",
         "Att Forwards",
         {"Mixed", "Work into Box", "Shoot on Sight"},
         2,
         [](Inst& inst, int v) { inst.attforwards = static_cast<byte>(v + 1); }},
        {"attmidfield",
         "Att Midfield",
         {"Mixed", "Through Balls", "Run at Defence"},
         2,
         [](Inst& inst, int v) { inst.attmidfielders = static_cast<byte>(v + 1); }},
        {"attwingers",
         "Att Wingers",
         {"Mixed", "Overlapping Runs", "Early Crosses", "Work into Box"},
         2,
         [](Inst& inst, int v) { inst.attwingers = static_cast<byte>(v + 1); }},
        {"backline",
         "Backline",
         {"Deep", "Normal", "Very High"},
         1,
         [](Inst& inst, int v) { inst.backline = static_cast<byte>(v + 1); }},
        {"creativity",
         "Creativity",
         {"Disciplined", "Normal", "Adventurous"},
         1,
         [](Inst& inst, int v) { inst.creativity = static_cast<byte>(v + 1); }},
    }};
    return attributes;
}

cManyMatches::cManyMatches() {
    for (auto& side : attrs) {
        // One value for each attribute, so value() has something to read and nextCombination
        // returns false at once if nothing else is chosen.
        for (std::size_t i = 0; i < side.size(); ++i) side[i].values = {Attributes()[i].standard};
    }
}

bool cManyMatches::use(Side side, std::string_view key, std::span<const std::string_view> values) {
    const auto& all = Attributes();
    const auto attribute =
        std::find_if(all.begin(), all.end(), [&](const Attribute& a) { return a.key == key; });
    // An empty list is refused because value() reads values[step] without a check.
    if (attribute == all.end() || values.empty()) return false;
    // Gathered apart, so that an unknown value halfway through leaves the former choice untouched.
    std::vector<int> chosen;
    for (std::string_view value : values) {
        const auto place = std::find(attribute->values.begin(), attribute->values.end(), value);
        if (place == attribute->values.end()) return false;
        chosen.push_back(static_cast<int>(place - attribute->values.begin()));
    }
    // The step goes back to 0, as the old one could lie beyond the end of a shorter list.
    attrs[side][attribute - all.begin()] = {0, chosen};
    return true;
}

bool cManyMatches::use(std::string_view typed) {
    std::string words(typed); // Very_Defensive: a line of a console is split at its blanks
    std::ranges::replace(words, '_', ' ');
    const std::string_view choice = words;
    // In home.width=Narrow,Wide the dot is at 4 and the equals sign at 10, so the key is the 5
    // characters from 5 on.
    const std::size_t dot = choice.find('.'), equals = choice.find('=');
    if (dot == std::string_view::npos || equals == std::string_view::npos || dot > equals) return false;
    const std::string_view side = choice.substr(0, dot), key = choice.substr(dot + 1, equals - dot - 1);
    std::vector<std::string_view> values;
    // A comma at the end adds nothing, but two in a row give an empty value, which use refuses, as
    // it does an empty list.
    for (std::string_view rest = choice.substr(equals + 1); !rest.empty();) {
        const std::size_t end = std::min(rest.find(','), rest.size());
        values.push_back(rest.substr(0, end));
        rest.remove_prefix(std::min(end + 1, rest.size()));
    }
    // An unknown side makes this false, and the && then skips both calls. For "both", the two
    // calls check the same key and values, so they succeed or fail together.
    bool isUsed = side == "home" || side == "away" || side == "both";
    if (side != "away") isUsed = isUsed && use(HOME, key, values);
    if (side != "home") isUsed = isUsed && use(AWAY, key, values);
    return isUsed;
}

// Like the wheels of a counter: the home side's last attribute turns fastest.
bool cManyMatches::nextCombination() {
    for (auto& side : attrs) {
        for (std::size_t i = side.size(); i-- > 0;) {
            // A wheel that has run out goes back to 0 and passes the turn on. With two widths at
            // home and two tempos away, the first call moves the width, the second resets it and
            // moves the tempo, and the fourth resets both and returns false.
            if (++side[i].step < static_cast<int>(side[i].values.size())) return true;
            side[i].step = 0;
        }
    }
    return false;
}

SeFixtureInfoData cManyMatches::fixture(int matchSeed) const {
    SeFixtureInfoData fixture = SeFixtureInfoData::Default();
    fixture.seed = matchSeed;
    for (Side side : bothSides) {
        cInstructions& inst = fixture.teams[side].inst = {};
        for (std::size_t i = 1; i < attrs[side].size(); ++i)
            Attributes()[i].apply(inst, attrs[side][i].value());
    }
    // Comes before the skills are given out, as it may change the formation from which the places
    // are read. play calls it from several threads at once, so it has to bear that. Seed 103 in a
    // batch from 100 is match 3.
    if (changeOrders) changeOrders(matchSeed - seed, {&fixture.home().inst, &fixture.away().inst});
    for (Side side : bothSides) {
        SeFixtureInfoTeamData& team = fixture.teams[side];
        const auto& cells = FormationData::builtIns[team.inst.formationid].slots;
        const int set = attrs[side][0].value() + 1;
        for (int number = 1; number < static_cast<int>(team.players.size()); ++number) {
            if (!team.players[number]) continue;
            // The first eleven take the skills that fit their cell in the formation. On the bench
            // only the keeper, number 17, follows the side's skill level; the others get the same
            // player of set 1.
            const bool benchKeeper = number == 17;
            if (number <= 11)
                takeSkills(*team.players[number], testAttributes(set, placeOf(cells[number - 1])));
            else
                takeSkills(*team.players[number],
                           benchKeeper ? testAttributes(set, 1) : testAttributes(1, 3));
        }
    }
    return fixture;
}

MatchFigures cManyMatches::play() {
    std::vector<std::optional<MatchFigures>> results(numberOfMatches);
    std::atomic<int> next = 0;
    std::mutex reporting;
    int reported = 0;
    MatchFigures sums;
    // If matches 0 and 2 have ended, only 0 is reported; the end of 1 then reports 1 and 2.
    // matchEnd runs under the lock, so one call at a time, on whichever thread got there.
    auto report = [&] { // whatever is complete from the first match on
        std::lock_guard lock(reporting);
        for (; reported < numberOfMatches && results[reported]; ++reported) {
            sums += *results[reported];
            if (matchEnd) matchEnd(sums, *results[reported]);
        }
    };
    auto work = [&] {
        // Each thread draws the next number. One drawn after a stop was asked for stays unplayed,
        // so sums then covers only the unbroken run before the first gap.
        for (int i; (i = next++) < numberOfMatches && !stop.stop_requested();) {
            const MatchFigures figures = PlayMeasured(fixture(seed + i), true);
            {
                // The lock guards the entry against report, which reads it on other threads. The
                // block ends before report is called, since that takes the same mutex and would
                // block itself.
                std::lock_guard lock(reporting);
                results[i] = figures;
            }
            report();
        }
    };
    std::vector<std::jthread> threads(std::max(1u, std::thread::hardware_concurrency()));
    for (std::jthread& thread : threads) thread = std::jthread(work);
    // Destroying a jthread waits for it, so sums is complete before it is returned.
    threads.clear();
    return sums;
}

void cManyMatches::dumpInto(const std::filesystem::path& folder) {
    std::filesystem::create_directories(folder);
    // Shared, because a std::function must be copyable and a stream isn't. Binary, so that the
    // line ends are written just as they stand.
    const auto open = [&](const char* name) {
        return std::make_shared<std::ofstream>(folder / name, std::ios::binary);
    };
    // Replaces any matchEnd set before. It holds this, so the object has to stay where it is as
    // long as the function may be called.
    matchEnd = [this, each = open("debugStats.txt"),
                summary = open("debugStatsSummary.txt")](const MatchFigures& sums, const MatchFigures& last) {
        const std::string title = genBatchTitleString(), text = statistics(sums, last);
        // Broken matches are counted apart from the played ones, yet they too bring the batch
        // nearer its end. As play starts its sums afresh, each combination gets its title again;
        // one that is stopped early doesn't reach the summary.
        const int done = sums.played + sums.broken;
        if (done == 1) *each << "\r\n\r\n" << title << "\r\n\r\n";
        *each << "\r\n\r\n" << text << "\r\n\r\n";
        if (done == numberOfMatches) *summary << "\r\n\r\n" << title << "\r\n\r\n" << text << "\r\n\r\n";
    };
}

std::string cManyMatches::genBatchTitleString() const {
    std::string title;
    for (std::size_t i = 0; i < Attributes().size(); ++i) {
        const Attribute& attribute = Attributes()[i];
        title += fmt::format("{:<16} {} {}\r\n", attribute.title, attribute.values[attrs[HOME][i].value()],
                             attribute.values[attrs[AWAY][i].value()]);
    }
    return title;
}

std::string cManyMatches::chosen() const {
    std::string line;
    for (Side side : bothSides) {
        for (std::size_t i = 0; i < Attributes().size(); ++i) {
            const Attribute& attribute = Attributes()[i];
            const cUseAttr& use = attrs[side][i];
            // Something that takes several values is named even while it stands at its standard,
            // since it tells the combinations apart.
            if (use.values.size() == 1 && use.value() == attribute.standard) continue;
            line += fmt::format("{}.{}={} ", side == HOME ? "home" : "away", attribute.key,
                                attribute.values[use.value()]);
        }
    }
    return line;
}

std::string cManyMatches::statistics(const MatchFigures& sums, const MatchFigures& last) {
    using enum Counts;
    // The last match alone, whereas pairOf averages the whole batch.
    auto score = [&](Counts count) {
        return fmt::format("[{:.0f} {:.0f}] ", last.sides[HOME][count], last.sides[AWAY][count]);
    };
    auto ratings = [&](Side side) {
        std::string line;
        for (double form : sums.form[side]) line += fmt::format("{:.2f} ", form / sums.played);
        return line;
    };
    const std::string lines[] = {
        fmt::format("played: {}", sums.played) + score(GOALS),
        pairOf("goals: ", sums, GOALS),
        pairOf("shot: ", sums, SHOTS) + pairOf("shotot: ", sums, ON_TARGET),
        pairOf("shotBlocked: ", sums, BLOCKED),
        pairOf("yellows: ", sums, YELLOWS) + pairOf("reds: ", sums, REDS),
        pairOf("injuries:", sums, INJURIES) + pairOf("ownGoals:", sums, OWN_GOALS),
        pairOf("pens: ", sums, PENALTIES) + pairOf("pensOT: ", sums, PENALTY_GOALS),
        pairOf("penRatio: ", sums, PENALTY_GOALS, PENALTIES),
        pairOf("corners: ", sums, CORNERS) + pairOf("throws: ", sums, THROWS),
        pairOf("catches: ", sums, CATCHES) + pairOf("saves: ", sums, SAVES),
        pairOf("post: ", sums, POSTS) + pairOf("cepts: ", sums, INTERCEPTIONS),
        pairOf("fouls: ", sums, FOULS) + pairOf("offsides: ", sums, OFFSIDES),
        pairOf("shootout: ", sums, SHOOTOUT_GOALS),
        score(SHOOTOUT_GOALS) + fmt::format("deadBall: {:.2f}form:[", sums.deadBall / sums.played / 60),
        ratings(HOME),
        ratings(AWAY),
    };
    std::string text;
    for (const std::string& line : lines) text += line + "\r\n";
    // Closes the bracket that "form:[" opened before the ratings.
    return text + "]";
}
