#include "competitions/leagues/LeagueTables.h"

#include "competitions/Fixture.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/CompetitionConstants.h"
#include "core/Text.h"
#include "game/Game.h"
#include "world/Club.h"

#include <algorithm>
#include <numeric>
#include <tuple>
#include <vector>

namespace {

struct Place {
    ChosenLeague* league = nullptr;
    int clubIndex = 0;
};
using Places = std::vector<Place>; // by club

void Enter(ChosenLeague& league, int clubIndex, int goals, int against) {
    ++league.GamesPld[clubIndex];
    league.GoalsFor[clubIndex] += goals;
    league.GoalsAgainst[clubIndex] += against;
    league.GamesWon[clubIndex] += goals > against;
    league.GamesDrawn[clubIndex] += goals == against;
    league.Form[clubIndex] += goals > against ? 'W' : goals == against ? 'D' : 'L';
}

void Enter(const Fixture& match, const Places& places) {
    if (!match.isPlayed || match.competitiontype != Constants::CONST_COMPETITION_TYPE_LEAGUE) return;
    for (int side = 0; side < 2; ++side) {
        const std::size_t club = match.clubId[side];
        if (club >= places.size() || !places[club].league) continue;
        const auto& [league, clubIndex] = places[club];
        if (league->LeagueDataID == match.competitionid)
            Enter(*league, clubIndex, match.score[side], match.score[1 - side]);
    }
}

int FormPoints(const std::string& form) {
    const std::string lastSix = form.size() > 6 ? form.substr(form.size() - 6) : form;
    return ChosenLeague::GetPointsFromForm(lastSix);
}

} // namespace

void Helpers::calculateTableEntries() {
    Season& season = *Game::instance->g_season;
    Places places;
    for (ChosenLeague& league : season.Leagues) {
        league.GamesPld = league.GamesWon = league.GamesDrawn = {};
        league.GoalsFor = league.GoalsAgainst = {};
        for (std::string& form : league.Form) form.clear(); // and keep their memory
        places.resize(std::max<std::size_t>(places.size(), std::ranges::max(league.ClubID) + 1));
        for (int i = 0; i < ChosenLeague::MaxClubs; ++i) places[league.ClubID[i]] = {&league, i};
    }
    for (const FixtureSet& day : season.Schedule.GetPlayedDays()) {
        for (FixtureRef fixture : day.Fixtures) Enter(*fixture, places);
    }
    for (ChosenLeague& league : season.Leagues) SortLeagueTables(league);
}

bool Helpers::StandsAbove(const Standing& one, const Standing& other, bool isGroup) {
    const auto record = [](const Standing& of) { return std::tuple(of.points, of.goalDifference, of.goals); };
    if (record(one) != record(other)) return record(one) > record(other);
    const int order = CompareNames(Club::GetName(one.clubID), Club::GetName(other.clubID));
    return isGroup ? order > 0 : order < 0;
}

void Helpers::SortLeagueTables(ChosenLeague& league) {
    const auto standingOf = [&](int i) {
        return Standing{league.ClubID[i], league.Points(i), league.GoalDifference(i), league.GoalsFor[i]};
    };
    std::stable_sort(league.ClubIX.begin(), league.ClubIX.begin() + league.NumClubs(),
                     [&](int a, int b) { return StandsAbove(standingOf(a), standingOf(b), false); });
}

void Helpers::SortLeagueTables(CupGroup& group) {
    const auto standingOf = [&](int i) {
        return Standing{group.clubid[i], group.Points(i), group.goalsfor[i] - group.goalsagainst[i],
                        group.goalsfor[i]};
    };
    std::ranges::stable_sort(group.clubix,
                             [&](int a, int b) { return StandsAbove(standingOf(a), standingOf(b), true); });
}

std::string Helpers::GetLastSixFormData(short clubID, const ChosenLeague* league) {
    if (!league) return "";
    const std::string form = league->GetClubForm(clubID);
    return form.size() > 6 ? form.substr(form.size() - 6) : form;
}

std::vector<Helpers::FormEntry> Helpers::GetLeagueFormStats(const ChosenLeague& league) {
    std::vector<FormEntry> entries;
    for (int place = 0; place < league.NumClubs(); ++place) {
        const int club = league.ClubIX[place];
        entries.push_back({league.ClubID[club], FormPoints(league.Form[club]), club});
    }
    std::ranges::stable_sort(entries, std::greater(), &FormEntry::formPoints);
    return entries;
}

Dictionary<short, Helpers::DetailedStat> Helpers::GetDetailedStatistics(int leagueID) {
    const auto count = [](DetailedStat::Record& record, int scored, int conceded) {
        ++record.Games;
        record.Wins += scored > conceded;
        record.Draws += scored == conceded;
        record.GoalsFor += scored;
        record.GoalsAgainst += conceded;
    };
    Dictionary<short, DetailedStat> clubs;
    for (const FixtureSet& set : Game::instance->g_season->Schedule.schedule) {
        for (FixtureRef match : set.Fixtures) {
            if (!match->isPlayed || match->competitionid != leagueID
                || match->competitiontype != Constants::CONST_COMPETITION_TYPE_LEAGUE)
                continue;
            count(clubs[match->homeClubId()].Home, match->homeScore(), match->awayScore());
            count(clubs[match->awayClubId()].Away, match->awayScore(), match->homeScore());
            clubs[match->homeClubId()].AttendanceTotal += match->attendance;
        }
    }
    return clubs;
}

short Helpers::GetOpponentId(FixtureRef fixture, short clubID) {
    if (fixture->homeClubId() == clubID) return fixture->awayClubId();
    return fixture->awayClubId() == clubID ? fixture->homeClubId() : short{0};
}

std::array<int, 2> Helpers::GetPenScore(int rand0to100, bool awayWon) {
    struct Outcome {
        int below;
        int winner, loser;
    };
    static constexpr Outcome outcomes[] = {{2, 3, 0},  {9, 3, 1},  {20, 4, 1}, {34, 4, 2},
                                           {47, 4, 3}, {66, 5, 3}, {89, 5, 4}, {100, 6, 5}};
    int winner = 5, loser = 4;
    for (const Outcome& outcome : outcomes) {
        if (rand0to100 >= outcome.below) continue;
        winner = outcome.winner;
        loser = outcome.loser;
        break;
    }
    return awayWon ? std::array{loser, winner} : std::array{winner, loser};
}
