/*
 * Provides data to play with when no real fixture is at hand: a default match between two invented
 * clubs, and three sets of eleven test players of falling strength. The players come from one
 * table of scores, which are lowered by set and place and then bent into skills from 0 to 1. They
 * are built together at the first request and kept. The table of attribute names links each label
 * to its member, so that other code can read or change a skill without knowing it by name.
 */
#include "engine/timeline/SeFixtureInfo.h"

#include "core/PlayerConstants.h"

#include <algorithm>
#include <cmath>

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
    {"Fitness", &SePlayerInfo::fitness, 100},
    {"Saving Penalties", &SePlayerInfo::savingPenalties},
}};

namespace {

constexpr int BENCH_KEEPER = 17;

SeFixtureInfoTeamData makeTeam(const char* name, const char* players, short clubDataID) {
    SeFixtureInfoTeamData team;
    team.clubDataID = clubDataID;
    team.name = name;
    team.isAI = true;
    team.numberColour = team.numberColourAway = "FFFFFF";
    // The shirt number is also the index, so place 0 stays empty.
    for (int number = 1; number < std::ssize(team.players); ++number) {
        SePlayerInfo& player = team.players[number].emplace();
        player.foreName = "Max";
        const bool isKeeper = number == 1 || number == BENCH_KEEPER;
        // Gives "redKeeper" for both keepers and "red 7" for number 7. The inner brackets are
        // needed: they make a std::string first, as two plain character pointers can't be added.
        player.surName =
            isKeeper ? std::string(players) + "Keeper" : players + (" " + std::to_string(number));
        player.pos = isKeeper ? Constants::PLAYER_POS_GK : 0;
        player.number = number;
    }
    return team;
}

// The measured players, as scores from 1 to 20 for the best eleven
struct Profile {
    int rating;
    char foot;
    float height, weight;
    // The rows below are filled by position. Moving a field without moving its column would still
    // compile and silently swap two skills.
    int aerialAbility, pace, strength, aggression, composure, concentration, creativity, leadership, movement,
        positioning, workRate, flair, marking, tackling, finishing, dribbling, longshots, crossing, control,
        longPassing, passing, corners, freekicks, penalties, stamina;
};
// Starts with place 2, since the keeper of each set is made by goalkeeper.
constexpr std::array<Profile, 10> OUTFIELD = {{
    // full-backs, centre-backs
    {90, 'r', 1.78f, 74, 13, 17, 14, 14, 15, 15, 13, 12, 14, 16, 17,
     13, 16,  16,    9,  15, 11, 16, 15, 14, 15, 11, 9,  9,  18},
    {91, 'l', 1.76f, 72, 12, 17, 13, 14, 15, 15, 14, 12, 14, 16, 17,
     14, 15,  16,    9,  15, 12, 17, 15, 14, 15, 12, 10, 9,  18},
    {92, 'r', 1.89f, 86, 18, 13, 18, 15, 16, 17, 10, 16, 11, 18, 15,
     9,  18,  18,    8,  10, 8,  8,  13, 13, 14, 5,  7,  9,  15},
    {91, 'r', 1.88f, 84, 17, 14, 17, 16, 15, 16, 10, 14, 11, 17, 15,
     9,  18,  17,    8,  10, 8,  8,  13, 13, 14, 5,  6,  8,  15},
    // in the middle and on the flank
    {93, 'r', 1.81f, 76, 13, 14, 15, 14, 17, 17, 17, 16, 15, 17, 17,
     15, 13,  16,    13, 15, 16, 13, 17, 18, 18, 14, 15, 15, 18},
    {92, 'l', 1.74f, 68, 9,  18, 11, 12, 15, 14, 16, 10, 16, 13, 16,
     17, 9,   10,    14, 18, 15, 18, 17, 14, 16, 15, 14, 12, 17},
    {94, 'b', 1.79f, 75, 12, 15, 15, 15, 17, 16, 18, 14, 16, 16, 17,
     16, 12,  14,    14, 16, 17, 14, 18, 18, 18, 15, 17, 15, 17},
    // forwards
    {97, 'r', 1.84f, 80, 16, 17, 16, 13, 17, 15, 14, 12, 18, 11, 14,
     16, 5,   6,     18, 16, 16, 9,  17, 10, 14, 7,  13, 17, 15},
    {99, 'l', 1.80f, 76, 14, 18, 14, 12, 18, 16, 16, 12, 19, 11, 14,
     18, 5,   6,     19, 18, 17, 11, 18, 11, 15, 9,  15, 18, 15},
    {93, 'r', 1.75f, 70, 9,  18, 12, 12, 15, 14, 16, 10, 16, 13, 16,
     17, 9,   10,    15, 18, 15, 17, 17, 14, 16, 15, 14, 12, 17},
}};

float skillOf(int score) {
    // The curve favours high scores: 20 gives 1, 10 about 0.35 and 5 gives 0.125. Scores below 1
    // count as 1, because a negative number to the power of 1.5 is not a number.
    return std::pow(static_cast<float>(std::max(score, 1)) / 20, 1.5f);
}

// Weaker sides have less of everything, and every other man a little less still.
SePlayerInfo outfieldPlayer(int set, int place) {
    // Place 2 reads row 0 and place 11 row 9. Place 1 would read before the table.
    const Profile& from = OUTFIELD[place - 2];
    // The first set loses nothing, the second 2 or 3 points, the third 6 to 8. Place 7 loses 3 in
    // the second set and 7 in the third.
    const int less = set == 1 ? 0 : set == 2 ? 2 + place % 2 : 6 + place % 3;
    SePlayerInfo player;
    // The second set lies between 83 and 87. In the third the remainder turns 90 to 99 into 0 to
    // 9, so a 97 becomes 67.
    player.rating = set == 1 ? from.rating : set == 2 ? 82 + place / 2 : 60 + from.rating % 15;
    player.foot = from.foot;
    player.height = from.height;
    player.weight = from.weight;
    // Runs up to 100, unlike the skills. Places 3, 6 and 9 have 100; place 5 has a remainder of 2
    // and gets 96.
    player.fitness = static_cast<float>(100 - place % 3 * 2);
    // The points are taken off before the curve: an 18 that loses 2 becomes 16, about 0.72. A
    // score that drops to 0 or below is caught by skillOf.
    const auto skill = [&](int score) { return skillOf(score - less); };
    player.aerialAbility = skill(from.aerialAbility);
    player.pace = skill(from.pace);
    player.strength = skill(from.strength);
    player.aggression = skill(from.aggression);
    player.composure = skill(from.composure);
    player.concentration = skill(from.concentration);
    player.creativity = skill(from.creativity);
    player.leadership = skill(from.leadership);
    player.movement = skill(from.movement);
    player.positioning = skill(from.positioning);
    player.workRate = skill(from.workRate);
    player.flair = skill(from.flair);
    player.marking = skill(from.marking);
    player.tackling = skill(from.tackling);
    player.finishing = skill(from.finishing);
    player.dribbling = skill(from.dribbling);
    player.longshots = skill(from.longshots);
    player.crossing = skill(from.crossing);
    player.control = skill(from.control);
    player.longPassing = skill(from.longPassing);
    player.passing = skill(from.passing);
    player.corners = skill(from.corners);
    player.freekicks = skill(from.freekicks);
    player.penalties = skill(from.penalties);
    player.stamina = skill(from.stamina);
    return player;
}

// Sets only what is named here; the other fields keep the defaults of SePlayerInfo.
SePlayerInfo goalkeeper(int set) {
    const int less = set == 1 ? 0 : set == 2 ? 2 : 7;
    SePlayerInfo player;
    player.rating = set == 1 ? 89 : set == 2 ? 84 : 66;
    player.foot = 'r';
    player.height = set == 1 ? 1.91f : set == 2 ? 1.89f : 1.86f;
    player.weight = set == 1 ? 84.0f : 82.0f;
    const auto skill = [&](int score) { return skillOf(score - less); };
    // One score serves all eight skills: 16 is about 0.72 in the first set, and in the third, 7
    // points lower, about 0.30.
    player.aerialAbility = player.commandOfArea = player.concentration = player.distribution =
        player.handling = player.oneOnOnes = player.positioning = player.savingPenalties = skill(16);
    player.shotStopping = skill(18);
    player.composure = skill(15);
    player.aggression = player.leadership = player.strength = skill(14);
    player.pace = skill(12);
    return player;
}

// The sets lie one after the other, eleven places each, with the keeper first. Set 3, place 11 is
// index 32, the last one; testAttributes relies on the same formula.
std::array<SePlayerInfo, 33> makeProfiles() {
    std::array<SePlayerInfo, 33> all;
    for (int set = 1; set <= 3; ++set) {
        for (int place = 1; place <= 11; ++place)
            all[(set - 1) * 11 + place - 1] = place == 1 ? goalkeeper(set) : outfieldPlayer(set, place);
    }
    return all;
}

} // namespace

SeFixtureInfoData SeFixtureInfoData::Default() {
    SeFixtureInfoData fixture;
    fixture.seed = 3;
    fixture.tournName = "Division 1";
    fixture.referee = "A. Whistler";
    fixture.stadium = "Meadow Park";
    fixture.date = "Monday 7 Jan 2013";
    fixture.capacity = 22000;
    fixture.attendance = 16200;
    // makeTeam replaces the whole team, so kits and colours have to be set after it. It also gives
    // both number colours a white that the away one overrides below.
    fixture.home() = makeTeam("Redfield Rovers", "red", 61);
    fixture.home().kitID = "326";
    fixture.home().kitIDAway = "356";
    fixture.home().colour = "E90202";
    fixture.home().colourAway = "9505f0";
    fixture.home().numberColourAway = "63D0FD";
    fixture.away() = makeTeam("Bluewater Town", "blue", 31);
    fixture.away().kitID = "278";
    fixture.away().kitIDAway = "13";
    fixture.away().colour = "E90202";
    fixture.away().colourAway = "FEEC25";
    fixture.away().numberColourAway = "2551B2";
    return fixture;
}

const SePlayerInfo& testAttributes(int set, int place) {
    // Built at the first call and kept until the program ends, so the returned reference stays
    // valid.
    static const std::array<SePlayerInfo, 33> profiles = makeProfiles();
    // Both numbers count from 1. An index outside of the 33 throws, but a wrong place can still
    // hit another set: set 1, place 12 is index 11, the keeper of set 2.
    return profiles.at((set - 1) * 11 + place - 1);
}
