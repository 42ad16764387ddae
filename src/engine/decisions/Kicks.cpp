#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::calcKick(const Kick& kick) -> p3d {
    notBuilt();
}

auto cPlayer::calcKickFromAngle(float angle, const v3d& start, const v3d& end, std::optional<v3d> curl,
                                float interval) -> p3d {
    notBuilt();
}

auto cPlayer::calcFreeBall(const v3d& velocity, float gravity, std::optional<v3d> curl, float interval,
                           std::optional<v3d> startPos) -> p3d {
    notBuilt();
}

auto cPlayer::chooseFoot(const v3d& ballPos, const v3d& kickTarget, float interval) -> Foot {
    notBuilt();
}

auto cPlayer::chooseFootAndTurn(const v3d& startPos, const v3d& passDest, const Arc& kickArc, float interval,
                                PlayerAnimation anim) -> cFootTurnRes {
    notBuilt();
}
