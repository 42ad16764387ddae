#include "screens/facilities/FacilityFacts.h"

#include "club/ClubZoneIncome.h"
#include "club/Facilities.h"
#include "club/FacilityManager.h"
#include "core/DateText.h"
#include "core/Money.h"
#include "core/Translation.h"
#include "development/Scouting.h"
#include "development/YouthManager.h"
#include "game/Game.h"
#include "world/Club.h"

#include <fmt/format.h>

using Translation::GetText;

namespace {

FacilityFact Share(const char* title, int part, int whole) {
    return {GetText(title), fmt::format("{}/{}", part, whole), part > whole};
}

double clubZoneBonus() {
    double sum = 0;
    for (const ClubZoneStream& stream : GetClubZoneStreams(Game::CurrentManagedClubId()))
        sum += stream.Bonus();
    return sum;
}

} // namespace

std::vector<FacilityFact> GetFacilityFacts(int facility) {
    const Game& game = *Game::instance;
    const int level = Facilities::GetFacilityLevel(facility);
    switch (facility) {
    case FacilityManager::Training:
        return {Share("search-Players", Club::GetNumPlayers(Game::CurrentManagedClubId()),
                      Facilities::GetTrainingCapacity(level))};
    case FacilityManager::ScoutingNetwork: {
        const int scouts = Scouting::GetNoOfScouts(level);
        return {Share("scouts-free", scouts - game.g_scouting->GetBusyScoutAmount(), scouts)};
    }
    case FacilityManager::YouthAcademy: {
        const YouthManager& academy = *game.g_youthManager;
        return {{GetText("intake-date"), Helpers::GetCurrentDateString(academy.NextYouthIntakeDate)},
                Share("youth-players", YouthAcademy::GetPlacesTaken(), YouthAcademy::GetCapacity(level))};
    }
    default:
        return {{GetText("club-zone-bonus"), Helpers::GetValueTextPrecise(clubZoneBonus())}};
    }
}
