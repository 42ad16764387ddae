#include "competitions/leagues/LeaguePlayers.h"

#include "competitions/Season.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <algorithm>

namespace {

void Append(std::vector<int>& players, int leagueID) {
    const ChosenLeague* league = Game::instance->g_season->GetLeague(leagueID);
    if (!league) return;
    const std::vector<int> more = league->BuildAllPlayersList();
    players.insert(players.end(), more.begin(), more.end());
}

} // namespace

std::vector<int> Helpers::GetPlayersListForManagedLeague() {
    std::vector<int> players;
    Append(players, Club::GetLeagueDataId(Game::CurrentManagedClubId()));
    return players;
}

std::vector<int>
Helpers::GetPlayersListForTopLoadedLeagueDivisions(const std::vector<int>& omittedCountries) {
    std::vector<int> players;
    for (int country : Game::instance->ChosenCountries) {
        const LeagueData* top = Association::GetTopDivision(country);
        if (top && !std::ranges::count(omittedCountries, country)) Append(players, top->LeagueID);
    }
    return players;
}

std::vector<int> Helpers::GetPlayersListForTopLoadedDivisions() {
    static const std::vector<int> smallerNations = {225, 193, 17,  20,  53,  56,  57,  160, 168,
                                                    182, 190, 192, 211, 208, 231, 181, 87};
    const int continent = CountryData::GetContinent(Game::GetCurrentUserClubAssociation());
    return GetPlayersListForTopLoadedLeagueDivisions(
        continent == Constants::CONST_CONTINENT_EUROPE ? smallerNations : std::vector<int>{});
}
