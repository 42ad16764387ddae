#include "development/Training.h"

#include "career/Game.h"
#include "club/Facilities.h"

#include <algorithm>

namespace {

constexpr int DAYS_BETWEEN_TRAINING = 7;
constexpr int LeastFitnessIncrease = 2;
constexpr int MostFitnessIncrease = 10;
constexpr int InjuryChance = 30; // percent a day, without any prevention

} // namespace

bool TrainingManager::IsTrainingAvailable() const {
    return (LastSessionDate.addDays(DAYS_BETWEEN_TRAINING) - Game::instance->CurrentDate).days() < 1;
}

TrainingManager::SessionAmounts TrainingManager::GetIncreaseAmounts() const {
    SessionAmounts amounts{};
    for (TrainingSession session : Sessions) {
        if (session >= TrainingSession::ATTACKING) {
            ++amounts[static_cast<int>(session) - static_cast<int>(TrainingSession::ATTACKING)];
        }
    }
    return amounts;
}

int TrainingManager::GetFitnessIncrease() const {
    int increase = LeastFitnessIncrease;
    for (TrainingSession session : Sessions) increase += Training::GetSessionFitnessIncrease(session);
    return std::min(increase, MostFitnessIncrease);
}

int Training::GetSessionFitnessIncrease(TrainingSession session) {
    switch (session) {
    case TrainingSession::PHYSICAL:
        return 5;
    case TrainingSession::ATTACKING:
    case TrainingSession::DEFENDING:
    case TrainingSession::TECHNICAL:
        return 2;
    case TrainingSession::GOALKEEPING:
    case TrainingSession::TACTICAL:
        return 1;
    case TrainingSession::AVAILABLE:
    case TrainingSession::LOCKED:
        break;
    }
    return 0;
}

float Training::GetTrainingInjuryPronePercentage() {
    return InjuryChance * (1 - Facilities::GetClubzoneInjuryPrevention() / 100);
}

void Training::AddPlayerToRest(int playerID, int days) {
    Game::instance->g_trainingDrillManager->RestingPlayers[playerID] =
        Game::instance->CurrentDate.addDays(days);
}
