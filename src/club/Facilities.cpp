#include "club/Facilities.h"

#include "career/Game.h"
#include "club/FacilityManager.h"
#include "core/FacilitiesConfig.h"

using namespace FacilitiesConfig;
using namespace FacilitiesConstants;

namespace {

// The levels of a facility that give a star.
enum class Levels { Every, Odd, Even };
struct Stars {
    FacilityManager::Facility facility;
    Levels levels;
};

const Dictionary<int, Stars> StarsOf = {
    {TRAINING_GOALKEEPING, {FacilityManager::Training, Levels::Odd}},
    {TRAINING_DEFENDING, {FacilityManager::Training, Levels::Even}},
    {TRAINING_ATTACKING, {FacilityManager::Training, Levels::Odd}},
    {TRAINING_TECHNICAL, {FacilityManager::Training, Levels::Even}},
    {TRAINING_TACTICAL, {FacilityManager::Training, Levels::Odd}},
    {TRAINING_PHYSICAL, {FacilityManager::Training, Levels::Even}},
    {TRAINING_INJURY_PRONE, {FacilityManager::Training, Levels::Even}},
    {YOUTH_BASE_RATING, {FacilityManager::YouthAcademy, Levels::Odd}},
    {YOUTH_POTENTIAL, {FacilityManager::YouthAcademy, Levels::Even}},
    {YOUTH_COMPATIBILITY, {FacilityManager::YouthAcademy, Levels::Even}},
    {YOUTH_ABILITY_REPORT, {FacilityManager::YouthAcademy, Levels::Odd}},
    {YOUTH_POTENTIAL_REPORT, {FacilityManager::YouthAcademy, Levels::Even}},
    {YOUTH_TRAINING, {FacilityManager::YouthAcademy, Levels::Odd}},
    {SCOUTING_OVERALL, {FacilityManager::ScoutingNetwork, Levels::Odd}},
    {SCOUTING_POTENTIAL, {FacilityManager::ScoutingNetwork, Levels::Even}},
    {SCOUTING_COMPATIBILITY, {FacilityManager::ScoutingNetwork, Levels::Odd}},
    {SCOUTING_COACH_REPORTS, {FacilityManager::ScoutingNetwork, Levels::Even}},
    {CLUB_TICKET_PRICE, {FacilityManager::ClubZone, Levels::Every}},
    {CLUB_TV_REVENUE, {FacilityManager::ClubZone, Levels::Every}},
    {CLUB_MERCHANDISE, {FacilityManager::ClubZone, Levels::Every}},
    {CLUB_HOSPITALITY, {FacilityManager::ClubZone, Levels::Every}},
    {CLUB_INJURY_PREVENTION, {FacilityManager::ClubZone, Levels::Every}},
    {CLUB_INJURY_RECOVERY, {FacilityManager::ClubZone, Levels::Every}},
};

} // namespace

int Facilities::GetFacilityLevel(int facility) {
    return Game::instance->FacilityManager->FacilityLevels.at(facility);
}

int Facilities::GetUpgradeLevel(Upgrade upgrade) {
    const Stars* stars = StarsOf.find(upgrade);
    if (!stars) return 0;
    const int level = GetFacilityLevel(stars->facility);
    switch (stars->levels) {
    case Levels::Odd:
        return (level + 1) / 2;
    case Levels::Even:
        return level / 2;
    case Levels::Every:
        break;
    }
    return level;
}

float Facilities::GetClubzoneRevenueIncrease(Upgrade upgrade) {
    return CLUB_REVENUE_INCREASE * static_cast<float>(GetUpgradeLevel(upgrade));
}

float Facilities::GetNextLevelClubzoneRevenueIncrease(Upgrade upgrade) {
    return CLUB_REVENUE_INCREASE * static_cast<float>(GetUpgradeLevel(upgrade) + 1);
}

float Facilities::GetClubzoneInjuryPrevention() {
    return CLUB_INJURY_PREVENTION_EFFECT * static_cast<float>(GetUpgradeLevel(CLUB_INJURY_PREVENTION));
}

float Facilities::GetClubzoneInjuryRecovery() {
    return CLUB_INJURY_RECOVERY_EFFECT * static_cast<float>(GetUpgradeLevel(CLUB_INJURY_RECOVERY));
}

// Nothing can be built yet.
void Facilities::ProcessUpgrades() {}

void Facilities::ResetFacilities() {
    *Game::instance->FacilityManager = {};
}
