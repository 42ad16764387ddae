// A career without a window, one line after the other: from the arguments or, without any, from the keyboard.
//   start [club] [seed]      a new career; by default at the strongest English club
//   run_to 2021-07-31        plays it as a sensible manager would; `help` knows what may follow
//   seasons 10               the same, season by season, each with its checks and with tables of all clubs'
//   money help                     all that the game's own console knows
// Ends with 0 only when every line has passed.
#include "tools/CareerRun.h"
#include "tools/DebugController.h"

#include "club/FacilityTrees.h"
#include "competitions/matchday/UserMatch.h"
#include "core/Balance.h"
#include "driver/Career.h"
#include "game/Game.h"
#include "persistence/SaveGame.h"
#include "platform/Routine.h"
#include "world/Club.h"

#include <algorithm>
#include <cstdio>
#include <iostream>
#include <stdexcept>
#include <string>

namespace {

using DebugController::Number;

Finding Today() {
    const DateTime now = Game::instance->CurrentDate;
    return {true, "It is " + std::to_string(now.year()) + "-" + std::to_string(now.month()) + "-"
                      + std::to_string(now.day())};
}

Finding StartCareer(const DebugCommand::Words& words) {
    driver::LoadWorld();
    const int club = words.size() > 1 ? Number(words, 1) : driver::StrongestClub("ENG");
    if (!Game::instance->g_ClubData.contains(static_cast<short>(club)))
        throw std::invalid_argument("There is no such club");
    SaveGame::currentSlot = 0;
    driver::StartCareer(static_cast<short>(club), words.size() > 2 ? Number(words, 2) : 1);
    return Today();
}

Finding RunTo(const DebugCommand::Words& words) {
    if (!Game::GetCurrentUserClub()) return {false, "That needs a career"};
    const CareerRun::Wishes wishes = CareerRun::Read(words);
    UserMatch::isPlayedUnseen = wishes.playsOwnMatches;
    Checkpoints::Keeper keeper(wishes.checkpoints);
    const DateTime& today = Game::instance->CurrentDate;
    while (today < wishes.until) {
        keeper.NextDay();
        driver::PlayUntil(std::min(wishes.until, today.addDays(1)));
    }
    return Today();
}

Finding Check() {
    Finding finding = DebugController::HandleInput("check");
    for (int association : Game::instance->ChosenCountries) {
        for (int league : Game::instance->getLeagueIDsForAssoc(association)) {
            const Finding table = DebugController::HandleInput("finances " + std::to_string(league));
            finding.passed = finding.passed && table.passed;
        }
    }
    return finding;
}

Finding PlaySeasons(const DebugCommand::Words& words) {
    if (!Game::GetCurrentUserClub()) return {false, "That needs a career"};
    Finding all;
    for (int season = Number(words, 1); season > 0; --season) {
        driver::PlaySeason();
        const Finding finding = Check();
        all.passed = all.passed && finding.passed;
        all.text += "--- " + Today().text + "\n" + finding.text + "\n";
    }
    return all;
}

Finding Do(const std::string& line) {
    const DebugCommand::Words words = DebugController::Split(line);
    UserMatch::isPlayedUnseen = false;
    try {
        if (!words.empty() && words[0] == "start") return StartCareer(words);
        if (!words.empty() && words[0] == "run_to") return RunTo(words);
        if (!words.empty() && words[0] == "seasons") return PlaySeasons(words);
    } catch (const std::exception& error) {
        return {false, error.what()};
    }
    return Whole(DebugController::HandleInput(line));
}

bool Tell(const Finding& finding) {
    std::printf("%s%s\n", finding.passed ? "" : "! ", Printed(finding).c_str());
    std::fflush(stdout);
    Scheduler::RunUntilIdle(); // an answer of the server comes later
    return finding.passed;
}

} // namespace

int main(int count, char** arguments) {
    Balance::InitConfigData();
    Balance::ReadFacilityLevels();
    driver::LoadWorld();
    bool allPassed = true;
    for (int i = 1; i < count; ++i) allPassed = Tell(Do(arguments[i])) && allPassed;
    if (count == 1) {
        for (std::string line; std::getline(std::cin, line);) allPassed = Tell(Do(line)) && allPassed;
    }
    return allPassed ? 0 : 1;
}
