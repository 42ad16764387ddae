// What the person has achieved on this device, in whatever career. No games service rewards it here: the
// workshop shows it.
#pragma once

#include <utility>

enum class Achievement { // the numbers that a games service knows
    Promotion = 5,
    HundredThousandSeats = 9,
    MediaAnswer = 24,
    InjuryBoost = 25,
    FitnessBoost = 26,
    MoraleBoost = 27,
    SuspensionBoost = 28
};

namespace Achievements {
inline constexpr std::pair<Achievement, const char*> All[] = {
    {Achievement::Promotion, "Promotion"},
    {Achievement::HundredThousandSeats, "A stadium for 100,000"},
    {Achievement::MediaAnswer, "An answer to the media"},
    {Achievement::InjuryBoost, "An injury shortened"},
    {Achievement::FitnessBoost, "Fitness boosted"},
    {Achievement::MoraleBoost, "Morale boosted"},
    {Achievement::SuspensionBoost, "A ban shortened"}};

bool CheckAchievementAlreadyCompletedLocally(Achievement achievement);
void SetAchievementCompletedLocally(Achievement achievement);
void ResetAchievements(); // and the streaks of the running career
} // namespace Achievements
