#include "players/mood/PlayerHiddenAttributes.h"

#include "game/Game.h"
#include "players/Player.h"
#include "players/PlayerData.h"

#include <algorithm>

namespace {

AttributeDiscreteValue LevelOf(int value) {
    if (value <= 3) return AttributeDiscreteValue::Low;
    return value < 8 ? AttributeDiscreteValue::Medium : AttributeDiscreteValue::High;
}

// Players learn to live with pressure in these years, one step in each.
constexpr int firstLearningAge = 22;
constexpr int lastLearningAge = 26;

} // namespace

AttributeDiscreteValue PlayerHiddenAttributes::AmbitionDiscreteValue() const {
    return LevelOf(Ambition);
}
AttributeDiscreteValue PlayerHiddenAttributes::LoyaltyDiscreteValue() const {
    return LevelOf(Loyalty);
}
AttributeDiscreteValue PlayerHiddenAttributes::HandlingPressureDiscreteValue() const {
    return LevelOf(HandlingPressure);
}

void PlayerHiddenAttributes::Init(int playerId) {
    const int age = Player::GetAge(playerId);
    GenerateAmbition(Player::Get(playerId).Potential);
    GenerateLoyalty(age);
    GenerateHandlingPressure(age);
}

void PlayerHiddenAttributes::InitRegen(int playerID) {
    RNG& random = Game::instance->Random;
    Ambition = static_cast<byte>(random.GetRand(1, 10));
    Loyalty = static_cast<byte>(random.GetRand(1, 10));
    GenerateHandlingPressure(Player::GetAge(playerID));
}

void PlayerHiddenAttributes::GenerateAmbition(byte playerPotential) {
    const int chance = Game::instance->Random.GetRand(0, 4);
    const float ambition = static_cast<float>(playerPotential - 50) / 5 + static_cast<float>(chance - 2);
    Ambition = static_cast<byte>(std::clamp(ambition, 1.0f, 10.0f));
}

void PlayerHiddenAttributes::GenerateLoyalty(int playerAge) {
    RNG& random = Game::instance->Random;
    byte loyalty = rawLoyalty;
    if (playerAge < 20) {
        loyalty = static_cast<byte>(random.GetRand(1, 10));
    } else if (playerAge < 30) {
        loyalty = static_cast<byte>(rawLoyalty + random.GetRand(0, std::max(30 - playerAge, 10)));
    }
    Loyalty = std::clamp<byte>(loyalty, 1, 10);
}

void PlayerHiddenAttributes::GenerateHandlingPressure(int playerAge) {
    const int learned =
        std::clamp(playerAge - firstLearningAge + 1, 0, lastLearningAge - firstLearningAge + 1);
    HandlingPressure = static_cast<byte>(Game::instance->Random.GetRand(1, 5) + learned);
}

int PlayerHiddenAttributes::GetHandlingPressureIncrement(int playerAge) {
    return firstLearningAge <= playerAge && playerAge <= lastLearningAge ? 1 : 0;
}

void PlayerHiddenAttributes::ProcessAnnual() {
    for (auto& [id, player] : Game::instance->g_PlayerData) {
        if (!player.GetRetired()) {
            player.HiddenAttributes.HandlingPressure += GetHandlingPressureIncrement(player.Age());
        }
    }
}
