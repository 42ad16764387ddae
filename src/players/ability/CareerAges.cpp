// When a player peaks, declines and stops. Nothing of it is stored: the same career always gives the same
// ages.
#include "core/PlayerConstants.h"
#include "game/Game.h"
#include "players/PlayerData.h"
#include "players/ability/PlayerCurve.h"

#include <algorithm>

using namespace Constants;

namespace {

using AgeTable = std::vector<std::pair<int, int>>; // age, weight

const AgeTable keepers = {{24, 1},  {25, 2},  {26, 5}, {27, 10}, {28, 20},
                          {29, 40}, {30, 10}, {31, 5}, {32, 2}};
const AgeTable topKeepers = {{24, 1},  {25, 1},  {26, 2}, {27, 5}, {28, 20},
                             {29, 40}, {30, 10}, {31, 5}, {32, 2}};
const AgeTable usual = {{23, 1},  {24, 1},  {25, 5},  {26, 10}, {27, 20},
                        {28, 40}, {29, 20}, {30, 10}, {31, 5},  {32, 2}};
const AgeTable topUsual = {{23, 1},  {24, 1},  {25, 2},  {26, 5}, {27, 10},
                           {28, 40}, {29, 20}, {30, 10}, {31, 5}, {32, 2}};
const AgeTable runners = {{23, 1},  {24, 1},  {25, 10}, {26, 20}, {27, 40},
                          {28, 20}, {29, 10}, {30, 5},  {31, 2}};
const AgeTable topRunners = {{23, 1},  {24, 1},  {25, 5}, {26, 10}, {27, 20},
                             {28, 20}, {29, 10}, {30, 5}, {31, 2}};
const AgeTable thinkers = {{24, 1},  {25, 1},  {26, 5},  {27, 10}, {28, 20},
                           {29, 40}, {30, 20}, {31, 10}, {32, 5},  {33, 2}};
const AgeTable topThinkers = {{24, 1},  {25, 1},  {26, 2},  {27, 5}, {28, 20},
                              {29, 40}, {30, 20}, {31, 10}, {32, 5}, {33, 2}};
const AgeTable retirement = {{32, 4}, {33, 32}, {34, 16}, {35, 8}, {36, 4}, {37, 2}, {38, 1}, {39, 1}};

// At which age a playing style reaches its potential; stars (94 and above) a little later.
const AgeTable& PotentialAges(byte style, bool star) {
    switch (style) {
    case CONST_POSITION_DESC_KEEPER:
    case CONST_POSITION_DESC_MODERN_KEEPER:
        return star ? topKeepers : keepers;
    case CONST_POSITION_DESC_WINGBACK:
        return runners;
    case CONST_POSITION_DESC_FULLBACK:
    case CONST_POSITION_DESC_BALL_WINNING_MID:
    case CONST_POSITION_DESC_BOX_TO_BOX_MID:
    case CONST_POSITION_DESC_WIDE_MID:
    case CONST_POSITION_DESC_WINGER:
    case CONST_POSITION_DESC_WIDE_FWD:
        return star ? topRunners : runners;
    case CONST_POSITION_DESC_DEEP_PLAYMAKER:
        return star ? topThinkers : thinkers;
    default:
        return star ? topUsual : usual;
    }
}

constexpr int SeedLimit = 32768;

// The world began with teenagers who could do everything. Some talents who are born later develop as early.
bool DevelopsEarly(const PlayerData& player) {
    constexpr int talent = 88, star = 94;
    if (player.RespawnDate == DateTime::min() || player.Potential < talent) return false;
    const int share = player.Potential >= star ? 90 : 55; // percent
    return Game::instance->Random.GetRand(100) < share;
}

} // namespace

DateTime PlayerCurve::ReferenceDate(const PlayerData& player) {
    if (player.RespawnDate != DateTime::min()) return player.RespawnDate;
    const DateTime start = Game::instance->StartDate;
    return start != DateTime::min() ? start : Game::GameStartDate; // before a career
}

DateTime PlayerCurve::Anniversary(DateTime reference, int years) {
    return DateTime(reference.year() + years, reference.month(), std::min(reference.day(), 28));
}

byte PlayerData::GetPlayerDescriptionFromPosition(int mask) {
    const auto has = [&](int positions) { return (mask & positions) != 0; };
    const auto all = [&](int positions) { return (mask & positions) == positions; };
    if (has(PLAYER_POS_GK)) return CONST_POSITION_DESC_KEEPER;
    if (has(PLAYER_POS_D)) {
        if (all(PLAYER_POS_DL | PLAYER_POS_DC) || has(PLAYER_POS_DR) || all(PLAYER_POS_DC | PLAYER_POS_DML)) {
            return CONST_POSITION_DESC_GENERAL_DEF;
        }
        if (has(PLAYER_POS_DC | PLAYER_POS_DMR)) {
            return has(PLAYER_POS_DMR) ? CONST_POSITION_DESC_GENERAL_DEF : CONST_POSITION_DESC_STOPPER;
        }
        if (has(PLAYER_POS_DML)) return CONST_POSITION_DESC_WINGBACK;
        return CONST_POSITION_DESC_FULLBACK;
    }
    if (has(PLAYER_POS_DM)) {
        return has(PLAYER_POS_DMC) ? CONST_POSITION_DESC_BALL_WINNING_MID : CONST_POSITION_DESC_WINGBACK;
    }
    if (has(PLAYER_POS_AM)) {
        if (!has(PLAYER_POS_AMC)) return CONST_POSITION_DESC_WINGER;
        return has(PLAYER_POS_F) ? CONST_POSITION_DESC_DEEP_FWD : CONST_POSITION_DESC_ADV_PLAYMAKER;
    }
    if (has(PLAYER_POS_M)) {
        return has(PLAYER_POS_MC) ? CONST_POSITION_DESC_GENERAL_MID : CONST_POSITION_DESC_WIDE_MID;
    }
    if (has(PLAYER_POS_FL))
        return has(PLAYER_POS_FC) ? CONST_POSITION_DESC_GENERAL_FWD : CONST_POSITION_DESC_WIDE_FWD;
    if (has(PLAYER_POS_FR)) return CONST_POSITION_DESC_WIDE_FWD;
    return has(PLAYER_POS_FC) ? CONST_POSITION_DESC_TARGET_MAN : 0;
}

byte PlayerData::GetDescription() const {
    return Description != 0 ? Description : GetPlayerDescriptionFromPosition(GetPosition(true));
}

PLAYER_LONGEVITY PlayerData::GetLongevity() const {
    switch (Description) {
    case CONST_POSITION_DESC_STOPPER:
    case CONST_POSITION_DESC_BALL_PLAYING_DEF:
    case CONST_POSITION_DESC_DEEP_PLAYMAKER:
    case CONST_POSITION_DESC_PLAY_MAKER:
    case CONST_POSITION_DESC_ADV_PLAYMAKER:
    case CONST_POSITION_DESC_TARGET_MAN:
    case CONST_POSITION_DESC_FINISHER:
    case CONST_POSITION_DESC_DEEP_FWD:
        return PLAYER_LONGEVITY::GOOD;
    case CONST_POSITION_DESC_KEEPER:
        return Potential >= 90 ? PLAYER_LONGEVITY::GOOD : PLAYER_LONGEVITY::POOR;
    default:
        return PLAYER_LONGEVITY::POOR;
    }
}

byte PlayerData::GetPotentialAge() const {
    Game& game = *Game::instance;
    const int seed = (game.Seed + PlayerId) * 1234 % SeedLimit;
    const SeededDraw seeded(game.Random, seed == 0 ? 1 : seed);
    const byte style = GetDescription();
    const AgeTable& ages = PotentialAges(style, Potential > 93);
    int age = WeightedRand(ages, game.Random);
    if (DevelopsEarly(*this)) age = ages.front().first;
    if (style == CONST_POSITION_DESC_KEEPER) {
        if (Potential >= 95) age = std::max(age, 25);
        if (Potential == 94) age = std::max(age, 24);
    }
    const int ageThen = Age(PlayerCurve::ReferenceDate(*this));
    if (ageThen >= age && StartRating < Potential) age = std::min(ageThen + 1, 40); // late, but he gets there
    return static_cast<byte>(age);
}

DateTime PlayerData::GetPotentialDate() const {
    const DateTime reference = PlayerCurve::ReferenceDate(*this);
    return PlayerCurve::Anniversary(reference, GetPotentialAge() - Age(reference));
}

int PlayerCurve::DrawDeclineAge(const PlayerData& player, int potentialAge, int ageThen) {
    RNG& random = Game::instance->Random;
    const int earliest = player.GetLongevity() == PLAYER_LONGEVITY::GOOD ? 30 : EarliestDecline;
    int age = random.GetRand(earliest, earliest + 3);
    if (player.IsGoalKeeper()) ++age;
    if (!player.InDecline) age = std::max(age, potentialAge + PlayerData::NumPeakYears);
    return ageThen < age ? age : ageThen + 1;
}

int PlayerData::GetDeclineAge() const {
    Game& game = *Game::instance;
    const int potentialAge = GetPotentialAge();
    const SeededDraw seeded(game.Random, game.Seed + PlayerId);
    return PlayerCurve::DrawDeclineAge(*this, potentialAge, Age(PlayerCurve::ReferenceDate(*this)));
}

byte PlayerData::RetirementAge() const {
    Game& game = *Game::instance;
    const SeededDraw seeded(game.Random, PlayerId + game.Seed);
    int age = WeightedRand(retirement, game.Random);
    if (IsGoalKeeper()) age += 2;
    if (GetLongevity() == PLAYER_LONGEVITY::GOOD) ++age;
    if (age <= 37) age += Potential >= 93 ? 2 : Potential >= 90 ? 1 : 0;
    return static_cast<byte>(age);
}

int PlayerData::YearsToRetirement() const {
    return RetirementAge() - Age();
}

bool PlayerData::ReachedPotential() const {
    return InDecline || Age() >= GetPotentialAge();
}
