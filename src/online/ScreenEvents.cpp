// How the analytics service knows the screens.
#include "core/ScreenIds.h"
#include "online/AnalyticsLogger.h"

using namespace Constants;

namespace {
struct Names {
    const char* screen;
    const char* visit; // an event of its own; most important screens have one
};
const Dictionary<int, Names> Screens = {
    {SPLASH_SCREEN, {"Main Menu Screen", ""}},
    {FINANCE_OVERVIEW_SCREEN, {"Finance Overview Screen", "visitFinancesOverview"}},
    {CLUB_PICKER_SCREEN, {"Club Picker Screen", ""}},
    {WORLD_NEWS_SCREEN, {"World News Screen", "visitWorldNews"}},
    {CLUB_OVERVIEW_SCREEN, {"Overview Screen", "visitOverview"}},
    {WORLD_SCREEN, {"World Screen", ""}},
    {SEARCH_SCREEN, {"Search Screen", ""}},
    {SHOP_HOME_SCREEN, {"Shop Home Screen", "visitshophome"}},
    {SQUAD_LIST_SCREEN, {"Squad Screen", "visitSquad"}},
    {SCHEDULE_SCREEN, {"Schedule Screen", "visitSchedule"}},
    {TACTICS_SCREEN, {"Tactics Screen", "visitTactics"}},
    {MANAGER_SCREEN, {"Manager Screen", "visitManager"}},
    {MATCHDAY_RESULTS_SCREEN, {"Match Results Screen", ""}},
    {COUNTRY_PICKER_SCREEN, {"Country Picker Screen", ""}},
    {INBOX_SCREEN, {"Inbox Screen", "visitInbox"}},
    {UNMANAGED_SQUAD_SCREEN, {"Unmanaged Squad Screen", ""}},
    {CLUB_LIST_SCREEEN, {"League Club List Screen", ""}},
    {MATCH_PREVIEW_SCREEEN, {"Match Preview Screen", ""}},
    {MATCH_REPORT_SCREEEN, {"Match Report Screen", ""}},
    {CUP_DRAW_SCREEN, {"Cup Draw Screen", ""}},
    {UNMANAGED_OVERVIEW_SCREEN, {"Unmanaged Club Overview Screen", ""}},
    {UNMANAGED_SCHEDULE_SCREEN, {"Unmanaged Club Schedule Screen", ""}},
    {UNMANAGED_TRANSFERS_SCREEN, {"Unmanaged Club Transfers Screen", ""}},
    {CLUB_TRANSFERS_SCREEN, {"Club Transfers Screen", "visitTransfersClubTransfers"}},
    {STADIUM_SCREEN, {"Stadium Screen", "visitStadium"}},
    {FACILITIES_OVERVIEW_SCREEN, {"Facilities Overview Screen", ""}},
    {TRANSFER_SCREEN, {"Transfers Screen", "visitTransfers"}},
    {UNMANAGED_STADIUM_SCREEN, {"Unmanaged Stadium Screen", ""}},
    {CLUB_SEARCH_SCREEN, {"Club Search Screen", ""}},
    {SQUAD_STATS_SCREEN, {"Squad Stats Screen", "visitSquadStats"}},
    {SQUAD_REPORTS_SCREEN, {"Squad Reports Screen", "visitSquadReport"}},
    {BOARD_SCREEN, {"Board Confidence Screen", "visitManagerBoard"}},
    {MANAGER_STATS_SCREEN, {"Manager Stats Screen", "visitManagerStats"}},
    {FINANCE_GRAPHS_SCREEN, {"Finance Graphs Screen", "visitFinancesGraphs"}},
    {TACTICS_INSTRUCTIONS_SCREEN, {"Tactics Instructions Screen", "visitTacticsTeamInstructions"}},
    {TACTICS_SQUAD_SCREEN, {"Tactics Next Fixture Screen", "visitTacticsNextFixture"}},
    {YOUTH_UPGRADES_SCREEN, {"Youth Academy Upgrade Screen", "visitYouthUpgrade"}},
    {YOUTH_PLAYERS_SCREEN, {"Youth Academy Players Screen", "visitYouthAction"}},
    {SCOUT_ASSIGNMENTS_SCREEN, {"Scout Assignments Screen", "visitScoutAction"}},
    {SCOUT_UPGRADES_SCREEN, {"Scout Upgrade Screen", "visitScoutUpgrade"}},
    {SCOUT_REPORTS_SCREEN, {"Scout Reports Screen", "visitScoutReport"}},
    {TRAINING_DRILLS_SCREEN, {"Training Drills Screen", "visitTrainingAction"}},
    {TRAINING_UPGRADES_SCREEN, {"Training Upgrade Screen", "visitTrainingUpgrade"}},
    {TRAINING_REPORTS_SCREEN, {"Training Reports Screen", "visitTrainingReport"}},
    {TRANSFERS_WORLD_SCREEN, {"World Transfers Screen", "visitTransfersWorldTransfers"}},
    {YOUTH_REPORTS_SCREEN, {"Youth Academy Reports Screen", "visitYouthReport"}},
    {CLUBZONE_UPGRADE_SCREEN, {"Club Zone Upgrade Screen", "visitClubZoneUpgrade"}},
    {CLUBZONE_ACTIONS_SCREEN, {"Club Zone Actions Screen", "visitClubZoneAction"}},
    {CLUBZONE_REPORTS_SCREEN, {"Club Zone Reports Screen", "visitClubZoneReport"}},
    {LEAGUE_SCHEDULE_SCREEN, {"League Schedule Screen", "visitLeagueSchedule"}},
    {LEAGUE_TABLE_SCREEN, {"League Table Screen", "visitLeague"}},
    {LEAGUE_STATS_SCREEN, {"League Stats Screen", "visitLeagueStats"}},
    {DOMESTICCUP_SCHEDULE_SCREEN, {"Cup Schedule Screen", "visitDomCupSchedule"}},
    {DOMESTICCUP_RESULTS_SCREEN, {"Cup Results Screen", "visitDomCupResults"}},
    {DOMESTICCUP_STATS_SCREEN, {"Cup Stats Screen", "visitDomCupStats"}},
    {CONTINENTALCUP_SCHEDULE_SCREEN, {"Conti Cup Schedule Screen", "visitContCupSchedule"}},
    {CONTINENTALCUP_TABLE_SCREEN, {"Conti Cup Table Screen", "visitContCupTable"}},
    {CONTINENTALCUP_STATS_SCREEN, {"Conti Cup Stats Screen", "visitContCupStats"}},
    {CONTINENTALCUP_HISTORY_SCREEN, {"Conti Cup History Screen", "visitContCupHistory"}},
    {DOMESTICCUP_HISTORY_SCREEN, {"Cup History Screen", "visitDomCupHistory"}},
    {LEAGUE_HISTORY_SCREEN, {"League History Screen", "visitLeagueHistory"}},
    {BOOSTS_SCREEN, {"Boosts Shop Screen", "visitshopboosts"}},
    {CREDITS_SCREEN, {"Credits Shop Screen", "visitshopcredits"}},
    {CASH_SCREEN, {"Cash Shop Screen", "visitshopcash"}},
    {TRANSFER_PLAYER_SEARCH_SCREEN, {"Player Search Screen", "visitTransfersSearch"}},
    {PLAYER_SHOP_SCREEN, {"Player Spotlight Shop Screen", "visitshopspotlight"}},
    {BUNDLES_SCREEN, {"Bundles Shop Screen", "visitshopbundles"}},
    {SCHEDULE_GRID_SCREEN, {"Schedule Calendar Screen", "visitScheduleCalendar"}},
    {END_OF_SEASON_SCREEN, {"End Of Season Screen", ""}},
};
} // namespace

void AnalyticsLogger::LogScreenChange(int screenID) {
    const Names* names = Screens.find(screenID);
    if (names && *names->visit) LogEvent(names->visit);
    LogEvent("screen_view", {{"screen_name", names ? names->screen : "Unknown Screen"}});
}
