// The ball is nobody's: after a lost control, a slide or a shot against the frame.
#include "engine/timeline/cMatch.h"

namespace {

constexpr float FINE_STEP = 1.0f / 30;
constexpr float COARSE_STEP = 1.0f / 15;

} // namespace

void cMatch::formationsToLooseBall(const cPlayResult& result) {
    const v3d pos = ball.getPosition(result.t);
    for (const Side side : bothSides)
        team(side).formationToBallPos(pos, result.teamInPlay, {.maxTime = result.t});
}

cPlayResult cMatch::processFreeBall() {
    ball.setPlayer(nullptr);
    ball.kickP3d(ball.getPosition(0), ball.getVelocity(0), false, false);
    const cTeam& home = team(HOME);
    cPlayer* keeper = home.teamPos.find(1); // anybody else would turn the ball away from his own goal
    cPlayer& searcher = keeper ? *keeper : *home.teamPos.begin()->player;
    const cPlayResult result = searcher.interceptFreeBallNew(ball.currentP3d, {.timeStep = FINE_STEP});
    formationsToLooseBall(result);
    return result;
}

cPlayResult cMatch::processSlidingTackle() {
    constexpr float push = 1.8f;
    cPlayer* tackler = player({playerOnBall, teamInPlay});
    if (!tackler) return processFreeBall();
    if (const auto whistle = tackler->checkWhistle()) {
        action = whistle->action;
        return *whistle;
    }
    const v3d velocity = ball.getVelocity(0) + tackler->getVelocity(0) * push;
    ball.setPlayer(nullptr);
    ball.kickP3d(ball.getPosition(0), velocity, false, false);
    const cPlayResult result = tackler->interceptFreeBallNew(ball.currentP3d, {.timeStep = COARSE_STEP});
    formationsToLooseBall(result);
    return result;
}

cPlayResult cMatch::processHittingPost() {
    cPlayer* shooter = player({prevPlayerOnBall, prevTeamInPlay});
    if (!shooter) return processFreeBall();
    const v3d hit = ball.getPosition(0);
    ball.setPlayer(nullptr);
    const v3d rebound = engineStateInfo.get(key::pVel, ball.getVelocity(0));
    ball.kick(shooter->calcFreeBall(rebound, meConst::BALL_GRAVITY), false, false);
    cPlayResult result = shooter->interceptFreeBallNew(ball.currentP3d, {.timeStep = FINE_STEP});
    if (result.engineState == engineStates::GOAL) result.engineStateInfo.take(key::shotInfo, engineStateInfo);
    formationParams.Set(shooter->team, result.t, hit, teamInPlay);
    shooter->endPlan();
    return result;
}
