// A season at the strongest English club: what the career costs, and whether its football looks like
// football.
#include "competitions/Season.h"
#include "Measure.h"
#include "competitions/SeasonLog.h"
#include "core/CompetitionConstants.h"
#include "driver/Career.h"
#include "platform/Routine.h"
#include "world/Association.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <cstdint>
#include <cstdlib>

namespace {

struct Matches {
    double played = 0, goals = 0, shots = 0, cards = 0, homeWins = 0;
};

Matches CountLeagueMatches() {
    Matches all;
    for (const FixtureSet& set : Game::instance->g_season->Schedule.schedule) {
        for (FixtureRef match : set.Fixtures) {
            if (!match->isPlayed || match->competitiontype != Constants::CONST_COMPETITION_TYPE_LEAGUE)
                continue;
            ++all.played;
            all.goals += match->homeScore() + match->awayScore();
            all.homeWins += match->homeScore() > match->awayScore();
            for (const FixtureClub& club : match->fixtureClubs) all.shots += club.shotsongoal;
            all.cards += static_cast<double>(match->yellow.size() + match->red.size());
        }
    }
    return all;
}

struct Costs {
    double time = 0, longestHour = 0, rollOver = 0; // milliseconds
    Matches matches;
};

Costs Play(DateTime end) {
    const Game& game = *Game::instance;
    Costs costs;
    while (game.CurrentDate < end) {
        const DateTime before = game.CurrentDate;
        if (before.addDays(60) > end && costs.matches.played == 0) costs.matches = CountLeagueMatches();
        double longest = 0;
        costs.time += Milliseconds([&] { longest = driver::ContinueByFrames(); });
        const bool newSeason =
            before.month() != game.StartDate.month() && game.CurrentDate.month() == game.StartDate.month();
        double& most = newSeason ? costs.rollOver : costs.longestHour;
        most = std::max(most, longest);
    }
    return costs;
}

// Changes with every place of every table.
std::uint32_t HashOfTables() {
    std::uint32_t hash = 2166136261;
    for (const auto& [id, logs] : Game::instance->g_association_seasonlog) {
        for (const SeasonLog& log : logs) {
            for (const PromotionLog& league : log.Leagues) {
                for (short club : league.AllLeaguePositions)
                    hash = (hash ^ static_cast<std::uint16_t>(club)) * 16777619;
            }
        }
    }
    return hash;
}

} // namespace

// bench/run season [seed] [seasons]
int main(int count, char** arguments) {
    const int seed = count > 1 ? std::atoi(arguments[1]) : 1;
    const int seasons = count > 2 ? std::atoi(arguments[2]) : 1;
    driver::LoadWorld();
    const short club = driver::StrongestClub("ENG");
    Print("new_career", Milliseconds([&] { driver::StartCareer(club, seed); }), "ms");

    Game& game = *Game::instance;
    const Costs costs = Play(game.StartDate.addYears(seasons));
    Print("season", costs.time / seasons, "ms");
    Print("longest_hour", costs.longestHour, "ms");
    Print("roll_over", costs.rollOver, "ms");
    Print("memory", MemoryInMegabytes(), "MB");
    for (int association : game.ChosenCountries) {
        const LeagueData* top = Association::GetTopDivision(association);
        std::printf("champion %s: %s\n", top->Name.c_str(),
                    LeagueData::GetLastWinnerClubName(top->LeagueID).c_str());
    }
    std::printf("tables %08x\n", HashOfTables());
    const Matches& matches = costs.matches;
    Print("goals", matches.goals / matches.played, "a match");
    Print("shots", matches.shots / matches.played, "a match");
    Print("cards", matches.cards / matches.played, "a match");
    Print("home_wins", 100 * matches.homeWins / matches.played, "%");

    // With the worker, as in the window: how long the window stands still.
    Scheduler::UseWorkerThread(true);
    const Costs inWindow = Play(game.CurrentDate.addYears(1));
    Print("longest_frame", std::max(inWindow.longestHour, inWindow.rollOver), "ms");
}
