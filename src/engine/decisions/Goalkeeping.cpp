#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::checkDive(cPlayer& kicker, const cCollisionInfo& collision, cPlayResult& result,
                        int goalDirection, const v3d& shotTarget, bool penalty, bool shotOnTarget) -> bool {
    notBuilt();
}

auto cPlayer::keeperDive(const v3d& target, float time, v3d& diveVector, bool penalty) -> float {
    notBuilt();
}

auto cPlayer::CalculateDiveVector(const v3d& kickerStart, const v3d& keeperStart, const v3d& divePosition)
    -> v3d {
    notBuilt();
}

auto cPlayer::AddKeeperDiveAnimation(v3d diveVector, float interceptTime, float matchTime) -> void {
    notBuilt();
}

auto cPlayer::processKeeperMakingSave(bool shootout, int goalDirection) -> std::optional<cPlayResult> {
    notBuilt();
}

auto cPlayer::keeperCatchBall(int goalDirection, bool deflect) -> cPlayResult {
    notBuilt();
}

auto cPlayer::keeperDeflectBall(float controlTotal, int goalDirection) -> cPlayResult {
    notBuilt();
}

auto cPlayer::keeperPunchBall(const Info& info) -> cPlayResult {
    notBuilt();
}

auto cPlayer::getPunchVelocity() -> v3d {
    notBuilt();
}

auto cPlayer::clampToPenaltyArea(const v3d& point, float margin) const -> v3d {
    notBuilt();
}

auto cPlayer::blockPos(const v3d& point, float distance) const -> v3d {
    notBuilt();
}
