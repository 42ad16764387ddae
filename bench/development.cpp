// What training and scouting are worth: the same five seasons with and without training, and 500 assignments
// against players picked blindly. bench/run development [seasons]
#include "Measure.h"
#include "development/Scout.h"
#include "development/Scouting.h"
#include "driver/Career.h"
#include "driver/PlayerDevelopment.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"

#include <algorithm>
#include <cstdlib>

namespace {

// Those who were there from the first day, and still are.
struct Squad {
    // The list is copied, so later transfers don't change it. ratings[i] is the rating that
    // players[i] had on the first day.
    std::vector<int> players = Club::GetPlayers(Game::GetCurrentUserClubID())->players;
    std::vector<double> ratings;
    Squad() {
        for (const int id : players) ratings.push_back(Player::Get(id).GetRatingPrecise({}, false));
    }
};

// Each call replaces the running game with a fresh copy of start, so both runs set out from the
// same day and the same squad. The copy has to come before Squad, which reads the running game.
void PlaySeasons(const Game& start, int seasons, bool trains) {
    Game::instance = std::make_unique<Game>(start);
    driver::LeavesSquadUntrained = !trains;
    const Squad squad;
    std::printf("--- %s\n", trains ? "trained" : "untrained");
    for (int season = 1; season <= seasons; ++season) {
        driver::PlaySeason();
        double young = 0, old = 0, youngGain = 0, oldGain = 0;
        int aboveTheirPotential = 0;
        for (std::size_t i = 0; i < squad.players.size(); ++i) {
            const PlayerData& player = Player::Get(squad.players[i]);
            // Whoever has left the club drops out of this season's counts and gains, so the groups
            // can shrink from one line to the next.
            if (player.ClubId != Game::GetCurrentUserClubID()) continue;
            const double rating = player.GetRatingPrecise({}, false);
            // The age is that on the first day, so nobody changes groups: a man of 23 still counts
            // as young in the fifth season.
            const bool isYoung = player.Age(start.CurrentDate) <= 23;
            (isYoung ? young : old) += 1;
            (isYoung ? youngGain : oldGain) += rating - squad.ratings[i];
            // Someone whose StartRating was already beyond his Potential counts only once he has
            // passed that as well.
            aboveTheirPotential += rating > std::max(player.Potential, player.StartRating);
        }
        // Gains are measured from the first day and so add up over the seasons. The divisor of at
        // least 1 makes an empty group print +0.00.
        std::printf("season %d: %.0f young %+.2f, %.0f older %+.2f, above potential %d\n", season, young,
                    youngGain / std::max(young, 1.0), old, oldGain / std::max(old, 1.0), aboveTheirPotential);
    }
}

struct Talents {
    double number = 0, potential = 0, room = 0, fits = 0;
    // Adds one player to the sums. A player may be added more than once and then weighs more in
    // the averages that Print makes.
    void Add(int id, int average) {
        const PlayerData& player = Player::Get(id);
        ++number;
        potential += player.Potential;
        room += player.Potential - Player::GetRating(id);
        fits += player.Potential >= average;
    }
    void Print(const char* who) const {
        std::printf("%s: %.0f players, potential %.1f, still to gain %.1f, will be good enough %.0f %%\n",
                    who, number, potential / number, room / number, 100 * fits / number);
    }
};

// Blind picks come from the same ages as the assignment asks for, 16 to 21, so that the groups
// differ in how they were chosen.
void SendScouts(int assignments) {
    Game& game = *Game::instance;
    Scouting& scouting = *game.g_scouting;
    const int average = Club::GetAverageRating(Game::GetCurrentUserClubID());
    const ScoutingOptions options{.age = {16, 21}};
    std::vector<int> everybody;
    for (const auto& [id, player] : game.g_PlayerData) {
        if (!player.GetRetired() && player.Age() >= 16 && player.Age() <= 21 && Player::canGoToUser(id))
            everybody.push_back(id);
    }
    Talents found, recommended, chance;
    for (int i = 0; i < assignments; ++i) {
        // Emptied each time, so that no assignment builds on the searches or the scouted players
        // of the one before.
        scouting.ScoutingSearch.clear();
        scouting.PlayersScouted.clear();
        scouting.CreateScoutCountryReport(scouting.Scouts.front(), options);
        scouting.ProcessUncompleteScoutReports(scouting.ScoutingSearch.back().searchid);
        for (const ScoutSearchPlayer& player : scouting.ScoutingSearch.back().results) {
            found.Add(player.playerid, average);
            if (player.recommendation >= 0) recommended.Add(player.playerid, average);
            // One blind draw for every player found, which keeps both groups equally large. The
            // same man can be drawn again.
            chance.Add(everybody[game.Random.GetRand(static_cast<int>(everybody.size()))], average);
        }
    }
    found.Print("found");
    recommended.Print("recommended");
    chance.Print("by chance");
}

} // namespace

int main(int count, char** arguments) {
    const int seasons = count > 1 ? std::atoi(arguments[1]) : 5;
    constexpr int Assignments = 500;
    driver::LoadWorld();
    driver::StartCareer(driver::StrongestClub("NED"), 1);
    // Copied before the scouts are sent, since they use up random numbers and change the scouting
    // of the running game. The seasons then start from the untouched career.
    const Game start = *Game::instance;
    Print("assignments", Milliseconds([] { SendScouts(Assignments); }) / Assignments, "ms each");
    for (const bool trains : {true, false}) PlaySeasons(start, seasons, trains);
}
