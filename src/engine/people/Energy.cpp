#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::fitnessToFreshness(float fitness) -> float {
    notBuilt();
}

auto cPlayer::getFitness() const -> float {
    notBuilt();
}

auto cPlayer::calcFreshness() -> void {
    notBuilt();
}

auto cPlayer::injuryFreshness(float amount) -> void {
    notBuilt();
}

auto cPlayer::updateWorkdone(float timeTaken) -> void {
    notBuilt();
}

auto cPlayer::UpdateEnergy(float timeTaken) -> void {
    notBuilt();
}

auto cPlayer::maxSpeed(bool useEnergy) -> float {
    notBuilt();
}

auto cPlayer::maxAccel() -> float {
    notBuilt();
}

auto cPlayer::GetReactionTime() -> float {
    notBuilt();
}
