#include "driver/Career.h"

#include "competitions/Season.h"
#include "competitions/matchday/MatchInHand.h"
#include "core/CompetitionConstants.h"
#include "driver/GroundsManager.h"
#include "driver/PlayerDevelopment.h"
#include "driver/SquadManager.h"
#include "game/GameLoopController.h"
#include "game/LoadingPanel.h"
#include "game/StartUp.h"
#include "platform/ProcessorTime.h"
#include "platform/Routine.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "tactics/TacticsController.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"
#include "world/PlayableCountries.h"

#include <algorithm>
#include <stdexcept>

namespace {

constexpr int PressesThatGetNowhere = 50;

void Finish(Routine routine) {
    Start(std::move(routine));
    Scheduler::RunUntilIdle();
}

// A press takes up to three days, so one of them begins in the first days of the week.
bool IsTimeForSquad() {
    const Game& game = *Game::instance;
    const DayOfWeek today = game.CurrentDate.dayOfWeek();
    return game.matchInHand->g_matchday_flowpos == Constants::CONST_MATCHDAY_FLOW_POS_OFF
           && today >= DayOfWeek::Monday && today <= DayOfWeek::Wednesday;
}

// What a person does before he presses Continue.
void PrepareTeam() {
    Game& game = *Game::instance;
    driver::DevelopPlayers();
    if (IsTimeForSquad()) {
        driver::ManageSquad();
        driver::ManageGrounds();
    }
    game.debugAutoPickTeam = true;
    const short club = Game::GetCurrentUserClubID();
    for (int id : Club::GetUnassignedPlayers(club)) Player::Get(id).SquadNo = Player::SetSquadNo(id);
    if (!game.DEBUG_TOOLS_PROCESSING)
        TacticsController::AutoPickTeam(); // without those who were injured meanwhile
}

void Begin(short clubID, int seed) {
    Game& game = *Game::instance;
    game.DEBUG_TOOLS_PROCESSING = true;
    Game::Rand.setSeed(seed); // nothing is left to the clock
    Finish(game.Init(clubID, seed));
    LoadingPanel::Hide();
}

Routine Press(bool& running) {
    co_await Game::instance->Continue();
    running = false;
}

} // namespace

void driver::LoadWorld() {
    Scheduler::UseWorkerThread(false);
    GameLoopController::Instance = {}; // whoever comes from a career has left it by the menu
    StartUp::LoadWorld();
}

short driver::StrongestClub(std::string_view countryCode) {
    const int country = CountryData::GetCountryIDFromCode(std::string(countryCode));
    const LeagueData* league = Association::GetTopDivision(country);
    if (!league) throw std::runtime_error("no league in " + std::string(countryCode));
    return LeagueData::GetTopRatedClubsForLeague(league->LeagueID, 1).at(0);
}

void driver::StartCareer(short clubID, int seed) {
    Game::instance->ChosenCountries = PlayableCountries::TogetherWith(Club::GetAssociationID(clubID));
    Begin(clubID, seed);
}

void driver::StartHomeCareer(short clubID, int seed) {
    Game::instance->ChosenCountries = {Club::GetAssociationID(clubID)};
    Begin(clubID, seed);
}

void driver::Continue() {
    PrepareTeam();
    Finish(Game::instance->Continue());
}

double driver::ContinueByFrames() {
    constexpr double SecondsOfAFrame = 1; // so that hints pass quickly
    PrepareTeam();
    bool running = true;
    double longest = 0;
    double before = ProcessorTime();
    const auto measure = [&] {
        const double now = ProcessorTime();
        longest = std::max(longest, now - before);
        before = now;
    };
    Start(Press(running));
    while (running) {
        measure();
        Scheduler::WaitForWork();
        Scheduler::RunFrame(SecondsOfAFrame);
    }
    measure();
    return longest;
}

int driver::PlayUntil(DateTime date) {
    Game& game = *Game::instance;
    int presses = 0, stuck = 0;
    for (; game.CurrentDate < date; ++presses) {
        const DateTime before = game.CurrentDate;
        Continue();
        stuck = game.CurrentDate == before ? stuck + 1 : 0;
        if (stuck == PressesThatGetNowhere)
            throw std::runtime_error("Continue doesn't move the clock any more");
    }
    return presses;
}

void driver::PlaySeason() {
    const int association = Game::GetCurrentUserClubAssociation();
    const std::string next = Season::GetNextSeasonID(Association::GetCurrentSeasonID(association));
    PlayUntil(Association::GetSeasonStartDate(association, next).addDays(1));
}
