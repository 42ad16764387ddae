#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::getInterceptPointTime(const v3d& point, float interval) -> float {
    notBuilt();
}

auto cPlayer::interceptPointList(std::span<const int> idxList, std::span<const v3d> posList, int last,
                                 float timeStep, float tolerance, float flatTolerance, float speed,
                                 float interval, float extraTime) -> float {
    notBuilt();
}

auto cPlayer::sliderInterceptPointList(std::span<const int> idxList, std::span<const v3d> posList, int first,
                                       float timeStep, float tolerance, float speed)
    -> std::optional<cPlayResult> {
    notBuilt();
}

auto cPlayer::interceptPointDive(const v3d& ballPos, float t, float tolerance) -> float {
    notBuilt();
}

auto cPlayer::receiveBallTime(const v3d& ballPos, float minSpeed, float maxSpeed, float interval) -> float {
    notBuilt();
}

auto cPlayer::receiveBallPos(const v3d& ballPos, float minSpeed, float maxSpeed, float interval) -> v3d {
    notBuilt();
}

auto cPlayer::getBestInterceptPoint(std::span<const v3d> ballPoints, int firstIdx, int lastIdx,
                                    float timeStep, float& bestTime) -> v3d {
    notBuilt();
}

auto cPlayer::getOffsideError() const -> float {
    notBuilt();
}

auto cPlayer::interceptPointGenSingle(const p3d& projectile, float timeStep, float tolerance, bool pruneUp,
                                      float interval, float extraTime) -> cInterceptPointGenSingleResult {
    notBuilt();
}
