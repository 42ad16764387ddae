#include "world/Association.h"

#include "competitions/Season.h"
#include "competitions/SeasonLog.h"
#include "competitions/cups/Cup.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/Calendar.h"
#include "core/CompetitionConstants.h"
#include "core/DateText.h"
#include "game/Game.h"
#include "players/PlayerData.h"
#include "players/squad/PlayerSquad.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <algorithm>

using namespace Constants;

namespace {

// A season begins on the third Saturday of its first month.
DateTime StartOfSeason(int month, int year) {
    return Helpers::GetNthDayOfMonth(CONST_FIRST_DAY_OF_SEASON_INDEX, DayOfWeek::Saturday, month, year);
}

std::string SeasonIDForYear(const LeagueData& topDivision, int year) {
    const bool overNewYear = topDivision.EndMonth() <= topDivision.SeasonOneStart;
    return std::to_string(year) + (overNewYear ? "/" + std::to_string(year + 1) : "");
}

template <class Test>
std::vector<int> PlayersWho(Test test) {
    std::vector<int> players;
    for (const auto& [id, player] : Game::instance->g_PlayerData) {
        if (!player.GetRetired() && test(player)) players.push_back(id);
    }
    return players;
}

} // namespace

LeagueData* Association::GetTopDivision(int associationID) {
    return LeagueData::GetLeague(1, associationID, false);
}

bool Association::IsSingleYearSeason(int associationID) {
    const LeagueData* topDivision = GetTopDivision(associationID);
    return topDivision && topDivision->SeasonOneStart < topDivision->EndMonth();
}

Association::FirstSeasonDetails Association::GetFirstSeasonDetails(int associationID) {
    const LeagueData* topDivision = GetTopDivision(associationID);
    if (!topDivision) return {};
    const DateTime careerStart = Game::instance->StartDate;
    const DateTime from = careerStart == DateTime::min() ? Game::GameStartDate : careerStart;
    const int month = from.month();
    const int start = topDivision->SeasonOneStart;
    const int end = topDivision->EndMonth();

    int year = from.year();
    const bool seasonIsRunning = month <= end || (start >= end && month > start);
    if (seasonIsRunning) {
        if (month < start) --year;
    } else if (month > start) {
        ++year;
    }
    return {SeasonIDForYear(*topDivision, year), StartOfSeason(start, year)};
}

DateTime Association::GetSeasonStartDate(int associationID, const std::string& seasonID) {
    const LeagueData* topDivision = GetTopDivision(associationID);
    if (!topDivision || seasonID.size() < 4) return DateTime::min();
    return StartOfSeason(topDivision->SeasonOneStart, std::stoi(seasonID.substr(0, 4)));
}

std::vector<std::string> Association::GetAllSeasonIDsForDate(int associationID, DateTime date) {
    const LeagueData* topDivision = GetTopDivision(associationID);
    std::vector<std::string> seasons;
    if (!topDivision) return seasons;
    const DateTime month = Helpers::GetStartOfMonth(date);
    for (DateTime start = Helpers::GetStartOfMonth(GetFirstSeasonDetails(associationID).StartDate);
         start <= month; start = start.addYears(1)) {
        seasons.push_back(SeasonIDForYear(*topDivision, start.year()));
    }
    return seasons;
}

std::string Association::GetSeasonIDForDate(int associationID, DateTime date) {
    const std::vector<std::string> seasons = GetAllSeasonIDsForDate(associationID, date);
    return seasons.empty() ? "" : seasons.back();
}

std::string Association::GetCurrentSeasonID(int associationID) {
    return GetSeasonIDForDate(associationID, Game::instance->CurrentDate);
}

void Association::CreateAndInit(int associationID) {
    Game::instance->g_association[associationID] = {};
    NewSeason(associationID);
}

void Association::NewSeason(int associationID) {
    Game& game = *Game::instance;
    const int latitude = static_cast<int>(CountryData::GetLatitude(associationID));
    const SeededDraw seeded(game.Random, game.Seed == -1 ? latitude : game.Seed + latitude);
    const FirstSeasonDetails first = GetFirstSeasonDetails(associationID);
    Season::NewSeason(first.SeasonID, associationID, first.StartDate, true);
}

std::vector<short> Association::GetClubList(int associationID) {
    std::vector<short> clubs;
    for (const auto& [id, league] : Game::instance->g_LeagueData) {
        if (league.AssociationID == associationID)
            clubs.insert(clubs.end(), league.ClubIDs.begin(), league.ClubIDs.end());
    }
    return clubs;
}

std::vector<int> Association::GetAllPlayerList(int associationID) {
    if (associationID == CONST_NO_ASSOCIATION_CODE) {
        return PlayersWho([](const PlayerData& player) { return player.ClubId == 0; });
    }
    return PlayersWho(
        [&](const PlayerData& player) { return Club::GetAssociationID(player.ClubId) == associationID; });
}

std::vector<int> Association::GetPlayerList(int associationID) {
    if (associationID == CONST_NO_ASSOCIATION_CODE) return GetAllPlayerList(associationID);
    return PlayerSquad::PlayersOf(GetClubList(associationID));
}

std::vector<ChosenLeague*> Association::GetAllLeagues(int associationID) {
    std::vector<ChosenLeague*> leagues;
    for (ChosenLeague& league : Game::instance->g_season->Leagues) {
        if (league.AssocID() == associationID) leagues.push_back(&league);
    }
    return leagues;
}

int Association::GetNumberOfDivisions(int associationID) {
    return static_cast<int>(GetAllLeagues(associationID).size());
}

std::vector<Cup*> Association::GetAllCups(int associationID) {
    std::vector<Cup*> cups;
    for (Cup& cup : Game::instance->g_season->Cups) {
        if (cup.AssocID == associationID) cups.push_back(&cup);
    }
    return cups;
}

std::vector<short> Association::GetTopDivisionClubs(int associationID) {
    const LeagueData* topDivision = GetTopDivision(associationID);
    if (!topDivision) return {};
    if (!Game::instance->g_association_seasonlog.contains(associationID)) return topDivision->ClubIDs;
    std::vector<short> clubs;
    for (short club : GetClubList(associationID)) {
        if (static_cast<int>(clubs.size()) == topDivision->NumTeams) break;
        if (Club::GetDivision(club) == 0) clubs.push_back(club);
    }
    return clubs;
}
