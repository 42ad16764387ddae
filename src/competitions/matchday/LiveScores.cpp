#include "competitions/matchday/LiveScores.h"

#include "competitions/Fixture.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/leagues/LeagueTables.h"
#include "core/CompetitionConstants.h"
#include "core/MatchConstants.h"
#include "game/Game.h"
#include "world/Club.h"

#include <algorithm>
#include <ranges>

using namespace Constants;

namespace {

// Friendlies of the user's league are news, too.
bool BelongsTo(const Fixture& other, const Fixture& users) {
    if (other.competitiontype != users.competitiontype) return false;
    if (users.competitiontype != CONST_COMPETITION_TYPE_FRIENDLY)
        return other.competitionid == users.competitionid;
    const int league = Club::GetLeagueDataId(Game::GetCurrentUserClubID());
    return std::ranges::any_of(other.clubId,
                               [&](short club) { return Club::GetLeagueDataId(club) == league; });
}

// Those of this hour that are settled
std::vector<FixtureRef> OthersOf(FixtureRef usersMatch) {
    std::vector<FixtureRef> others;
    if (const FixtureSet* now =
            Game::instance->g_season->Schedule.getFixtureSetForDate(usersMatch->Time, false))
        std::ranges::copy_if(now->Fixtures, std::back_inserter(others), [&](FixtureRef other) {
            return other != usersMatch && other->isPlayed && BelongsTo(*other, *usersMatch);
        });
    return others;
}

int PointsFor(int difference) {
    return difference > 0 ? 3 : difference == 0 ? 1 : 0;
}

int SideOf(const Fixture& match, int player) {
    return match.fixtureClubs.size() == 2 && match.fixtureClubs[1].Contains(player);
}

std::vector<LiveScoresOutput> EventsOf(const Fixture& match) {
    std::vector<LiveScoresOutput> events;
    for (const Goal& goal : match.goal)
        events.push_back(
            {match.clubId, {}, goal.time, goal.playerid, SideOf(match, goal.playerid), true, goal.type});
    for (const GameEvent& card : match.red)
        events.push_back({match.clubId, {}, card.time, card.playerid, SideOf(match, card.playerid), false});
    std::ranges::stable_sort(events, {}, &LiveScoresOutput::eventTime);
    std::array<int, 2> score{};
    for (LiveScoresOutput& event : events) {
        const bool isOwnGoal = event.type == CONST_GOALTYPE_OWNGOAL;
        if (event.goalEvent) ++score[static_cast<std::size_t>(isOwnGoal ? 1 - event.side : event.side)];
        event.score = score;
    }
    return events;
}

LiveTableOutput RowOf(short club, int position, int played, int points, int goalsFor, int goalsAgainst) {
    const int difference = goalsFor - goalsAgainst;
    return {club, position, played, points, difference, goalsFor, points, difference, goalsFor};
}

std::vector<LiveTableOutput> TableOf(const Fixture& match) {
    std::vector<LiveTableOutput> table;
    const Game& game = *Game::instance;
    const short one = match.clubId[0];
    if (match.competitiontype == CONST_COMPETITION_TYPE_LEAGUE) {
        for (const ChosenLeague& league : game.g_season->Leagues) {
            if (league.GetClubIDIndex(one) < 0) continue;
            for (int place = 0; place < league.NumClubs(); ++place) {
                const int club = league.ClubIX[place];
                table.push_back(RowOf(league.ClubID[club], place + 1, league.GamesPld[club],
                                      league.Points(club), league.GoalsFor[club], league.GoalsAgainst[club]));
            }
        }
    }
    const ContinentalComp* competition = match.competitiontype == CONST_COMPETITION_TYPE_CONTINENTAL
                                             ? game.g_continentalCompetitions.find(match.competitionid)
                                             : nullptr;
    if (!competition || competition->Status != ContinentalCompStatus::GroupStage) return table;
    for (const CupGroup& group : competition->groups) {
        if (!std::ranges::count(group.clubid, one)) continue;
        int position = 0;
        for (const int club : group.clubix) {
            const bool known = static_cast<std::size_t>(club) < group.gamespld.size();
            table.push_back(RowOf(group.clubid[club], ++position, known ? group.gamespld[club] : 0,
                                  known ? group.Points(club) : 0, known ? group.goalsfor[club] : 0,
                                  known ? group.goalsagainst[club] : 0));
        }
    }
    return table;
}

} // namespace

void LiveScores::TakeTable(FixtureRef usersMatch) {
    *this = {};
    usersClubs = usersMatch->clubId;
    isGroup = usersMatch->competitiontype == CONST_COMPETITION_TYPE_CONTINENTAL;
    table = TableOf(*usersMatch);
    for (const FixtureRef settled : OthersOf(usersMatch)) TakeBack(*settled);
}

// Whoever has left his match finds the others settled: the table is to begin without them once more.
void LiveScores::TakeBack(const Fixture& other) {
    for (const std::size_t side : {0, 1}) {
        LiveTableOutput* row = find(other.clubId[side]);
        if (!row) continue;
        const int difference = other.score[side] - other.score[1 - side];
        --row->played;
        row->currentPoints = row->startingPoints -= PointsFor(difference);
        row->currentGoalDifference = row->StartingGD -= difference;
        row->currentGoals = row->startingGoals -= other.score[side];
    }
    SortTable();
    int place = 0;
    for (LiveTableOutput& row : table) row.StartPosition = ++place;
}

void LiveScores::TakeEvents(FixtureRef usersMatch) {
    for (const FixtureRef other : OthersOf(usersMatch)) {
        games.push_back({.clubID = other->clubId});
        std::ranges::copy(EventsOf(*other), std::back_inserter(events));
        SetScore(other->clubId, {0, 0});
    }
    std::ranges::stable_sort(events, {}, &LiveScoresOutput::eventTime);
    for (LiveTableOutput& row : table) {
        const bool plays = std::ranges::count(usersClubs, row.clubID)
                           || std::ranges::any_of(games, [&](const LiveScoresOutput& game) {
                                  return std::ranges::count(game.clubID, row.clubID) > 0;
                              });
        row.played += plays;
    }
    SetScore(usersClubs, {0, 0});
    SortTable();
}

bool LiveScores::UpdateLiveScore(int minute) {
    const std::size_t before = counter;
    for (; counter < events.size() && events[counter].eventTime <= minute; ++counter) {
        const LiveScoresOutput& event = events[counter];
        const auto game = std::ranges::find(games, event.clubID, &LiveScoresOutput::clubID);
        if (game != games.end()) game->score = event.score;
        SetScore(event.clubID, event.score);
    }
    if (counter != before) SortTable();
    return counter != before;
}

void LiveScores::UsersScore(const std::array<int, 2>& score) {
    SetScore(usersClubs, score);
    SortTable();
}

LiveTableOutput* LiveScores::find(short clubID) {
    const auto row = std::ranges::find(table, clubID, &LiveTableOutput::clubID);
    return row == table.end() ? nullptr : &*row;
}

void LiveScores::SetScore(const std::array<short, 2>& clubs, const std::array<int, 2>& score) {
    for (const std::size_t side : {0, 1}) {
        LiveTableOutput* row = find(clubs[side]);
        if (!row) continue;
        const int difference = score[side] - score[1 - side];
        row->currentPoints = row->startingPoints + PointsFor(difference);
        row->currentGoalDifference = row->StartingGD + difference;
        row->currentGoals = row->startingGoals + score[side];
    }
}

// In the order of the real table
void LiveScores::SortTable() {
    const auto standingOf = [](const LiveTableOutput& row) {
        return Helpers::Standing{row.clubID, row.currentPoints, row.currentGoalDifference, row.currentGoals};
    };
    std::ranges::stable_sort(table, [&](const LiveTableOutput& a, const LiveTableOutput& b) {
        return Helpers::StandsAbove(standingOf(a), standingOf(b), isGroup);
    });
}
