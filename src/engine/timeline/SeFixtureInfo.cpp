#include "engine/timeline/SeFixtureInfo.h"

#include "engine/NotBuilt.h"

const std::array<PlayerSkill, 33> ATTRIBUTE_NAMES = {{
    {"Aerial Ability", &SePlayerInfo::aerialAbility},
    {"Pace", &SePlayerInfo::pace},
    {"Strength", &SePlayerInfo::strength},
    {"Aggression", &SePlayerInfo::aggression},
    {"Composure", &SePlayerInfo::composure},
    {"Concentration", &SePlayerInfo::concentration},
    {"Creativity", &SePlayerInfo::creativity},
    {"Leadership", &SePlayerInfo::leadership},
    {"Movement", &SePlayerInfo::movement},
    {"Positioning", &SePlayerInfo::positioning},
    {"Command Of Area", &SePlayerInfo::commandOfArea},
    {"Distribution", &SePlayerInfo::distribution},
    {"Handling", &SePlayerInfo::handling},
    {"One On Ones", &SePlayerInfo::oneOnOnes},
    {"Shot Stopping", &SePlayerInfo::shotStopping},
    {"Flair", &SePlayerInfo::flair},
    {"Marking", &SePlayerInfo::marking},
    {"Tackling", &SePlayerInfo::tackling},
    {"Finishing", &SePlayerInfo::finishing},
    {"Dribbling", &SePlayerInfo::dribbling},
    {"Long Shots", &SePlayerInfo::longshots},
    {"Crossing", &SePlayerInfo::crossing},
    {"Control", &SePlayerInfo::control},
    {"Long Passing", &SePlayerInfo::longPassing},
    {"Passing", &SePlayerInfo::passing},
    {"Corners", &SePlayerInfo::corners},
    {"Free Kicks", &SePlayerInfo::freekicks},
    {"Penalties", &SePlayerInfo::penalties},
    {"Stamina", &SePlayerInfo::stamina},
    {"Volleying", &SePlayerInfo::volleying},
    {"Work Rate", &SePlayerInfo::workRate},
    {"Fitness", &SePlayerInfo::fitness},
    {"Saving Penalties", &SePlayerInfo::savingPenalties},
}};

auto SeFixtureInfoData::Default() -> SeFixtureInfoData {
    notBuilt();
}

auto testAttributes(int set, int place) -> const SePlayerInfo& {
    notBuilt();
}
