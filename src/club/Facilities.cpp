#include "club/Facilities.h"

#include "club/FacilityManager.h"
#include "club/FacilityTrees.h"
#include "core/FacilitiesConfig.h"
#include "core/Translation.h"
#include "game/Game.h"
#include "profile/UserManagerProfileController.h"

#include <algorithm>
#include <array>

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

// Text keys
const Dictionary<int, const char*> Names = {
    {TRAINING_DRILLS, "training-drills"},
    {TRAINING_CAPACITY, "training-capacity"},
    {TRAINING_GOALKEEPING, "training-type-goalkeeping"},
    {TRAINING_DEFENDING, "defending"},
    {TRAINING_ATTACKING, "attacking"},
    {TRAINING_TECHNICAL, "technical"},
    {TRAINING_TACTICAL, "tactical"},
    {TRAINING_PHYSICAL, "attr-type-physical"},
    {TRAINING_INJURY_PRONE, "injury-proness"},
    {YOUTH_INTAKE_SIZE, "youth-intake-size"},
    {YOUTH_INTAKE_FREQ, "youth-intake-freq"},
    {YOUTH_BASE_RATING, "youth-rating"},
    {YOUTH_POTENTIAL, "youth-potential"},
    {YOUTH_PER_INTAKE, "youth-per-intake"},
    {YOUTH_CAPACITY, "facilities-capacity"},
    {YOUTH_COMPATIBILITY, "compatibility"},
    {YOUTH_ABILITY_REPORT, "rating-accuracy"},
    {YOUTH_POTENTIAL_REPORT, "potential-accuracy"},
    {YOUTH_TRAINING, "youth-training"},
    {SCOUTING_NO_OF_SCOUTS, "number-of-scouts"},
    {SCOUTING_REPORT_RETURN_TIME, "report-return-time"},
    {SCOUTING_NATIONS, "nations-selectable"},
    {SCOUTING_POSITION, "positions-selectable"},
    {SCOUTING_RESULTS, "results-returned"},
    {SCOUTING_OVERALL, "base-rating"},
    {SCOUTING_POTENTIAL, "potential-accuracy"},
    {SCOUTING_COMPATIBILITY, "compatibility-accuracy"},
    {SCOUTING_COACH_REPORTS, "coach-report-title"},
    {CLUB_TICKET_PRICE, "ticket-price"},
    {CLUB_TV_REVENUE, "tv-revenue"},
    {CLUB_MERCHANDISE, "merchandise"},
    {CLUB_HOSPITALITY, "hospitality"},
    {CLUB_INJURY_PREVENTION, "injury-prevention"},
    {CLUB_INJURY_RECOVERY, "injury-recovery"},
};

int FacilityOf(Upgrade upgrade) {
    for (const auto& [facility, upgrades] : UpgradeGroups) {
        if (std::ranges::count(upgrades, upgrade)) return facility;
    }
    return -1;
}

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

int Facilities::GetUpgradeIncrease(Upgrade upgrade, int level) {
    if (upgrade == YOUTH_INTAKE_FREQ) return -2 * level; // weeks
    const FacilityTree* tree = CONST_FACILITY_TECH_TREES.find(FacilityOf(upgrade));
    if (!tree || StarsOf.contains(upgrade)) return 0;
    for (int reached = std::min(level, static_cast<int>(tree->Levels.size())); reached > 0; --reached) {
        const float* amount = tree->Levels[reached - 1].Benefits.find(upgrade);
        if (amount) return static_cast<int>(*amount);
    }
    return upgrade == TRAINING_DRILLS ? TRAINING_DRILLS_BASE_AMOUNT : 0; // its levels name the whole number
}

bool Facilities::ShouldUpgradeShowStarRating(Upgrade upgrade) {
    return StarsOf.contains(upgrade);
}

std::string Facilities::GetFacilityName(int facility) {
    static const Dictionary<int, const char*> names = {
        {FacilityManager::ClubZone, "club-zone"},
        {FacilityManager::YouthAcademy, "youth-academy"},
        {FacilityManager::Training, "training"},
        {FacilityManager::ScoutingNetwork, "facilities-name-scouting-network"}};
    const char* const* name = names.find(facility);
    return Translation::GetText(name ? *name : "unknown");
}

std::string Facilities::GetUpgradeName(Upgrade upgrade) {
    const char* const* name = Names.find(upgrade); // a designer's levels may hold any number
    return name ? Translation::GetText(*name) : "UNKNOWN";
}

int Facilities::GetTrainingCapacity(int level) {
    const int places = TRAINING_CAPACITY_BASE_AMOUNT + GetUpgradeIncrease(TRAINING_CAPACITY, level);
    return static_cast<int>(
        UserManagerProfileController::ApplyTrait(ManagerTraitArea::TrainingPlayerCap, places));
}

float Facilities::GetDrillIncrease(Upgrade upgrade) {
    return TRAINING_DRILL_EFFECT * static_cast<float>(1 + GetUpgradeLevel(upgrade));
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

float Facilities::GetInjuryPrevention() {
    const auto stars = static_cast<float>(GetUpgradeLevel(TRAINING_INJURY_PRONE));
    return GetClubzoneInjuryPrevention() + CLUB_INJURY_PREVENTION_EFFECT * stars;
}

int Facilities::GetHealingTime(int level, int days) {
    constexpr std::array parts = {1, 10, 6, 4}; // the first levels take off one of so many, twice
    constexpr int top = 3, stepsBeyond = 40;    // and each further level one of so many
    if (level < 1) return days;
    const int part = parts[static_cast<std::size_t>(std::min(level, top))];
    for (int round = 0; round < 2; ++round) days -= days / part;
    return std::max(1, days * (stepsBeyond - std::max(0, level - top)) / stepsBeyond);
}

float Facilities::GetClubzoneInjuryRecovery() {
    return CLUB_INJURY_RECOVERY_EFFECT * static_cast<float>(GetUpgradeLevel(CLUB_INJURY_RECOVERY));
}
