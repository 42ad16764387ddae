#include "driver/PlayerDevelopment.h"

#include "core/PlayerConstants.h"
#include "development/Scouting.h"
#include "development/Training.h"
#include "development/TrainingRun.h"
#include "development/YouthManager.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"

#include <algorithm>
#include <array>

using namespace Constants;

namespace {

void TrainSquad() {
    TrainingManager& manager = *Game::instance->g_trainingManager;
    if (!manager.IsTrainingAvailable()) return;
    // Tired legs and the team's chemistry first, then each line once, then again. What is planned stands, and
    // a better ground opens further slots.
    using enum TrainingSession;
    constexpr std::array plan = {PHYSICAL,    TACTICAL,  TECHNICAL, DEFENDING, ATTACKING,
                                 GOALKEEPING, TECHNICAL, DEFENDING, ATTACKING, PHYSICAL};
    for (std::size_t next = manager.GetSessionCount(); next < plan.size(); ++next)
        manager.AddSession(plan[next]);
    TrainingRun::Run();
}

// For the line that has the weakest best players.
int LineToStrengthen() {
    constexpr std::array<int, 3> lines = {PLAYER_POS_ANY_DEF, PLAYER_POS_M | PLAYER_POS_AM, PLAYER_POS_F};
    constexpr std::array<std::size_t, 3> places = {4, 4, 2};
    const std::vector<int>& squad = Club::GetPlayers(Game::GetCurrentUserClubID())->players;
    int weakest = 0;
    double lowest = 100;
    for (std::size_t line = 0; line < lines.size(); ++line) {
        std::vector<int> ratings;
        for (const int id : squad) {
            if (Player::GetPosition(id) & lines[line]) ratings.push_back(Player::GetRating(id));
        }
        std::ranges::sort(ratings, std::greater{});
        ratings.resize(places[line]);
        double sum = 0;
        for (const int rating : ratings) sum += rating;
        if (const double average = sum / static_cast<double>(places[line]); average < lowest) {
            lowest = average;
            weakest = lines[line];
        }
    }
    return weakest;
}

// One looks for somebody to play at once, the next for a talent.
void SendScouts() {
    Scouting& scouting = *Game::instance->g_scouting;
    for (int scout = scouting.GetAvailableScoutId(); scout != -1; scout = scouting.GetAvailableScoutId()) {
        const bool forLater = scouting.ScoutingSearch.size() % 2 == 1;
        scouting.CreateScoutCountryReport(scout, {.positions = {LineToStrengthen()},
                                                  .age = forLater ? std::array{16, 21} : std::array{21, 29}});
    }
}

void SignYouth() {
    const YouthManager& academy = *Game::instance->g_youthManager;
    std::vector<int> intake = academy.CurrentIntakePlayers;
    std::ranges::stable_sort(intake, std::greater{},
                             [&](int id) { return academy.YouthPlayerPredictions.at(id).UpperPotential; });
    for (const int id : intake) {
        if (!YouthAcademy::SignPlayer(id)) return;
    }
}

} // namespace

void driver::DevelopPlayers() {
    if (Game::GetCurrentUserClubID() == 0) return;
    if (!LeavesSquadUntrained) TrainSquad();
    SendScouts();
    SignYouth();
}
