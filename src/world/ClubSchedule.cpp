// A club's season: when it plays whom, and how it went.
#include "competitions/CompetitionText.h"
#include "competitions/Fixture.h"
#include "competitions/Season.h"
#include "competitions/cups/Cup.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerCareerStats.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "world/Association.h"
#include "world/Club.h"

#include <algorithm>
#include <ranges>
#include <tuple>

using namespace Constants;

namespace {

// The pairings of a round stay hidden until its draw is shown.
bool IsHidden(const Fixture& match) {
    if (match.competitiontype != CONST_COMPETITION_TYPE_CUP) return false;
    const Game& game = *Game::instance;
    for (const Cup& cup : game.g_season->Cups) {
        if (cup.CupDataID != match.competitionid) continue;
        if (cup.HideCurrentRoundUntil <= game.CurrentDate) return false;
        return std::ranges::any_of(cup.Turns | std::views::drop(cup.CurrentTurnIx), [&](const Turn& turn) {
            return std::ranges::any_of(turn.Fixtures,
                                       [&](FixtureRef other) { return other->clubId == match.clubId; });
        });
    }
    return false;
}

std::string VenueMark(const Fixture& match, short club) {
    const std::string venue = Helpers::GetVenueText(match, club);
    return Helpers::IsCupFinal(match) ? venue : "[" + venue + "]";
}

ClubScheduleInfo RowOf(const FixtureSet& set, FixtureRef fixture, short club) {
    const Fixture& match = *fixture;
    const bool home = match.homeClubId() == club;
    const short opponent = home ? match.awayClubId() : match.homeClubId();
    ClubScheduleInfo row{.Date = set.Date,
                         .Fixture = fixture,
                         .CompetitionType = match.competitiontype,
                         .CompetitionName =
                             Helpers::getCompetitionName(match.competitiontype, match.competitionid),
                         .CompetitionID = match.competitionid,
                         .LocSymbol = VenueMark(match, club),
                         .OpponentID = opponent,
                         .OpponentName = Club::GetName(opponent),
                         .HomeClubID = match.homeClubId(),
                         .AwayClubID = match.awayClubId(),
                         .Played = match.isPlayed,
                         .CountryID = match.countryid};
    if (match.isPlayed) {
        row.HomeScore = match.score[0];
        row.AwayScore = match.score[1];
    }
    return row;
}

// Clubs of countries without leagues have none.
DateTime StartOfSeason(short club) {
    const int association = Club::GetAssociationID(club);
    if (!Association::GetTopDivision(association)) return DateTime::max();
    return Association::GetSeasonStartDate(association, Game::instance->g_season->SeasonID);
}

FixtureRef MatchOf(const FixtureSet& set, short club) { // null for none that is known
    const auto match = std::ranges::find_if(set.Fixtures, [&](FixtureRef f) { return f->IsForClub(club); });
    return match == set.Fixtures.end() || IsHidden(**match) ? FixtureRef{} : *match;
}

int Side(const ClubScheduleInfo& row, short club) {
    return row.HomeClubID == club ? 0 : 1;
}

} // namespace

std::vector<ClubScheduleInfo> Club::GetSchedule(short clubid) {
    const DateTime start = StartOfSeason(clubid);
    std::vector<ClubScheduleInfo> rows;
    for (const FixtureSet& set : Game::instance->g_season->Schedule.schedule) {
        if (set.Date < start) continue;
        if (const FixtureRef match = MatchOf(set, clubid)) rows.push_back(RowOf(set, match, clubid));
    }
    return rows;
}

std::vector<int> Club::CountHomeMatches(const std::vector<short>& league) {
    std::vector<int> matches(league.size());
    const DateTime start = league.empty() ? DateTime::max() : StartOfSeason(league.front());
    const int id = league.empty() ? 0 : GetLeagueDataId(league.front());
    for (const FixtureSet& set : Game::instance->g_season->Schedule.schedule) {
        if (set.Date < start) continue;
        for (FixtureRef fixture : set.Fixtures) {
            const Fixture& match = *fixture;
            if (match.competitiontype == CONST_COMPETITION_TYPE_LEAGUE && match.competitionid != id) continue;
            const auto club = std::ranges::find(league, match.homeClubId());
            if (club != league.end() && !IsHidden(match)) ++matches[club - league.begin()];
        }
    }
    return matches;
}

std::vector<ClubScheduleInfo> Club::GetFixturesInRange(short clubID, DateTime dateFrom, DateTime dateTo) {
    const DateTime from = std::max(dateFrom, StartOfSeason(clubID));
    std::vector<ClubScheduleInfo> rows;
    for (const FixtureSet& set : Game::instance->g_season->Schedule.schedule) {
        if (set.Date < from || set.Date > dateTo) continue;
        const FixtureRef match = MatchOf(set, clubID);
        if (match && match->isPlayed) rows.push_back(RowOf(set, match, clubID));
    }
    return rows;
}

std::vector<FixtureRef> Club::GetFullFixturesInRange(short clubID, DateTime dateFrom, DateTime dateTo) {
    std::vector<FixtureRef> fixtures;
    for (const ClubScheduleInfo& row : GetFixturesInRange(clubID, dateFrom, dateTo))
        fixtures.push_back(row.Fixture);
    return fixtures;
}

std::vector<ClubScheduleInfo> Club::GetLastNumberOfPlayedFixtures(short clubID, int numFixtures) {
    const DateTime start = StartOfSeason(clubID);
    std::vector<ClubScheduleInfo> rows;
    for (const FixtureSet& set : Game::instance->g_season->Schedule.schedule | std::views::reverse) {
        if (set.Date < start || static_cast<int>(rows.size()) == numFixtures) break;
        const FixtureRef match = MatchOf(set, clubID);
        if (match && match->isPlayed) rows.push_back(RowOf(set, match, clubID));
    }
    std::ranges::reverse(rows);
    return rows;
}

bool Club::DidWinLastMatch(short clubId) {
    const std::vector<ClubScheduleInfo> last = GetLastNumberOfPlayedFixtures(clubId, 1);
    if (last.empty()) return false;
    const int side = Side(last.front(), clubId);
    return last.front().Fixture->score[side] > last.front().Fixture->score[1 - side];
}

int Club::GetTotalPointsFromLastGames(const std::vector<ClubScheduleInfo>& clubsSchedule, short clubID) {
    int points = 0;
    for (const ClubScheduleInfo& row : clubsSchedule) {
        const int side = Side(row, clubID);
        const auto& [score, penalty] = std::tie(row.Fixture->score, row.Fixture->penalty);
        if (score[side] > score[1 - side] || penalty[side] > penalty[1 - side]) {
            points += 3;
        } else if (score[0] == score[1] && penalty[0] == -1) {
            points += 1;
        }
    }
    return points;
}

std::vector<Club::PlayedFixtureDetails> Club::GetPlayedFixtures(short clubid, DateTime startdate,
                                                                DateTime enddate) {
    std::vector<PlayedFixtureDetails> played;
    if (clubid == 0) return played;
    for (const FixtureSet& set : Game::instance->g_season->Schedule.schedule) {
        if (set.Date < startdate || set.Date > enddate) continue;
        const auto match = std::ranges::find_if(set.Fixtures, [&](FixtureRef f) {
            const Fixture& each = *f;
            return each.IsForClub(clubid) && each.isPlayed;
        });
        if (match != set.Fixtures.end()) played.push_back({set.Date, *match});
    }
    return played;
}

short Club::GetNumberOfGamesPlayedThisSeason(short clubid) {
    return static_cast<short>(
        std::ranges::count_if(Game::instance->g_season->Schedule.schedule,
                              [&](const FixtureSet& set) { return set.ContainsGameFor(clubid); }));
}

int Club::GetYouthPlayedMinutes(const std::string& seasonID) {
    const short club = Game::GetCurrentUserClubID();
    const DateTime start = Association::GetSeasonStartDate(GetAssociationID(club), seasonID);
    int minutes = 0;
    for (int id : GetPlayers(club)->players) {
        if (Player::GetAge(id, start) <= PlayerData::YouthPlayerMaxAge)
            minutes +=
                PlayerCareerStats::GetSeasonStatsForClub(id, seasonID, club).GetStat(StatType::MinsPlayed);
    }
    return minutes;
}
