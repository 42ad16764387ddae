// Matches: many of them in figures, the one that is being shown, and what they are made of.
#include "tools/commands/Commands.h"

#include "engine/shape/FormationZoneData.h"
#include "tactics/Tactics.h"
#include "tools/ClipEditor.h"
#include "tools/MatchSwitchboard.h"
#include "tools/ZoneTable.h"
#include "tools/cManyMatches.h"

#include <fmt/format.h>

#include <algorithm>
#include <atomic>
#include <memory>
#include <mutex>
#include <stdexcept>
#include <thread>

using namespace commands;
using DebugController::Number;

namespace {

using Counts = MatchFigures::Count;

// Plays on threads of its own, so that the window lives on. Every combination of the values is a row; the
// files have all of it.
class MatchesBeside : public std::enable_shared_from_this<MatchesBeside> {
  public:
    explicit MatchesBeside(const Words& words) {
        constexpr int Most = 2000;
        matches.use("both.skill=Good");
        matches.numberOfMatches = Number(words, 1);
        if (matches.numberOfMatches < 1 || matches.numberOfMatches > Most)
            throw std::invalid_argument("Between 1 and 2000 matches");
        for (std::size_t i = 2; i < words.size(); ++i) {
            if (!matches.use(words[i]))
                throw std::invalid_argument(words[i] + " is no setting: match_settings lists them");
        }
        matches.dumpInto(Folder("Data"));
        matches.matchEnd = [this, write = matches.matchEnd](const auto& sums, const auto& last) {
            write(sums, last);
            played = sums.played + sums.broken;
        };
        finding.text = "Written: " + Folder("Data").string() + "/debugStats.txt";
        finding.heads = {"Sides",  "Goals",  "Shots",     "On target", "Fouls",
                         "Yellow", "Passes", "Home wins", "Draws"};
        work = std::jthread([this](const std::stop_token& stop) { play(stop); });
    }

    Finding HowFar() {
        const std::lock_guard lock(writing);
        Finding now = finding;
        if (isDone) return now;
        now.text = fmt::format("{} of {} matches", played.load(), matches.numberOfMatches);
        now.next = [self = shared_from_this()] { return self->HowFar(); };
        return now;
    }

  private:
    cManyMatches matches;
    std::atomic<int> played = 0; // of this combination
    std::mutex writing;
    Finding finding;
    bool isDone = false;
    std::jthread work; // nobody asks any more: it ends with the matches that have begun

    void play(const std::stop_token& stop) {
        matches.stop = stop;
        do {
            const MatchFigures all = matches.play();
            const std::lock_guard lock(writing);
            add(all);
        } while (matches.nextCombination() && !stop.stop_requested());
        const std::lock_guard lock(writing);
        isDone = true;
    }

    void add(const MatchFigures& all) {
        finding.passed = finding.passed && all.broken == 0;
        const auto both = [&](Counts count) { return fmt::format("{:.1f}", all.perMatch(count)); };
        const auto share = [&](double part) { return fmt::format("{:.0f}%", 100 * part / all.played); };
        finding.rows.push_back(
            {{matches.chosen(),
              fmt::format("{:.2f} {:.2f}", all.sides[0][Counts::GOALS] / all.played,
                          all.sides[1][Counts::GOALS] / all.played),
              both(Counts::SHOTS), both(Counts::ON_TARGET), both(Counts::FOULS), both(Counts::YELLOWS),
              both(Counts::PASSES), share(all.homeWins), share(all.draws)}});
        if (all.broken > 0) finding.rows.back().cells.push_back(fmt::format("{} broke off", all.broken));
    }
};

Finding ManyMatches(const Words& words) {
    return std::make_shared<MatchesBeside>(words)->HowFar();
}

Finding matchSettings(const Words&) {
    Finding finding{true, "Put home., away. or both. before a setting; several values are played in turn"};
    for (const cManyMatches::Attribute& attribute : cManyMatches::Attributes()) {
        std::string values;
        for (const std::string_view value : attribute.values)
            values += fmt::format("{}{}", values.empty() ? "" : ",", value);
        std::ranges::replace(values, ' ', '_');
        finding.rows.push_back(
            {{std::string(attribute.title), values}, fmt::format("matches 50 home.{}=", attribute.key)});
    }
    return finding;
}

Finding Live(const Words& words) {
    if (words.size() < 2) return MatchSwitchboard::Show();
    if (words[1] == "camera") return MatchSwitchboard::Film(std::span(words).subspan(2));
    return MatchSwitchboard::Turn(words[1], words.size() > 2 ? words[2] : "");
}

Finding Clips(const Words& words) {
    return OneOf(words, 1, {"check", "record"}) == 1 ? ClipEditor::Record() : ClipEditor::Check();
}

Finding zones(const Words& words) {
    if (words.size() > 1)
        return {true, ZoneTable::TextOf(ZoneTable::Role(words[1]),
                                        OneOf(words, 2, {"attacking", "defending"}) == 0)};
    Finding finding{true, "The ground that each role covers"};
    for (const Tactics::PlayerRoles role : ZoneTable::Roles)
        finding.rows.push_back(
            {{Tactics::GetRoleName(role), ZoneTable::NameOf(role)}, "zone " + ZoneTable::NameOf(role)});
    return finding;
}

constexpr DebugCommand matchCommands[] = {
    {"matches", "matches <count> [setting] [setting] [setting]",
     "Plays so many matches of test players and tells what football comes out", false, ManyMatches},
    {"match_settings", "match_settings", "What can be tried out in many matches", false, matchSettings},
    {"live", "live [switch] [value]",
     "Looks into the match that is being shown, and turns its switches: on, off or a number. 'speed 0' holds "
     "the picture; 'at 63:20', 'back 10' and 'on 2' take it to another moment. With 'camera corner' (free, "
     "penalty, goal_kick, throw_in, shot, off) or 'camera -30 20 12' it is seen from elsewhere",
     false, Live},
    {"zone", "zone [role] [attacking|defending]",
     "The corners of a role's zone, as the table of the engine has them", false, zones},
    {"clips", "clips <check|record>", "Compares the clips of the match with the motions of the figures",
     false, Clips}};

} // namespace

std::span<const DebugCommand> commands::Matches() {
    return matchCommands;
}
