#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/NotBuilt.h"

auto cPlayer::oldGetRotation(float time) -> float {
    notBuilt();
}

auto cPlayer::updateRotation(float interval) -> void {
    notBuilt();
}

auto cPlayer::getRotationToFacePoint(const v3d& point, float time) -> float {
    notBuilt();
}

auto cPlayer::getRotationToFaceReferee(float time) -> float {
    notBuilt();
}

auto cPlayer::getRotationToFaceTarget(const v3d& target, float time, bool updateRotType) -> float {
    notBuilt();
}

auto cPlayer::getRotationToFaceGoal(bool yourGoal, float time) -> float {
    notBuilt();
}

auto cPlayer::turnToFaceTarget(const v3d& start, const v3d& end, const Arc& kickArc, float interval,
                               cFootTurnRes& footTurn, PlayerAnimation anim) -> cTurnRes {
    notBuilt();
}

auto cPlayer::pause(float time, indyTypes type) -> void {
    notBuilt();
}

auto cPlayer::formationsToPos(const v3d& pos, Side teamInPlay, const cFormation::cFormationOptions& options)
    -> float {
    notBuilt();
}
