// Everything the match engine is told about a match before kick-off.
#pragma once

#include "core/Numbers.h"
#include "engine/team/cTactics.h"
#include "engine/timeline/Side.h"

#include <array>
#include <optional>
#include <string>
#include <string_view>

// A player as his club sends him. Skills count from 0 to 20; the engine's own copy from 0 to 1.
struct SePlayerInfo {
    std::string foreName;
    std::string surName;
    int pos = 0; // natural positions, a mask of Constants::PlayerPosition
    int id = 0;
    int injType = 0; // 0 fit; otherwise he counts as injured from kick-off
    char foot = 'b'; // r, l or b for both
    int rating = 85;
    int number = 0;      // on his shirt
    float height = 1.7f; // metres
    float weight = 90;   // kg

    float aerialAbility = 0.6f;
    float pace = 0.6f;
    float strength = 0.7f;
    float aggression = 0.7f;
    float composure = 0.5f;
    float concentration = 0.7f;
    float creativity = 0;
    float leadership = 0;
    float movement = 0;
    float positioning = 0.6f;
    float workRate = 0;
    float commandOfArea = 0.5f;
    float distribution = 0.2f;
    float handling = 0.8f;
    float oneOnOnes = 0.5f;
    float shotStopping = 0.6f;
    float flair = 0;
    float marking = 0.7f;
    float tackling = 0.7f;
    float finishing = 0.1f;
    float dribbling = 0.7f;
    float longshots = 0.7f;
    float crossing = 0.7f;
    float control = 0.7f;
    float longPassing = 0.7f;
    float passing = 0.7f;
    float corners = 0;
    float freekicks = 0;
    float penalties = 0;
    float stamina = 0;
    float volleying = 0;
    float savingPenalties = 0;
    float fitness = 100; // 0 to 100, everywhere

    // Looks
    int skinColour = 0;
    int hairStyle = 0;
    int hairColour = 0;
    int facialHair = 0;
    bool longSleeves = false;
};

// The skills by name, in the order in which tools show them; all of them but fitness are skewed by the engine
struct PlayerSkill {
    std::string_view name;
    float SePlayerInfo::*value;
    float most = 1;
};
extern const std::array<PlayerSkill, 33> ATTRIBUTE_NAMES;

struct SeFixtureInfoTeamData {
    short clubDataID = 0;
    std::string name;
    std::string manager;    // empty without one
    bool isAI = false;      // the computer runs this side
    bool shotsMiss = false; // and its keeper lets all in, until a shoot-out: the match must end in some way
    std::string kitID;
    std::string kitIDAway;
    std::string colour; // RRGGBB, as the next three
    std::string colourAway;
    std::string numberColour;
    std::string numberColourAway;
    cInstructions inst; // at kick-off; names the formation

    // By squad number: 1 to 11 the starters in the order of the line-up, 12 to 18 the bench. 0 is nobody; an
    // empty entry is an empty place on the bench.
    std::array<std::optional<SePlayerInfo>, 19> players;
};

struct SeFixtureInfoData {
    int seed = 0;
    std::string tournName;
    std::string referee;
    std::string stadium;
    std::string date;
    int capacity = 0;
    int attendance = 0;
    std::array<SeFixtureInfoTeamData, 2> teams;

    bool friendly = false;  // no cards, and no injuries by fouls
    bool extraTime = false; // when level in the end
    bool penalties = false; // when still level
    bool isLeg2 = false;
    std::array<int, 2> leg1Score{}; // of the first leg's home side, now the visitors, and of its visitors

    SeFixtureInfoTeamData& home() { return teams[HOME]; }
    SeFixtureInfoTeamData& away() { return teams[AWAY]; }

    static SeFixtureInfoData Default(); // a match between two equal sides, complete without a career
};

// Three elevens of falling strength that stand in for real players when football is measured. `set` counts
// from 1, `place` is the slot of the line-up from 1. Their skills count from 0 to 1.
const SePlayerInfo& testAttributes(int set, int place);
