#include "ui/ScreenName.h"

#include "core/Dictionary.h"
#include "core/ScreenIds.h"
#include "core/Translation.h"
#include "ui/Screen.h"

using namespace Constants;

namespace {
// Of screens that nobody has built yet; a built one brings its name.
const Dictionary<int, const char*> Keys = {
    {UNMANAGEABLE_CLUB_OVERVIEW_SCREEN, "overview"},
    {FACILITIES_OVERVIEW_SCREEN, "overview"},
    {WORLD_NEWS_SCREEN, "world-news"},
    {WORLD_SCREEN, "world"},
    {SEARCH_SCREEN, "search"},
    {TRANSFER_PLAYER_SEARCH_SCREEN, "search"},
    {SHOP_HOME_SCREEN, "shop"},
    {TRAINING_SCREEN, "facilities-name-training-ground"},
    {MANAGER_SCREEN, "manager"},
    {PLAYER_COMPARE_SCREEN, "compare"},
    {SCOUT_SCREEN, "facilities-name-scouting-network"},
    {PLAYER_PROFILE_SCREEN, "Squad-Player"},
    {UNMANAGED_PLAYER_PROFILE_SCREEN, "Squad-Player"},
    {MANAGER_TRAITS_SCREEN, "manager-traits"},
    {PLAYER_TRAITS_SCREEN, "player-traits"},
    {INBOX_SCREEN, "inbox"},
    {MATCHDAY_PREVIEW_SCREEN, "MatchPreview"},
    {MATCHDAY_LINEUPS_SCREEN, "Squad-LineUp"},
    {TROPHY_SCREEN, "trophies"},
    {UNMANAGED_TRANSFERS_SCREEN, "transfers"},
    {SHORT_LIST_SCREEN, "transfers"},
    {TRANSFER_SCREEN, "transfers"},
    {CLUB_TRANSFERS_SCREEN, "club-transfers"},
    {MEDICAL_SCREEN, "facilities-name-medical-centre"},
    {STADIUM_SCREEN, "facilities-name-stadium-capacity"},
    {UNMANAGED_STADIUM_SCREEN, "facilities-name-stadium-capacity"},
    {TROPHY_CABINET_SCREEN, "trophy-cabinet"},
    {JOB_OFFERS_SCREEN, "joboffers"},
    {TRANSFERS_WORLD_SCREEN, "world-transfers"},
    {CLUBZONE_REPORTS_SCREEN, "club-zone-reports"},
    {BOOSTS_SCREEN, "boosts"},
    {CREDITS_SCREEN, "upgrades-kx-credits"},
    {CASH_SCREEN, "cash"},
    {PLAYER_SHOP_SCREEN, "spotlight"},
    {BUNDLES_SCREEN, "bundles"},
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
    const ScreenKind* kind = FindScreenKind(screenID);
    if (kind && !kind->name.empty()) return GetText(kind->name);
    if (const auto* facility = Facilities.find(screenID)) {
        return GetText("facility-upgrades", {{"Facility", GetText(*facility)}});
    }
    const auto* key = Keys.find(screenID);
    return key ? GetText(*key) : "";
}
