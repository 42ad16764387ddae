// Every screen by its number, each of its own, and the groups whose screens are pages of one another.
#pragma once

#include <optional>
#include <vector>

namespace Constants {

constexpr int SPLASH_SCREEN = 0;
constexpr int FINANCE_OVERVIEW_SCREEN = 1;
constexpr int CLUB_PICKER_SCREEN = 2;
constexpr int WORLD_NEWS_SCREEN = 3;
constexpr int CLUB_OVERVIEW_SCREEN = 4;
constexpr int WORLD_SCREEN = 5;
constexpr int SEARCH_SCREEN = 6;
constexpr int SHOP_HOME_SCREEN = 8;
constexpr int SQUAD_LIST_SCREEN = 9;
constexpr int SCHEDULE_SCREEN = 11;
constexpr int TACTICS_SCREEN = 14;
constexpr int MANAGER_SCREEN = 15;
constexpr int PLAYER_COMPARE_SCREEN = 16;
constexpr int MATCHDAY_RESULTS_SCREEN = 19;
constexpr int COUNTRY_PICKER_SCREEN = 22;
constexpr int INBOX_SCREEN = 26;
constexpr int UNMANAGED_SQUAD_SCREEN = 27;
constexpr int CLUB_LIST_SCREEEN = 33;
constexpr int MATCH_PREVIEW_SCREEEN = 34;
constexpr int MATCH_REPORT_SCREEEN = 35;
constexpr int CUP_DRAW_SCREEN = 36;
constexpr int UNMANAGED_OVERVIEW_SCREEN = 37;
constexpr int UNMANAGED_SCHEDULE_SCREEN = 38;
constexpr int UNMANAGED_TRANSFERS_SCREEN = 39;
constexpr int CLUB_TRANSFERS_SCREEN = 40;
constexpr int STADIUM_SCREEN = 43;
constexpr int FACILITIES_OVERVIEW_SCREEN = 45;
constexpr int TRANSFER_SCREEN = 47;
constexpr int UNMANAGED_STADIUM_SCREEN = 49;
constexpr int CLUB_SEARCH_SCREEN = 50;
constexpr int SQUAD_STATS_SCREEN = 51;
constexpr int SQUAD_REPORTS_SCREEN = 52;
constexpr int BOARD_SCREEN = 53;
constexpr int MANAGER_STATS_SCREEN = 54;
constexpr int FINANCE_GRAPHS_SCREEN = 58;
constexpr int TACTICS_INSTRUCTIONS_SCREEN = 60;
constexpr int TACTICS_SQUAD_SCREEN = 61;
constexpr int YOUTH_UPGRADES_SCREEN = 62;
constexpr int YOUTH_PLAYERS_SCREEN = 63;
constexpr int SCOUT_ASSIGNMENTS_SCREEN = 64;
constexpr int SCOUT_UPGRADES_SCREEN = 65;
constexpr int SCOUT_REPORTS_SCREEN = 66;
constexpr int TRAINING_DRILLS_SCREEN = 67;
constexpr int TRAINING_UPGRADES_SCREEN = 68;
constexpr int TRAINING_REPORTS_SCREEN = 69;
constexpr int TRANSFERS_WORLD_SCREEN = 71;
constexpr int YOUTH_REPORTS_SCREEN = 72;
constexpr int CLUBZONE_UPGRADE_SCREEN = 73;
constexpr int CLUBZONE_ACTIONS_SCREEN = 74;
constexpr int CLUBZONE_REPORTS_SCREEN = 75;
constexpr int LEAGUE_SCHEDULE_SCREEN = 76;
constexpr int LEAGUE_TABLE_SCREEN = 77;
constexpr int LEAGUE_STATS_SCREEN = 78;
constexpr int DOMESTICCUP_SCHEDULE_SCREEN = 79;
constexpr int DOMESTICCUP_RESULTS_SCREEN = 80;
constexpr int DOMESTICCUP_STATS_SCREEN = 81;
constexpr int CONTINENTALCUP_SCHEDULE_SCREEN = 82;
constexpr int CONTINENTALCUP_TABLE_SCREEN = 83;
constexpr int CONTINENTALCUP_STATS_SCREEN = 84;
constexpr int CONTINENTALCUP_HISTORY_SCREEN = 85;
constexpr int DOMESTICCUP_HISTORY_SCREEN = 86;
constexpr int LEAGUE_HISTORY_SCREEN = 87;
constexpr int BOOSTS_SCREEN = 89;
constexpr int CREDITS_SCREEN = 90;
constexpr int CASH_SCREEN = 91;
constexpr int TRANSFER_PLAYER_SEARCH_SCREEN = 92;
constexpr int PLAYER_SHOP_SCREEN = 93;
constexpr int BUNDLES_SCREEN = 94;
constexpr int SCHEDULE_GRID_SCREEN = 95;
constexpr int END_OF_SEASON_SCREEN = 97;
constexpr int CHALLENGE_PICKER_SCREEN = 100;
constexpr int CHALLENGE_CATEGORY_SCREEN = 111;
constexpr int CHALLENGE_SCREEN = 153;
constexpr int CHALLENGE_END_SCREEN = 155;

enum class eScreenGroup {
    HOME_SCREEN,
    SQUAD_SCREEN,
    MANAGER_SCREEN,
    FINANCE_SCREEN,
    TACTICS_SCREEN,
    YOUTH_ACADEMY_SCREEN,
    SCOUTING_SCREEN,
    TRAINING_SCREEN,
    TRANSFERS_SCREEN,
    CLUBZONE_SCREEN,
    LEAGUE_SCREEN,
    DOMESTICCUP_SCREEN,
    CONTINENTALCUP_SCREEN,
    SHOP_SCREEN,
    SCHEDULES_SCREEN,
    SEARCHES_SCREEN,
    MANAGER_CHALLENGE_SCREEN,
};

const std::vector<int>& GetScreenGroupMembers(eScreenGroup group); // in the order of the pages
std::optional<eScreenGroup> GroupOfScreen(int screenID);
} // namespace Constants
