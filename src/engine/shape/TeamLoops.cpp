#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cTeam::StoreStateEndPositions(bool storeBall) -> void {
    notBuilt();
}

auto cTeam::RevertFormationRuns() -> void {
    notBuilt();
}

auto cTeam::updateTravel(float time) -> void {
    notBuilt();
}

auto cTeam::deleteTravels() -> void {
    notBuilt();
}

auto cTeam::updateWorkdone(float time) -> void {
    notBuilt();
}

auto cTeam::adjustRunSpeeds(float timeTaken) -> void {
    notBuilt();
}

auto cTeam::updateRotation(float time) -> void {
    notBuilt();
}

auto cTeam::RemoveEndAnimations() -> void {
    notBuilt();
}

auto cTeam::teamFormAddons(float chance, float score) -> void {
    notBuilt();
}

auto cTeam::setDribbleCount() -> void {
    notBuilt();
}
