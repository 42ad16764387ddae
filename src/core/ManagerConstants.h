// What happens to a manager at his club, and what he is praised for.
#pragma once

namespace Constants {
// Why he was sacked
constexpr int CONST_MANAGER_SACKED_REASON_POOR_FORM = 0;
constexpr int CONST_MANAGER_SACKED_REASON_OBJECTIVE_FAILED = 1;

// Reminders come once in so many days
constexpr int CONST_FACILITY_UPGRADE_PROMPT_CHANCE = 50;
constexpr int CONST_LOW_BALANCE_PROMPT_CHANCE = 500;
constexpr int CONST_SCOUTS_IDLE_PROMPT_CHANCE = 50;
constexpr int CONST_TRAINING_IDLE_PROMPT_CHANCE = 50;

// What earns manager points; the text names the reason
struct ManagerPointAward {
    const char* Text;
    int Points;
};
constexpr ManagerPointAward CONST_MANAGER_REWARD_WIN_MATCH{"won-game", 25};
constexpr ManagerPointAward CONST_MANAGER_REWARD_WON_TROPHY{"CompetitionWinners", 100};

// Achievements
constexpr int CONST_STADIUM_SIZE_ACHIEVEMENT_REQUIREMENT = 100'000;
constexpr int CONST_SELLINGBUYING_ACHIEVEMENT_AMOUNT = 60'000'000;
constexpr int CONST_ACHIEVEMENT_TOTAL_SHOTS_1 = 25;
constexpr int CONST_ACHIEVEMENT_TOTAL_SHOTS_ON_TARGET_1 = 15;
} // namespace Constants
