#include "club/FacilityTrees.h"

#include "club/FacilityManager.h"
#include "core/FacilitiesConstants.h"
#include "platform/Files.h"
#include "platform/Log.h"

#include <nlohmann/json.hpp>

#include <array>

using namespace FacilitiesConstants;

namespace {

constexpr int NumLevels = 10;

// One more star, or the whole amount where an upgrade is counted.
struct Improvement {
    Upgrade upgrade;
    float amount;
    constexpr Improvement(Upgrade upgrade, float amount = 1) : upgrade(upgrade), amount(amount) {}
};
using LevelImprovements = std::array<std::vector<Improvement>, NumLevels>;

FacilityTree Tree(const LevelImprovements& improvements) {
    FacilityTree tree;
    for (int i = 0; i < NumLevels; ++i) {
        FacilityLevel& level = tree.Levels.emplace_back(FacilityLevel{i + 1, {}});
        for (const auto& [upgrade, amount] : improvements[i]) level.Benefits[upgrade] = amount;
    }
    return tree;
}

LevelImprovements ClubZoneLevels() {
    LevelImprovements levels;
    levels.fill({CLUB_TICKET_PRICE, CLUB_HOSPITALITY, CLUB_MERCHANDISE, CLUB_TV_REVENUE,
                 CLUB_INJURY_PREVENTION, CLUB_INJURY_RECOVERY});
    return levels;
}

// clang-format off
const LevelImprovements YouthAcademyLevels = {{
    {{YOUTH_PER_INTAKE, 1}, {YOUTH_INTAKE_FREQ, 2}, {YOUTH_CAPACITY, 2}, YOUTH_BASE_RATING,
     YOUTH_ABILITY_REPORT, YOUTH_TRAINING},
    {{YOUTH_INTAKE_SIZE, 1}, {YOUTH_INTAKE_FREQ, 2}, YOUTH_POTENTIAL, YOUTH_POTENTIAL_REPORT,
     YOUTH_COMPATIBILITY},
    {{YOUTH_PER_INTAKE, 2}, {YOUTH_INTAKE_FREQ, 2}, {YOUTH_CAPACITY, 4}, YOUTH_BASE_RATING,
     YOUTH_ABILITY_REPORT, YOUTH_TRAINING},
    {{YOUTH_INTAKE_SIZE, 2}, {YOUTH_INTAKE_FREQ, 2}, YOUTH_POTENTIAL, YOUTH_POTENTIAL_REPORT,
     YOUTH_COMPATIBILITY},
    {{YOUTH_PER_INTAKE, 3}, {YOUTH_INTAKE_FREQ, 2}, {YOUTH_CAPACITY, 6}, YOUTH_BASE_RATING,
     YOUTH_ABILITY_REPORT, YOUTH_TRAINING},
    {{YOUTH_INTAKE_SIZE, 3}, {YOUTH_INTAKE_FREQ, 2}, YOUTH_POTENTIAL, YOUTH_POTENTIAL_REPORT,
     YOUTH_COMPATIBILITY},
    {{YOUTH_PER_INTAKE, 4}, {YOUTH_INTAKE_FREQ, 2}, {YOUTH_CAPACITY, 8}, YOUTH_BASE_RATING,
     YOUTH_ABILITY_REPORT, YOUTH_TRAINING},
    {{YOUTH_INTAKE_SIZE, 4}, {YOUTH_INTAKE_FREQ, 2}, YOUTH_POTENTIAL, YOUTH_POTENTIAL_REPORT,
     YOUTH_COMPATIBILITY},
    {{YOUTH_CAPACITY, 10}, {YOUTH_INTAKE_FREQ, 2}, YOUTH_BASE_RATING, YOUTH_ABILITY_REPORT, YOUTH_TRAINING},
    {{YOUTH_PER_INTAKE, 5}, {YOUTH_INTAKE_FREQ, 2}, {YOUTH_INTAKE_SIZE, 5}, YOUTH_POTENTIAL,
     YOUTH_POTENTIAL_REPORT, YOUTH_COMPATIBILITY},
}};

const LevelImprovements TrainingLevels = {{
    {{TRAINING_CAPACITY, 2}, TRAINING_GOALKEEPING, TRAINING_ATTACKING, TRAINING_TACTICAL},
    {{TRAINING_CAPACITY, 4}, {TRAINING_DRILLS, 3}, TRAINING_DEFENDING, TRAINING_TECHNICAL,
     TRAINING_PHYSICAL, TRAINING_INJURY_PRONE},
    {{TRAINING_CAPACITY, 6}, TRAINING_GOALKEEPING, TRAINING_ATTACKING, TRAINING_TACTICAL},
    {{TRAINING_CAPACITY, 8}, {TRAINING_DRILLS, 4}, TRAINING_DEFENDING, TRAINING_TECHNICAL,
     TRAINING_PHYSICAL, TRAINING_INJURY_PRONE},
    {{TRAINING_CAPACITY, 10}, TRAINING_GOALKEEPING, TRAINING_ATTACKING, TRAINING_TACTICAL},
    {{TRAINING_CAPACITY, 12}, {TRAINING_DRILLS, 5}, TRAINING_DEFENDING, TRAINING_TECHNICAL,
     TRAINING_PHYSICAL, TRAINING_INJURY_PRONE},
    {{TRAINING_CAPACITY, 14}, TRAINING_GOALKEEPING, TRAINING_ATTACKING, TRAINING_TACTICAL},
    {{TRAINING_CAPACITY, 16}, {TRAINING_DRILLS, 6}, TRAINING_DEFENDING, TRAINING_TECHNICAL,
     TRAINING_PHYSICAL, TRAINING_INJURY_PRONE},
    {{TRAINING_CAPACITY, 18}, TRAINING_GOALKEEPING, TRAINING_ATTACKING, TRAINING_TACTICAL},
    {{TRAINING_DRILLS, 7}, {TRAINING_CAPACITY, 20}, TRAINING_DEFENDING, TRAINING_TECHNICAL,
     TRAINING_PHYSICAL, TRAINING_INJURY_PRONE},
}};

const LevelImprovements ScoutingLevels = {{
    {{SCOUTING_REPORT_RETURN_TIME, 1}, {SCOUTING_NO_OF_SCOUTS, 1}, SCOUTING_COMPATIBILITY},
    {{SCOUTING_REPORT_RETURN_TIME, 2}, {SCOUTING_NATIONS, 1}, {SCOUTING_RESULTS, 1}, SCOUTING_POTENTIAL},
    {{SCOUTING_REPORT_RETURN_TIME, 3}, {SCOUTING_POSITION, 1}, SCOUTING_COMPATIBILITY},
    {{SCOUTING_REPORT_RETURN_TIME, 4}, {SCOUTING_NO_OF_SCOUTS, 2}, {SCOUTING_NATIONS, 2},
     SCOUTING_POTENTIAL, {SCOUTING_RESULTS, 2}},
    {{SCOUTING_REPORT_RETURN_TIME, 5}, {SCOUTING_POSITION, 2}, SCOUTING_COMPATIBILITY},
    {{SCOUTING_REPORT_RETURN_TIME, 6}, {SCOUTING_NO_OF_SCOUTS, 3}, {SCOUTING_NATIONS, 3},
     SCOUTING_POTENTIAL, {SCOUTING_RESULTS, 3}},
    {{SCOUTING_REPORT_RETURN_TIME, 7}, {SCOUTING_POSITION, 3}, SCOUTING_COMPATIBILITY},
    {{SCOUTING_REPORT_RETURN_TIME, 8}, {SCOUTING_NO_OF_SCOUTS, 4}, {SCOUTING_NATIONS, 4},
     SCOUTING_POTENTIAL, {SCOUTING_RESULTS, 4}},
    {{SCOUTING_REPORT_RETURN_TIME, 9}, {SCOUTING_POSITION, 4}, SCOUTING_COMPATIBILITY},
    {{SCOUTING_REPORT_RETURN_TIME, 10}, {SCOUTING_NO_OF_SCOUTS, 5}, SCOUTING_POTENTIAL,
     {SCOUTING_RESULTS, 5}},
}};
// clang-format on

FacilityLevel ReadLevel(const nlohmann::ordered_json& json) {
    FacilityLevel level{json.at("Level"), {}};
    for (const auto& [upgrade, amount] : json.at("Benefits").items())
        level.Benefits[std::stoi(upgrade)] = amount.get<float>();
    return level;
}

} // namespace

const Dictionary<int, std::vector<int>> FacilitiesConstants::UpgradeGroups = {
    {FacilityManager::Training,
     {TRAINING_DRILLS, TRAINING_CAPACITY, TRAINING_GOALKEEPING, TRAINING_DEFENDING, TRAINING_ATTACKING,
      TRAINING_TECHNICAL, TRAINING_TACTICAL, TRAINING_PHYSICAL, TRAINING_INJURY_PRONE}},
    {FacilityManager::ClubZone,
     {CLUB_TICKET_PRICE, CLUB_TV_REVENUE, CLUB_MERCHANDISE, CLUB_HOSPITALITY, CLUB_INJURY_PREVENTION,
      CLUB_INJURY_RECOVERY}},
    {FacilityManager::ScoutingNetwork,
     {SCOUTING_NO_OF_SCOUTS, SCOUTING_REPORT_RETURN_TIME, SCOUTING_RESULTS, SCOUTING_NATIONS,
      SCOUTING_POSITION, SCOUTING_COMPATIBILITY, SCOUTING_POTENTIAL}},
    {FacilityManager::YouthAcademy,
     {YOUTH_INTAKE_SIZE, YOUTH_INTAKE_FREQ, YOUTH_PER_INTAKE, YOUTH_CAPACITY, YOUTH_BASE_RATING,
      YOUTH_POTENTIAL, YOUTH_COMPATIBILITY, YOUTH_ABILITY_REPORT, YOUTH_POTENTIAL_REPORT, YOUTH_TRAINING}}};

Dictionary<int, FacilityTree> FacilitiesConstants::CONST_FACILITY_TECH_TREES = {
    {FacilityManager::YouthAcademy, Tree(YouthAcademyLevels)},
    {FacilityManager::Training, Tree(TrainingLevels)},
    {FacilityManager::ClubZone, Tree(ClubZoneLevels())},
    {FacilityManager::ScoutingNetwork, Tree(ScoutingLevels)}};

bool Balance::OverrideLevels(FacilityManager::Facility facility, std::string_view json) {
    try {
        const auto document = nlohmann::ordered_json::parse(json);
        std::vector<FacilityLevel> levels;
        for (const auto& level : document.at("Levels")) levels.push_back(ReadLevel(level));
        CONST_FACILITY_TECH_TREES.at(facility).Levels = std::move(levels);
        return true;
    } catch (const std::exception& error) {
        Debug::LogException("The levels of a facility can't be read", error);
        return false;
    }
}

static const Dictionary<int, std::string> FilesOfLevels = {
    {FacilityManager::ScoutingNetwork, "DataConfig/FacilitiesScoutConfig.json"},
    {FacilityManager::YouthAcademy, "DataConfig/FacilitiesYouthConfig.json"},
    {FacilityManager::Training, "DataConfig/FacilitiesTrainingConfig.json"},
    {FacilityManager::ClubZone, "DataConfig/FacilitiesStadiumConfig.json"}};

void Balance::ReadFacilityLevels() {
    for (const auto& [facility, file] : FilesOfLevels) {
        if (Files::FindResource(file))
            OverrideLevels(static_cast<FacilityManager::Facility>(facility), Files::ReadResource(file));
    }
}

std::string Balance::WriteLevels(FacilityManager::Facility facility) {
    nlohmann::ordered_json levels = nlohmann::ordered_json::array();
    for (const FacilityLevel& level : CONST_FACILITY_TECH_TREES.at(facility).Levels) {
        nlohmann::ordered_json benefits;
        for (const auto& [upgrade, amount] : level.Benefits) benefits[std::to_string(upgrade)] = amount;
        levels.push_back({{"Level", level.Level}, {"Benefits", benefits}});
    }
    const auto file = Files::DataFolder() / "resources" / FilesOfLevels.at(facility);
    std::filesystem::create_directories(file.parent_path());
    Files::Write(file, nlohmann::ordered_json{{"Levels", levels}}.dump(1) + "\n");
    return file.string();
}
