#include "engine/shape/FormationRuns.h"

#include "engine/shape/ShapeMath.h"
#include "engine/timeline/cMatch.h"

#include <cmath>

using namespace shape;

v3d cFormation::GetKeeperPlace(cPlayer& keeper, const v3d& ball, const v3d& present) {
    constexpr float steepAngle = 0.9599311f, angleShare = 0.85f;
    constexpr float besidePost = cMatchSetup::dimensions.goal.y / 2 + 0.5f;
    constexpr float nearGoal = 7, aside = 5, dangerDepth = 25, dangerWidth = 20, farthest = 11;
    const float depth = ball.x + cSoccerEngine::pitchHalfLength;
    const float width = std::abs(ball.y);
    if (depth < dangerDepth && width < dangerWidth) {
        const bool isNearHisGoal =
            v3d::distSquaredXY(present, cPlaces::goal[keeper.team.dirIndex]) < nearGoal * nearGoal;
        if (isNearHisGoal) keeper.formationRunSpeed = aside;
        const bool isSteep = angleShare * std::atan2(width, depth) > steepAngle && width > besidePost
                             && width < cPitch::PENALTY_AREA_HALF_WIDTH;
        if (isSteep)
            return {depth * besidePost / width - cSoccerEngine::pitchHalfLength,
                    ball.y < 0 ? -besidePost : besidePost, 0};
        return v3d{-54, 0, 0} + v3d::normScale({depth + 4, ball.y, 0}, 6);
    }
    const float out = depth / cSoccerEngine::pitchLength * cPitch::PENALTY_AREA_LENGTH;
    const bool isModern = keeper.GetPlayerRole(false) == Tactics::PlayerRoles::MODERN_KEEPER;
    const float x = isModern ? std::min(1.05f * out, farthest + 5) : std::min(out, farthest);
    return {x - cSoccerEngine::pitchHalfLength,
            ball.y / cSoccerEngine::pitchWidth * cMatchSetup::dimensions.goal.y, 0};
}

float cFormation::StartFormationRun(cPlayer& player, const v3d& target, float speed,
                                    const cFormationOptions& options) {
    constexpr float noLength = 0.0001f;
    float stop = 0;
    if (options.pause && !player.isIndependent(0)) {
        const float accel = player.maxAccel();
        cRun run = cRun::runToStop(player.getPosition(0), player.startVelocity, 1.5f * accel);
        const float wait = player.match.rand.minMax(*options.pause);
        run.combine(cRun::standStill(run.endPosition(), wait));
        run.append(target, speed, accel, 1, 0);
        player.removeRun();
        player.setRun(std::move(run));
    } else {
        player.appendRun(target, 1, speed, 0);
    }
    stop = player.run.stop;
    if (stop > noLength && stop < options.maxTime) {
        player.run.scale(options.maxTime / stop);
        stop = options.maxTime;
    } else if (stop <= noLength) {
        player.playerMoved(false);
        player.move(target, 1, speed, 0);
    }
    player.runFromFormation = true;
    player.makingIndependentRun = false;
    return stop;
}
