#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::interceptFreeBallNew(const p3d& projectile, const ChaseOptions& options) -> cPlayResult {
    notBuilt();
}

auto cPlayer::interceptPointGen(const p3d& projectile, std::span<cPlayer* const> players, float timeStep,
                                float tolerance, std::array<bool, 2> canHeader, PruneUp pruneUp,
                                bool controlling, float interval, float extraTime)
    -> cInterceptPointGenResult {
    notBuilt();
}

auto cPlayer::interceptRotate(const v3d& ballStartPos, const v3d& ballEndPos, float arrivalTime) -> void {
    notBuilt();
}
