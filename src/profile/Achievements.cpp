#include "profile/Achievements.h"

#include "club/ManagedClubProfile.h"
#include "game/Game.h"
#include "platform/Preferences.h"

#include <fmt/format.h>

static std::string keyOf(Achievement achievement) {
    return fmt::format("ACHIEVEMENT_1_{}", static_cast<int>(achievement));
}

bool Achievements::CheckAchievementAlreadyCompletedLocally(Achievement achievement) {
    return Preferences::GetInt(keyOf(achievement)) == 1;
}

void Achievements::SetAchievementCompletedLocally(Achievement achievement) {
    if (!CheckAchievementAlreadyCompletedLocally(achievement)) Preferences::Set(keyOf(achievement), 1);
}

void Achievements::ResetAchievements() {
    for (const auto& [achievement, name] : All) Preferences::Delete(keyOf(achievement));
    if (Game::instance) Game::instance->ManagedClubProfile->achievementsTracker = {};
}
