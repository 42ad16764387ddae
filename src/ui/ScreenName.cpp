#include "ui/ScreenName.h"

#include "core/Dictionary.h"
#include "core/ScreenIds.h"
#include "core/Translation.h"

using namespace Constants;

namespace {
const Dictionary<int, const char*> Keys = {
    {FINANCE_OVERVIEW_SCREEN, "overview"},
    {CLUB_OVERVIEW_SCREEN, "overview"},
    {UNMANAGEABLE_CLUB_OVERVIEW_SCREEN, "overview"},
    {UNMANAGED_OVERVIEW_SCREEN, "overview"},
    {FACILITIES_OVERVIEW_SCREEN, "overview"},
    {WORLD_NEWS_SCREEN, "world-news"},
    {WORLD_SCREEN, "world"},
    {SEARCH_SCREEN, "search"},
    {TRANSFER_PLAYER_SEARCH_SCREEN, "search"},
    {SHOP_HOME_SCREEN, "shop"},
    {SQUAD_LIST_SCREEN, "squad"},
    {UNMANAGED_SQUAD_SCREEN, "squad"},
    {SCHEDULE_SCREEN, "schedule"},
    {UNMANAGED_SCHEDULE_SCREEN, "schedule"},
    {LEAGUE_SCHEDULE_SCREEN, "schedule"},
    {DOMESTICCUP_SCHEDULE_SCREEN, "schedule"},
    {CONTINENTALCUP_SCHEDULE_SCREEN, "schedule"},
    {TRAINING_SCREEN, "facilities-name-training-ground"},
    {TACTICS_SCREEN, "tactics"},
    {MANAGER_SCREEN, "manager"},
    {PLAYER_COMPARE_SCREEN, "compare"},
    {SCOUT_SCREEN, "facilities-name-scouting-network"},
    {PLAYER_PROFILE_SCREEN, "Squad-Player"},
    {UNMANAGED_PLAYER_PROFILE_SCREEN, "Squad-Player"},
    {MANAGER_TRAITS_SCREEN, "manager-traits"},
    {PLAYER_TRAITS_SCREEN, "player-traits"},
    {INBOX_SCREEN, "inbox"},
    {MATCHDAY_PREVIEW_SCREEN, "MatchPreview"},
    {MATCH_PREVIEW_SCREEEN, "MatchPreview"},
    {MATCHDAY_LINEUPS_SCREEN, "Squad-LineUp"},
    {TROPHY_SCREEN, "trophies"},
    {CLUB_LIST_SCREEEN, "club-list"},
    {MATCH_REPORT_SCREEEN, "MatchReport"},
    {CUP_DRAW_SCREEN, "cup-draw"},
    {UNMANAGED_TRANSFERS_SCREEN, "transfers"},
    {SHORT_LIST_SCREEN, "transfers"},
    {TRANSFER_SCREEN, "transfers"},
    {CLUB_TRANSFERS_SCREEN, "club-transfers"},
    {MEDICAL_SCREEN, "facilities-name-medical-centre"},
    {STADIUM_SCREEN, "facilities-name-stadium-capacity"},
    {UNMANAGED_STADIUM_SCREEN, "facilities-name-stadium-capacity"},
    {SQUAD_STATS_SCREEN, "stats"},
    {MANAGER_STATS_SCREEN, "stats"},
    {LEAGUE_STATS_SCREEN, "stats"},
    {DOMESTICCUP_STATS_SCREEN, "stats"},
    {CONTINENTALCUP_STATS_SCREEN, "stats"},
    {END_OF_SEASON_SCREEN, "stats"},
    {SQUAD_REPORTS_SCREEN, "reports"},
    {BOARD_SCREEN, "board"},
    {TROPHY_CABINET_SCREEN, "trophy-cabinet"},
    {JOB_OFFERS_SCREEN, "joboffers"},
    {FINANCE_GRAPHS_SCREEN, "graphs"},
    {TACTICS_INSTRUCTIONS_SCREEN, "team-instructions"},
    {TACTICS_SQUAD_SCREEN, "next-fixture"},
    {YOUTH_PLAYERS_SCREEN, "youth-players"},
    {SCOUT_ASSIGNMENTS_SCREEN, "scout-assignments"},
    {SCOUT_REPORTS_SCREEN, "scout-reports"},
    {TRAINING_DRILLS_SCREEN, "training-drills"},
    {TRAINING_REPORTS_SCREEN, "training-report"},
    {TRANSFERS_WORLD_SCREEN, "world-transfers"},
    {YOUTH_REPORTS_SCREEN, "youth-reports"},
    {CLUBZONE_REPORTS_SCREEN, "club-zone-reports"},
    {LEAGUE_TABLE_SCREEN, "table"},
    {CONTINENTALCUP_TABLE_SCREEN, "table"},
    {DOMESTICCUP_RESULTS_SCREEN, "results"},
    {CONTINENTALCUP_HISTORY_SCREEN, "history"},
    {DOMESTICCUP_HISTORY_SCREEN, "history"},
    {LEAGUE_HISTORY_SCREEN, "history"},
    {BOOSTS_SCREEN, "boosts"},
    {CREDITS_SCREEN, "upgrades-kx-credits"},
    {CASH_SCREEN, "cash"},
    {PLAYER_SHOP_SCREEN, "spotlight"},
    {BUNDLES_SCREEN, "bundles"},
    {SCHEDULE_GRID_SCREEN, "calendar"},
    {CHALLENGE_SCREEN, "challenge-tab"},
};

// Where a facility grows: "Training: upgrades"
const Dictionary<int, const char*> Facilities = {
    {YOUTH_UPGRADES_SCREEN, "youth-academy"}, {SCOUT_UPGRADES_SCREEN, "staff-type-scout"},
    {TRAINING_UPGRADES_SCREEN, "training"},   {CLUBZONE_UPGRADE_SCREEN, "training"},
    {CLUBZONE_ACTIONS_SCREEN, "training"},
};
} // namespace

std::string ScreenName(int screenID) {
    using Translation::GetText;
    if (screenID == CLUB_SEARCH_SCREEN) return GetText("club") + " " + GetText("search");
    if (screenID == MATCHDAY_RESULTS_SCREEN) return GetText("fixtures") + "/" + GetText("results");
    if (const auto* facility = Facilities.find(screenID)) {
        return GetText("facility-upgrades", {{"Facility", GetText(*facility)}});
    }
    const auto* key = Keys.find(screenID);
    return key ? GetText(*key) : "";
}
