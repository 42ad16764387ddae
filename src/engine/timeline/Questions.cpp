#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cMatch::IsCorner() const -> bool {
    notBuilt();
}

auto cMatch::IsGoalkick() const -> bool {
    notBuilt();
}

auto cMatch::IsFreeKick() const -> bool {
    notBuilt();
}

auto cMatch::IsPenalty() const -> bool {
    notBuilt();
}

auto cMatch::IsThrowIn() const -> bool {
    notBuilt();
}

auto cMatch::IsKickOff() const -> bool {
    notBuilt();
}

auto cMatch::IsGoal() const -> bool {
    notBuilt();
}

auto cMatch::IsCutsceneState() const -> bool {
    notBuilt();
}

auto cMatch::newPOB() const -> bool {
    notBuilt();
}

auto cMatch::findNearestPlayer(const v3d& point, float time) -> std::array<cPlayer*, 2> {
    notBuilt();
}

auto cMatch::allPlayersOffPitch() const -> bool {
    notBuilt();
}

auto cMatch::getReplayStartTime() const -> float {
    notBuilt();
}

auto cMatch::getReplayEndTime() const -> float {
    notBuilt();
}

auto cMatch::possessionShare() const -> float {
    notBuilt();
}

auto cMatch::formationsToStandstill(std::span<const int> ignore, float randDist) -> float {
    notBuilt();
}

auto cMatch::adjustRunSpeeds(float time) -> void {
    notBuilt();
}

auto cMatch::initState() -> void {
    notBuilt();
}

auto cMatch::chooseCameraEvent(float time) -> void {
    notBuilt();
}

auto cMatch::rollBack() -> void {
    notBuilt();
}

auto cMatch::trimHistory() -> void {
    notBuilt();
}
