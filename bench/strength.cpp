// Whether a club comes as far as its squad deserves when its own matches are played in detail instead of
// drawn: England's best club and its weakest, each led twice with ordinary care.  bench/run strength [seed]
// [seasons]
#include "Measure.h"
#include "competitions/Fixture.h"
#include "competitions/Season.h"
#include "competitions/SeasonLog.h"
#include "competitions/matchday/UserMatch.h"
#include "core/CompetitionConstants.h"
#include "driver/Career.h"
#include "players/Player.h"
#include "players/PlayerData.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"
#include "world/ManagedClub.h"

#include <algorithm>
#include <array>
#include <cstdlib>
#include <sys/wait.h>
#include <unistd.h>

namespace {

// Sums, as a career sends them home
struct Record {
    double seasons = 0, places = 0; // a place in the second division counts on from the last of the first
    double equalMatches = 0, equalWins = 0;
    double matches = 0, goals = 0; // of both sides
    double players = 0, marks = 0; // of everybody but keepers, on both sides

    Record& operator+=(const Record& other) {
        seasons += other.seasons;
        places += other.places;
        equalMatches += other.equalMatches;
        matches += other.matches;
        goals += other.goals;
        equalWins += other.equalWins;
        players += other.players;
        marks += other.marks;
        return *this;
    }
};

double RatingOfEleven(const FixtureClub& side) {
    double sum = 0;
    for (int slot = 0; slot < 11; ++slot) {
        if (const int id = side.playerData[slot].playerId) sum += Player::GetRatingQuick(id);
    }
    return sum / 11;
}

void AddMatch(Record& record, const Fixture& match, int own) {
    constexpr double equal = 1; // in the average rating
    if (match.competitiontype == Constants::CONST_COMPETITION_TYPE_FRIENDLY) return;
    ++record.matches;
    record.goals += match.score[0] + match.score[1];
    const auto& sides = match.fixtureClubs;
    if (std::abs(RatingOfEleven(sides[0]) - RatingOfEleven(sides[1])) <= equal) {
        ++record.equalMatches;
        record.equalWins += match.score[own] > match.score[1 - own];
    }
    for (const FixtureClub& side : sides) {
        for (const FixturePlayer& player : side.playerData) {
            if (player.performance == 0 || Player::Get(player.playerId).IsGoalKeeper()) continue;
            ++record.players;
            record.marks += player.performance;
        }
    }
}

void AddPlaces(Record& record, short club) {
    for (const SeasonLog& log : Game::instance->g_association_seasonlog.at(Club::GetAssociationID(club))) {
        std::size_t above = 0;
        for (const PromotionLog& league : log.Leagues) {
            const auto& table = league.AllLeaguePositions;
            const auto place = std::ranges::find(table, club);
            if (place != table.end()) {
                ++record.seasons;
                record.places += static_cast<double>(above + (place - table.begin()) + 1);
            }
            above += table.size();
        }
    }
}

Record Lead(short club, int seed, int seasons) {
    Record record;
    driver::StartCareer(club, seed);
    UserMatch::isPlayedUnseen = true;
    const Game& game = *Game::instance;
    const DateTime end = game.StartDate.addYears(seasons);
    DateTime latest = game.managedClub[0].LatestFixturePlayedDate;
    while (game.CurrentDate < end) {
        driver::Continue();
        if (latest == game.managedClub[0].LatestFixturePlayedDate) continue;
        latest = game.managedClub[0].LatestFixturePlayedDate;
        const Fixture& match = *Schedule::GetClubMatchScheduledNow(club, latest);
        AddMatch(record, match, match.awayClubId() == club);
    }
    AddPlaces(record, club);
    return record;
}

// A process leads one career: a career is all that a process holds.
int Begin(short club, int seed, int seasons) {
    std::array<int, 2> ends{};
    if (pipe(ends.data()) != 0) std::exit(1);
    if (fork() != 0) {
        close(ends[1]);
        return ends[0];
    }
    const Record record = Lead(club, seed, seasons);
    _exit(write(ends[1], &record, sizeof record) != sizeof record);
}

Record Await(int career) {
    Record record;
    if (read(career, &record, sizeof record) != sizeof record) {
        std::fputs("A career broke off.\n", stderr);
        std::exit(1);
    }
    return record;
}

} // namespace

int main(int count, char** arguments) {
    const int seed = count > 1 ? std::atoi(arguments[1]) : 1;
    const int seasons = count > 2 ? std::atoi(arguments[2]) : 5;
    driver::LoadWorld();
    const LeagueData* league = Association::GetTopDivision(CountryData::GetCountryIDFromCode("ENG"));
    const std::vector<short> clubs =
        LeagueData::GetTopRatedClubsForLeague(league->LeagueID, league->NumTeams);

    std::array<std::array<int, 2>, 2> careers{}; // of the best club, of the weakest
    for (int i : {0, 1}) {
        careers[0][i] = Begin(clubs.front(), seed + i, seasons);
        careers[1][i] = Begin(clubs.back(), seed + i, seasons);
    }
    Record best, weakest;
    for (int career : careers[0]) best += Await(career);
    for (int career : careers[1]) weakest += Await(career);
    while (wait(nullptr) > 0) {
    }

    Print("best_place", best.places / best.seasons, "");
    Print("weakest_place", weakest.places / weakest.seasons, "");
    best += weakest;
    Print("equal_wins", 100 * best.equalWins / best.equalMatches, "%");
    Print("goals", best.goals / best.matches, "");
    Print("marks", best.marks / best.players, "of 10");
}
