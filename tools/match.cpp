// What everybody on the pitch could have done at one moment of a match, what it was worth to him, and why
// not.
//   tools/run match SEED MINUTE:SECOND [clubs=HOME,AWAY] [SIDE.NUMBER] [SIDE.NUMBER.SKILL=VALUE@MINUTE ...]
//                                      [SIDE.SETTING=VALUE@MINUTE ...], the settings of bench/run match
// Without clubs (by their ids) two equal sides of test players meet. A side is home or away, a skill counts
// from 0 to 1. The match changes from that minute on.
#include "tools/MatchStudy.h"

#include "driver/Career.h"
#include "tools/ClubMatch.h"
#include "tools/cManyMatches.h"
#include "world/Club.h"

#include <algorithm>
#include <cstdio>
#include <cstdlib>
#include <cstring>

namespace {

// The order must agree with the numbers that sideOf() gives.
constexpr const char* sides[] = {"home", "away"};

// Gives -1 for any other word, which the callers use to refuse an argument.
int sideOf(const char* name) {
    return std::strcmp(name, "home") == 0 ? 0 : std::strcmp(name, "away") == 0 ? 1 : -1;
}

// The clock stands still in breaks, so the first frame that shows it counts.
float timeOf(const MatchStudy& study, float clock) {
    const auto frame =
        std::ranges::find_if(study.frames, [=](const auto& each) { return each.clock >= clock; });
    // -1 stands for a clock time that the match never gets to. Otherwise the result is on the
    // scale of the frames' own time, which the study's changes and lookups use.
    return frame == study.frames.end() ? -1 : frame->time;
}

// One line for a team mate who could get the ball: his score, then the parts behind it, with an x
// before those that are factors. The texts are views without a closing zero, so their length is
// handed to printf each time.
void print(const MatchStudy::Receiver& receiver, const std::string& name) {
    std::printf("      to %2d %-18s%9.1f  ", receiver.number, name.c_str(), receiver.score);
    for (const MatchStudy::ScorePart& part : receiver.parts)
        std::printf("%.*s %s%.1f  ", static_cast<int>(part.what.size()), part.what.data(),
                    part.isFactor ? "x" : "", part.value);
    std::printf("%.*s\n", static_cast<int>(receiver.against.size()), receiver.against.data());
}

// "home.mentality=Attacking@30": a setting of many matches, from that minute on; false when it is none
bool addOrders(MatchStudy& study, const char* argument) {
    // The widths in the pattern leave room for the closing zero: at most 4 letters go into 5
    // places, and 31 into 32.
    char side[5] = "", key[32] = "", value[32] = "";
    float from = 0;
    // The key takes small letters only, so "home.9.…" fails at the digit. Nothing has been changed
    // by then, and main can go on to read the argument as a player's skill.
    if (std::sscanf(argument, "%4[a-z].%31[a-z]=%31[A-Za-z_0-9]@%f", side, key, value, &from) != 4
        || sideOf(side) < 0)
        return false;
    // Values are typed with underscores in place of spaces: "Very_High" would be looked up as
    // "Very High".
    std::string wanted = value;
    std::ranges::replace(wanted, '_', ' ');
    for (const cManyMatches::Attribute& each : cManyMatches::Attributes()) {
        const auto place = std::ranges::find(each.values, wanted);
        // The key must fit, the setting must be one that can be applied, and the value must be in
        // its list. A known key with an unknown value therefore ends in false, too.
        if (each.key != key || !each.apply || place == each.values.end()) continue;
        const float when = timeOf(study, from * 60);
        // Starts from the instructions of that side at that moment and alters one setting, so the
        // others stay as they were. The place of the value in its list is the number that apply()
        // gets.
        cInstructions inst = study.InstructionsAt(when, sideOf(side));
        each.apply(inst, static_cast<int>(place - each.values.begin()));
        study.instructions.push_back({when, sideOf(side), inst});
        return true;
    }
    return false;
}

// Lists the options of one decision, with ">" before the chosen one. A score is printed just for
// options that were judged by one; the rest have their reason to explain them.
void print(const MatchStudy& study, const MatchStudy::Decision& decision) {
    std::printf("%s %d %s, %s\n", sides[decision.side], decision.number,
                study.NameOf(decision.side, decision.number).c_str(), std::string(decision.kind).c_str());
    for (std::size_t i = 0; i < decision.options.size(); ++i) {
        const MatchStudy::Option& option = decision.options[i];
        std::printf("  %s %-28.*s", static_cast<int>(i) == decision.chosen ? ">" : " ",
                    static_cast<int>(option.name.size()), option.name.data());
        if (option.judgement == MatchStudy::Judgement::Scored) std::printf("%9.1f", option.score);
        if (option.hasTarget) std::printf("  to %.1f %.1f", option.target.x, option.target.y);
        std::printf("  %.*s\n", static_cast<int>(option.reason.size()), option.reason.data());
        for (const MatchStudy::Receiver& receiver : option.receivers)
            print(receiver, study.NameOf(decision.side, receiver.number));
    }
}

// Returns 1, so that main can print the help and leave with a failure in one statement.
int explain() {
    std::fputs("tools/run match SEED MINUTE:SECOND [clubs=HOME,AWAY] [SIDE.NUMBER] "
               "[SIDE.NUMBER.SKILL=VALUE@MINUTE ...]\n"
               "SKILL is one of:\n",
               stderr);
    for (std::string_view skill : MatchStudy::Skills())
        std::fprintf(stderr, "  %.*s\n", static_cast<int>(skill.size()), skill.data());
    return 1;
}

} // namespace

int main(int count, char** arguments) {
    int minute = 0, second = 0, onlySide = -1, onlyNumber = 0;
    // The minute alone is enough: "30" reads one number and means 30:00.
    if (count < 3 || std::sscanf(arguments[2], "%d:%d", &minute, &second) < 1) return explain();
    MatchStudy study;
    study.seed = std::atoi(arguments[1]);
    int next = 3;
    // The clubs are recognised only as the third argument, and the world is loaded only for them.
    // Anywhere else the word reaches the loop below, fits neither pattern and brings up the help.
    if (int home = 0, away = 0;
        count > next && std::sscanf(arguments[next], "clubs=%d,%d", &home, &away) == 2) {
        driver::LoadWorld();
        for (int club : {home, away}) {
            // A side needs eleven players, so a smaller club is refused before the match is
            // prepared.
            if (Club::GetNumPlayers(static_cast<short>(club)) < 11) return explain();
        }
        study.fixture = PrepareClubMatch(static_cast<short>(home), static_cast<short>(away)).input;
        ++next;
    }
    // The first run is needed even when changes follow, because its frames turn their minutes into
    // times.
    study.Play();
    for (int i = next; i < count; ++i) {
        if (addOrders(study, arguments[i])) continue;
        char side[5] = "", skill[32] = "";
        int number = 0;
        float value = 0, from = 0;
        const int read =
            std::sscanf(arguments[i], "%4[a-z].%d.%31[A-Za-z ]=%f@%f", side, &number, skill, &value, &from);
        // The count tells the two forms apart: "home.9" reads 2 fields and picks a player, a skill
        // with value and minute reads 5. Anything between, such as a skill without its minute, is
        // refused, as are numbers outside 1 to 18.
        if (sideOf(side) < 0 || (read != 2 && read != 5) || number < 1 || number > 18) return explain();
        if (read == 2) {
            onlySide = sideOf(side);
            onlyNumber = number;
        } else {
            if (!std::ranges::count(MatchStudy::Skills(), std::string_view(skill))) return explain();
            study.changes.push_back({timeOf(study, from * 60), sideOf(side), number, skill, value});
        }
    }
    // Played again from the start with the same seed and the changes. What is printed below comes
    // from this second run, and the wanted moment is looked up in its frames.
    if (study.IsChanged()) study.Play();

    const float time = timeOf(study, static_cast<float>(60 * minute + second));
    const MatchStudy::State* state = study.StateAt(time);
    if (!state) return std::fputs("The match has no such moment\n", stderr), 1;
    const MatchStudy::Frame& now = *study.FrameAt(time);
    std::printf("%s %d:%d %s, %s, ball at %.1f %.1f %.1f\n", study.clubs[0].c_str(), now.score[0],
                now.score[1], study.clubs[1].c_str(), state->name.c_str(), now.ball[0], now.ball[1],
                now.ball[2]);
    for (const MatchStudy::Decision& decision : state->decisions) {
        // If no player was picked, onlySide is still -1 and all decisions of the moment are
        // printed.
        const bool isWanted = decision.side == onlySide && decision.number == onlyNumber;
        if (onlySide < 0 || isWanted) print(study, decision);
    }
    const auto& score = study.frames.back().score;
    std::printf("In the end %d:%d\n", score[0], score[1]);
    if (!study.error.empty()) std::fprintf(stderr, "The match broke off: %s\n", study.error.c_str());
    // A match that broke off still prints what it has, but the program reports failure.
    return study.error.empty() ? 0 : 1;
}
