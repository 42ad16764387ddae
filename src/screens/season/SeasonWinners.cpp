// Who won the competitions of a country, and those of its continent.
#include "competitions/Season.h"
#include "competitions/SeasonLog.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "competitions/cups/CupData.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/CompetitionConstants.h"
#include "game/Game.h"
#include "screens/season/EndOfSeason.h"
#include "ui/ImageController.h"
#include "ui/parts/Filters.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/LeagueData.h"

#include <algorithm>

using namespace Constants;

namespace {

struct CompetitionWinner {
    std::string competition;
    std::string trophy;
    short club = 0;
};

CompetitionWinner LeagueWinner(const ChosenLeague& league) {
    const int id = league.LeagueDataID;
    return {LeagueData::GetName(id), ImageController::Trophy(CONST_COMPETITION_TYPE_LEAGUE, id),
            LeagueData::GetLastWinnerClubID(id)};
}

// The top league, the continent's competitions, the cups, then the lower leagues.
std::vector<CompetitionWinner> WinnersIn(int country, const std::string& season) {
    std::vector<CompetitionWinner> winners;
    const std::vector<ChosenLeague*> leagues = Association::GetAllLeagues(country);
    if (!leagues.empty()) winners.push_back(LeagueWinner(*leagues.front()));

    const int continent = CountryData::GetContinent(country);
    for (const auto& [id, competition] : Game::instance->g_continentalCompetitions) {
        if (!std::ranges::count(competition.continents, continent)) continue;
        winners.push_back({ContinentalComp::GetName(id),
                           ImageController::Trophy(CONST_COMPETITION_TYPE_CONTINENTAL, id),
                           ContinentalComp::GetLastWinnerClubID(id)});
    }

    const SeasonLog* log = Season::FindSeasonLog(country, season);
    const std::vector<Cup*> cups = Association::GetAllCups(country);
    for (std::size_t i = 0; i < cups.size(); ++i) {
        winners.push_back({CupData::GetName(cups[i]->CupDataID),
                           ImageController::Trophy(CONST_COMPETITION_TYPE_CUP, cups[i]->CupDataID),
                           log && i < log->CupWinners.size() ? log->CupWinners[i] : short(0)});
    }
    for (std::size_t i = 1; i < leagues.size(); ++i) winners.push_back(LeagueWinner(*leagues[i]));
    return winners;
}

void DrawWinners(ui::Element& panel, int wantedCountry) {
    const int country = Helpers::SetFilter(panel["Countries"], Helpers::GetCountryOptions(), wantedCountry,
                                           [&panel](int chosen) { DrawWinners(panel, chosen); });
    panel["Countries"].shown(panel["Countries"].options().size() > 1);
    const std::string season = Season::GetPreviousSeasonID(Season::GetCurrentSeasonID());
    for (auto [row, winner] : ui::rowsOf(panel["Winners"], WinnersIn(country, season))) {
        row["Trophy"].picture(winner.trophy);
        row["Competition"].text(winner.competition);
        row["Club"].text(winner.club > 0 ? Club::GetName(winner.club) : "-");
        row["Badge"].shown(winner.club > 0).picture(ImageController::Club(winner.club));
    }
}

} // namespace

void DrawSeasonWinners(ui::Element& panel) {
    DrawWinners(panel, Game::GetCurrentUserClubAssociation());
}
