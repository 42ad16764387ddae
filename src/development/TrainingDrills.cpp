#include "development/TrainingDrills.h"

#include "core/TrainingConfig.h"
#include "core/Translation.h"

#include <algorithm>

using namespace TrainingConfig;

namespace TrainingDrills {

namespace {

struct DrillKind {
    const char* key;
    Group group;
    std::vector<int> attributes; // keepers have their own names for some
    bool isForKeepers = false;
};

// By drill id
const std::vector<DrillKind> Kinds = {
    {"basic-attacking", Group::Attacking, {14, 15, 16, 17, 18, 19, 20, 21, 13, 1, 7}},
    {"set-pieces", Group::Attacking, {24, 23, 22}},
    {"technical-training", Group::Attacking, {19, 13}},
    {"shooting", Group::Attacking, {15, 17, 1}},
    {"passing", Group::Attacking, {18, 21, 20}},
    {"dribbling", Group::Attacking, {14, 16, 7, 4}},
    {"basic-defending", Group::Defending, {10, 11, 12, 0, 2}},
    {"basic-goalkeeping", Group::Defending, {10, 11, 12, 13, 14, 15, 16, 1, 2, 6, 4, 5}, true},
    {"positioning", Group::Defending, {12}},
    {"tackling", Group::Defending, {11, 0}},
    {"art-of-defending", Group::Defending, {10, 1, 2}},
    {"defending-characteristics", Group::Defending, {12, 6, 5}},
    {"advanced-goalkeeping", Group::Defending, {10, 13, 11, 14}, true},
    {"basic-physical", Group::Physical, {6, 4, 25, 5, 27}},
    {"laps-of-the-pitch", Group::Physical, {25}},
    {"bleep-test", Group::Physical, {27}},
    {"weights", Group::Physical, {5}},
    {"jumping", Group::Physical, {6}},
    {"shuttle-runs", Group::Physical, {4}},
    {"rest", Group::None, {}},
};

float ByIntensity(int intensity, float low, float middle, float high) {
    return intensity == High ? high : intensity == Medium ? middle : low;
}
bool IsKnown(int drill) {
    return drill >= 0 && drill < NumDrills;
}

} // namespace

Group GetGroup(int drill) {
    return Kinds.at(drill).group;
}
const std::vector<int>& GetAttributes(int drill) {
    return Kinds.at(drill).attributes;
}
bool IsGoalKeeperDrill(int drill) {
    return Kinds.at(drill).isForKeepers;
}

std::string getDrillNameUntranslated(int drill) {
    return IsKnown(drill) ? Kinds[drill].key : "";
}
std::string getDrillName(int drill) {
    return IsKnown(drill) ? Translation::GetText(Kinds[drill].key) : "";
}

float getDrillInjuryChance(int drill, int intensity) {
    if (!IsKnown(drill) || drill == REST) return 0;
    return ByIntensity(intensity, InjuryChanceLow, InjuryChangeMid, InjuryChangeHigh);
}

float getDrillFitnessMod(int drill, int intensity) {
    if (!IsKnown(drill)) return 0;
    if (drill == REST) return RestIncreaseAmount;
    return ByIntensity(intensity, FitnessDecreaseLow, FitnessDecreaseMid, FitnessDecreaseHigh);
}

float getAttributeIncrease(int intensity) {
    return ByIntensity(intensity, AttributeIncreaseLow, AttributeIncreaseMid, AttributeIncreaseHigh);
}

} // namespace TrainingDrills

void TrainingDrillManager::ClearWeek() {
    TrainingPeriods = {};
}

float TrainingDrillManager::getFitnessModPerDay(int day) const {
    float change = 0;
    for (const auto& period : TrainingPeriods)
        change += TrainingDrills::getDrillFitnessMod(period.at(day).Drill, period[day].Intensity);
    return change;
}
