// The best eleven of a league in the season that has ended.
#include "competitions/Season.h"
#include "competitions/SeasonLog.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/CompetitionConstants.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "persistence/SQLiteService.h"
#include "screens/season/EndOfSeason.h"
#include "ui/parts/BestTeam.h"
#include "ui/parts/Filters.h"
#include "world/Association.h"
#include "world/Club.h"

static void DrawTeam(ui::Element& panel, CompetitionChoice wanted) {
    const int country = Helpers::SetFilter(panel["Country"], Helpers::GetCountryOptions(), wanted.country,
                                           [&panel, wanted](int chosen) {
                                               DrawTeam(panel, {chosen, wanted.competition});
                                           });
    const int league = Helpers::SetFilter(panel["Competition"], Helpers::GetLeagueOptions(country),
                                          wanted.competition, [&panel, country](int chosen) {
                                              DrawTeam(panel, {country, chosen});
                                          });
    const auto team =
        SQLiteService::GetBestTeam(ReviewedSeason(), 0, Constants::CONST_COMPETITION_TYPE_LEAGUE, league);
    panel["Team"].shown(team.has_value());
    panel["Nothing"].text(Translation::GetText("no-data-available-for-this-league")).shown(!team);
    if (team) Helpers::SetBestTeam(panel["Team"], *team);
}

// Since then the user's club may have gone up or down.
static int LeagueOfThatSeason(int country, short club) {
    const SeasonLog* log = Season::FindSeasonLog(country, ReviewedSeason());
    const int division = log ? log->GetDivision(club) : 0;
    return division > 0 ? Association::GetAllLeagues(country).at(division - 1)->LeagueDataID
                        : Club::GetLeagueDataId(club);
}

void DrawTeamOfTheSeason(ui::Element& panel) {
    const int country = Game::GetCurrentUserClubAssociation();
    DrawTeam(panel, {country, LeagueOfThatSeason(country, Game::GetCurrentUserClubID())});
}
