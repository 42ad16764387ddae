// Who won the competitions of a country, and those of its continent.
#include "competitions/Season.h"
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

// The top league, the continent's competitions, the cups, then the lower leagues.
std::vector<CompetitionWinner> winnersIn(int country, const std::string& season) {
    const auto year = static_cast<short>(Season::GetEndYear(season));
    const auto ofLeague = [year](const ChosenLeague& league) {
        const int id = league.LeagueDataID;
        return CompetitionWinner{LeagueData::GetName(id),
                                 ImageController::Trophy(CONST_COMPETITION_TYPE_LEAGUE, id),
                                 LeagueData::GetLeagueData(id).Honours.get(year)};
    };
    std::vector<CompetitionWinner> winners;
    const std::vector<ChosenLeague*> leagues = Association::GetAllLeagues(country);
    if (!leagues.empty()) winners.push_back(ofLeague(*leagues.front()));

    const int continent = CountryData::GetContinent(country);
    for (const auto& [id, competition] : Game::instance->g_continentalCompetitions) {
        if (!std::ranges::count(competition.continents, continent)) continue;
        const bool playedInDecember = id == ClubWorldCup;
        const auto then = playedInDecember ? static_cast<short>(Season::GetStartYear(season)) : year;
        winners.push_back({ContinentalComp::GetName(id),
                           ImageController::Trophy(CONST_COMPETITION_TYPE_CONTINENTAL, id),
                           competition.Honours.get(then)});
    }
    for (const Cup* cup : Association::GetAllCups(country)) {
        const int id = cup->CupDataID;
        winners.push_back({CupData::GetName(id), ImageController::Trophy(CONST_COMPETITION_TYPE_CUP, id),
                           Game::instance->g_CupData.at(id).Honours.get(year)});
    }
    for (std::size_t i = 1; i < leagues.size(); ++i) winners.push_back(ofLeague(*leagues[i]));
    return winners;
}

void drawWinners(ui::Element& panel, int wantedCountry) {
    const int country = Helpers::SetFilter(panel["Countries"], Helpers::GetCountryOptions(), wantedCountry,
                                           [&panel](int chosen) { drawWinners(panel, chosen); });
    panel["Countries"].shown(panel["Countries"].options().size() > 1);
    for (auto [row, winner] : ui::rowsOf(panel["Winners"], winnersIn(country, ReviewedSeason()))) {
        row["Trophy"].picture(winner.trophy);
        row["Competition"].text(winner.competition);
        row["Club"].text(winner.club > 0 ? Club::GetName(winner.club) : "-");
        row["Badge"].shown(winner.club > 0).picture(ImageController::Club(winner.club));
    }
}

} // namespace

void DrawSeasonWinners(ui::Element& panel) {
    drawWinners(panel, Game::GetCurrentUserClubAssociation());
}
