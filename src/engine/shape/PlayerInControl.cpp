/*
 * Lets the man on the ball of the side in play decide, passes his result to setMatchState and then
 * prepares the formation for the place and time at which that result ends.
 */
#include "engine/shape/cTeam.h"
#include "engine/timeline/cMatch.h"

#include <cmath>

using enum engineStates::Code;

void cTeam::processPlayerInControl() {
    if (match.teamInPlay != homeAway) return;
    cPlayer* onBall = players.find(match.playerOnBall);
    if (!onBall) onBall = GetNearestPlayerQuick(match.ball.getPosition(0), -1, true).player;
    std::optional<cPlayResult> result;
    if (match.engineState == KEEPER_MAKING_SAVE) result = onBall->processKeeperMakingSave(false, 0);
    // A save that brings no result falls through to here, as do the other states.
    if (!result) result = onBall->orchestrate();
    setMatchState(*result);

    constexpr float wide = 20, wideBias = 0.3f;
    const v3d pos = pitchPos(onBall->getPosition(0));
    const bool isWideAttack = std::abs(pos.y) > wide && pos.x > 0;
    if (match.engineState == KEEPER_MAKING_SAVE || match.nextEngineState == CARD_DECISION) return;
    match.formationParams.Set(*this, result->t, match.ball.getPosition(result->t), result->teamInPlay,
                              isWideAttack ? wideBias : 0);
}
