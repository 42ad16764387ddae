#include "inbox/RandomEvent.h"

#include "career/Game.h"
#include "career/TasklistManager.h"
#include "inbox/MessageManager.h"
#include "world/Economy.h"
#include "world/ManagedClub.h"

namespace {

// Half of what such a club begins with. Asking changes nothing in the career's chance.
bool IsShortOfMoney(const ManagedClub& club) {
    const SeededDraw aside(Game::instance->Random, Game::instance->Random.GetSeed());
    return club.Balance < Economy::CalcStartBalance(club.ClubID) / 2;
}

void WarnOfLowBalance() {
    constexpr int daysBetweenWarnings = 100; // on average
    Game& game = *Game::instance;
    const ManagedClub& club = Game::CurrentManagedClub();
    if (club.ClubID == 0 || !IsShortOfMoney(club) || game.Random.GetRand(daysBetweenWarnings) != 0) return;
    MessageManager::RandevLowBalance();
    if (game.g_taskListManager->Count(TaskType::LowFinances) == 0)
        game.g_taskListManager->CreateTask(TaskType::LowFinances);
}

} // namespace

// The media don't ask anything yet.
bool RandomEvent::SendMediaQuestion(QuestionType type, FixtureRef, int, int, int, int) {
    if (type == QuestionType::LowBalance) WarnOfLowBalance();
    return false;
}

void RandomEvent::ClearOldMessages() {}
