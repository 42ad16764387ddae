// The career as a whole: its clock, its copies, how its matches end.
#include "tools/commands/Commands.h"

#include "competitions/matchday/EngineQuick.h"
#include "core/DateText.h"
#include "core/MatchConstants.h"
#include "core/Money.h"
#include "game/Game.h"
#include "game/UI.h"
#include "online/CustomerDataController.h"
#include "persistence/SaveGame.h"
#include "profile/UserManagerProfileController.h"
#include "tools/CareerRun.h"
#include "tools/Checkpoints.h"
#include "tools/MatchSwitchboard.h"
#include "world/Club.h"
#include "world/ManagedClub.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

using namespace commands;
using DebugController::DateWord;
using DebugController::Number;

namespace {

// Indexed by the value of DebugForceResults, so the order has to match that enum and the list in
// ForceResults.
constexpr std::string_view Endings[] = {"off", "win", "lose", "draw"};

// Also the answer of the commands that change a setting here, so they show the page in its new
// state at once. Each row holds a text and the command it stands for.
Finding Overview(const Words&) {
    const Game& game = *Game::instance;
    const ManagedClub& club = Game::CurrentManagedClub();
    const auto days = [&](double by) { return "run_to " + DateWord(game.CurrentDate.addDays(by)); };
    const auto months = [&](int by) { return "run_to " + DateWord(game.CurrentDate.addMonths(by)); };
    Finding finding{true,
                    Club::GetName(club.ClubID) + ", " + Helpers::GetCurrentDateString(game.CurrentDate)};
    finding.page = "career";
    finding.rows = {{{"A day on"}, days(1)},         {{"Three days on"}, days(3)},
                    {{"A week on"}, days(7)},        {{"Two weeks on"}, days(14)},
                    {{"A month on"}, months(1)},     {{"Three months on"}, months(3)},
                    {{"Half a year on"}, months(6)}, {{"A year on"}, months(12)}};
    const auto schedule = Club::GetSchedule(club.ClubID);
    // back() on an empty schedule would be undefined.
    if (!schedule.empty()) {
        const DateTime last = schedule.back().Date;
        finding.rows.push_back({{"Last Fixture: " + DateWord(last)}, "run_to " + DateWord(last)});
    }
    const auto forced = static_cast<std::size_t>(EngineQuick::debugForceResults);
    // Shows the present ending but carries the next one, so that repeated use goes round: after
    // draw, at 3, (3 + 1) % 4 leads back to off.
    finding.rows.push_back({{"Forced result: " + std::string(Endings[forced])},
                            "force_results " + std::string(Endings[(forced + 1) % std::size(Endings)])});
    // Any type other than the quick engine counts as shown. Here and in the row below, the text
    // names the present state and the command its opposite.
    const bool isShown = club.MatchdayType != Constants::MATCHDAY_ENGINE_QUICK;
    finding.rows.push_back({{isShown ? "You see your matches" : "Your matches are drawn"},
                            isShown ? "own_matches drawn" : "own_matches shown"});
    finding.rows.push_back({{game.debugAutoPickTeam ? "The computer picks the side" : "You pick the side"},
                            game.debugAutoPickTeam ? "auto_pick off" : "auto_pick on"});
    finding.rows.push_back({{"Checkpoints"}, "checkpoints"});
    return finding;
}

// A match that is being shown belongs to the day on which it is played.
void needNoMatch() {
    if (MatchSwitchboard::IsMatchShown()) throw std::invalid_argument("First the match has to end");
}

Finding runTo(const Words& words) {
    // Both checks come before the words are read and the run is started, so a refusal leaves the
    // career as it was.
    needNoMatch();
    if (CareerRun::IsRunning()) throw std::invalid_argument("The career is running already");
    Start(CareerRun::DoContinue(CareerRun::Read(words)));
    return {true, "On the way to " + words[1]};
}

Finding listCheckpoints(const Words&) {
    Finding finding{true, "Tap one to go back to it"};
    for (const DateTime day : Checkpoints::All())
        finding.rows.push_back({{Helpers::GetCurrentDateString(day)}, "back_to " + DateWord(day)});
    if (finding.rows.empty()) finding.text = "There is none yet: checkpoint keeps one";
    return finding;
}

Finding backTo(const Words& words) {
    // As in runTo, both checks come before anything is changed.
    needNoMatch();
    if (CareerRun::IsRunning()) throw std::invalid_argument("The career is running");
    Checkpoints::GoBackTo(DebugController::Date(words, 1));
    return {true, "Back on " + words[1]};
}

Finding ForceResults(const Words& words) {
    // The place of the word in the list becomes the enum value, so win gives 1. The order must
    // stay that of Endings, which Overview reads with the same number.
    EngineQuick::debugForceResults =
        static_cast<DebugForceResults>(OneOf(words, 1, {"off", "win", "lose", "draw"}));
    return Overview(words);
}

Finding ownMatches(const Words& words) {
    // Stores the place of the word, 0 for drawn and 1 for shown. Overview compares this with
    // MATCHDAY_ENGINE_QUICK, so the order of the words has to follow those constants.
    Game::CurrentManagedClub().MatchdayType = OneOf(words, 1, {"drawn", "shown"});
    return Overview(words);
}

Finding AutoPick(const Words& words) {
    Game::instance->debugAutoPickTeam = OneOf(words, 1, {"off", "on"}) == 1;
    return Overview(words);
}

Finding addCash(const Words& words) {
    // Adds to the balance rather than setting it; the top bar is updated only afterwards, when the
    // new sum is there to show.
    Game::CurrentManagedClub().Balance += Number(words, 1);
    UI::UpdateTopBar();
    return {true, "Cash added: " + Helpers::GetValueText(Game::CurrentManagedClub().Balance)};
}

Finding setCredits(const Words& words) {
    // An amount below zero is raised to it: -5 gives 0.
    CustomerDataController::SetCreditAmount(std::max(0, Number(words, 1)));
    UI::UpdateTopBar();
    return {true, "Credits set, until the server tells what it knows"};
}

Finding setManagerLevel(const Words& words) {
    using UserManagerProfileController::HighestLevel;
    const int level = Number(words, 1);
    // Refused rather than bent into range like the credits: 0 and HighestLevel + 1 both throw, and
    // the level stays as it was.
    if (level < 1 || level > HighestLevel)
        throw std::invalid_argument(fmt::format("A level from 1 to {}", HighestLevel));
    CustomerDataController::SetManagerLevel(level);
    return {true, "Manager level set"};
}

// Some names are also written out in the rows of Overview and listCheckpoints, so renaming a
// command can mean changing them there. The flag is false just for credits and manager_level,
// which write to CustomerDataController instead of the career.
constexpr DebugCommand careerCommands[] = {
    {"career", "career", "Where it stands, and the quick ways on", true, Overview},
    {"run_to", "run_to <date> [never|weekly|monthly|seasonally] [drawn|played]",
     "Plays the career without you up to that day; keeps checkpoints on the way", true, runTo},
    {"checkpoint", "checkpoint", "Keeps a copy of the career as it is today", true,
     [](const Words&) {
         Checkpoints::Save();
         return Finding{true, "Kept"};
     }},
    {"checkpoints", "checkpoints", "Lists the copies", true, listCheckpoints},
    {"back_to", "back_to <date>", "Goes back to the checkpoint of that day", true, backTo},
    {"save", "save", "Saves the career now", true,
     [](const Words&) {
         // With a slot below 0 the && skips the saving, and the answer is the same as for a save
         // that failed.
         const bool isSaved = SaveGame::currentSlot >= 0 && SaveGame::SaveDataReturnResult();
         return Finding{isSaved, isSaved ? "Saved" : "It can't be saved"};
     }},
    {"force_results", "force_results <off|win|lose|draw>", "How your matches end", true, ForceResults},
    {"own_matches", "own_matches <drawn|shown>", "Whether you see your matches or only their results", true,
     ownMatches},
    {"auto_pick", "auto_pick <off|on>", "Whether the computer picks your side", true, AutoPick},
    {"add_cash", "add_cash <cash_amount>", "Adds cash to your balance", true, addCash},
    {"credits", "credits <amount>", "Sets the credits of the account", false, setCredits},
    {"manager_level", "manager_level <level>", "Sets the level of the manager", false, setManagerLevel}};

} // namespace

// The span points into a constant array with static storage, so it stays valid as long as the
// program runs.
std::span<const DebugCommand> commands::Career() {
    return careerCommands;
}
