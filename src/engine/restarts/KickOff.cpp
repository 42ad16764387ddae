#include "engine/restarts/RestartMoves.h"

#include <algorithm>

using namespace restarts;
using enum engineStates::Code;

namespace {

constexpr float HALF_PI = 1.5707964f;
constexpr float FACES_TOUCHLINE = 0;

v3d besideCentreSpot(const cTeam& side) {
    return {-0.2f * static_cast<float>(side.goalDirection), 0, 0};
}

// The pass when the taker has no better idea: to the second man at the spot.
Info passToNearest(cTeam& side) {
    constexpr float ownHalf = -2;
    const std::array<int, 2> closest = side.getClosestPlayers({}, {}, {}, nullptr, ownHalf);
    cPlayer& receiver = side.players.at(closest[1]);
    cFootTurnRes turn;
    turn.receiver = &receiver;
    turn.receiverPos = receiver.getPosition(0);
    return {{key::intent, subPlan::PASS},
            {key::footTurn, turn},
            {key::passPos, turn.receiverPos},
            {key::kickSpeed, cMatchSetup::kick.place},
            {key::alongGround, true}};
}

} // namespace

void cTeam::processLineup() {
    constexpr float firstState = 0.5f, lineUp = 45;
    if (match.teamInPlay != homeAway) return;
    cPlayResult next{.engineStateInfo = match.engineStateInfo,
                     .teamInPlay = match.teamInPlay,
                     .playerOnBall = match.playerOnBall};
    switch (match.engineState) {
    case MATCH_FIRST_STATE:
        next.engineState = KICKOFF_LINEUP_SHAKE;
        next.t = firstState;
        break;
    case KICKOFF_LINEUP_SHAKE:
        if (!match.host.InFastMode) match.host.StartGameIntro();
        next.engineState = KICKOFF_LINEUP_TO_FORMATION;
        next.t = lineUp;
        break;
    default: {
        constexpr int sprint = 3;
        const KickOffReturn how{.speed = sprint, .teamInPlay = homeAway, .faceBall = true};
        float others = 0, ours = 0;
        otherTeam->returnPlayersToKickOffPositions(how, &others);
        returnPlayersToKickOffPositions(how, &ours);
        next.engineState = KICK_OFF_PREPARE;
        next.t = std::max(others, ours);
    }
    }
    setMatchState(next);
}

namespace {

// The officials go back to the halfway line at once. They think at the time of the picture, which mustn't
// move the clock of the play.
void alertOfficials(cMatch& match) {
    const float now = match.simTime;
    match.referee.alert(alerts::KICK_OFF, match.time);
    for (cLinesman& linesman : match.linesmen) linesman.alert(alerts::KICK_OFF, match.time);
    match.simTime = now;
}

// After a change of players the sides may be far from their places: everybody waits for the slowest.
void prepareKickOff(cTeam& side, cMatch& match) {
    constexpr float atHalfStart = 1, afterGoal = 3, stands = 1;
    if (match.halfStart) alertOfficials(match);
    const cTeam::KickOffReturn walk{.speed = match.halfStart ? 0 : 1, .teamInPlay = match.teamInPlay};
    float ours = 0, others = 0;
    const std::array<int, 2> nearest = side.returnPlayersToKickOffPositions(walk, &ours);
    side.otherTeam->returnPlayersToKickOffPositions(walk, &others);

    cPlayer& taker = side.players.at(nearest[0]);
    float duration = atHalfStart;
    if (match.halfStart) {
        taker.run.used = true;
    } else {
        const float pace = cRun::randSpeed(match.rand, "sprint");
        duration = std::max({afterGoal, sendTo(taker, besideCentreSpot(side), pace, stands), ours, others});
    }
    turnTo(taker, FACES_TOUCHLINE);
    match.ball.setPlayer(nullptr);
    match.ball.move({});
    side.setMatchState({.t = duration,
                        .engineState = KICK_OFF_DECISION,
                        .engineStateInfo = {{key::type, "kickOff"},
                                            {key::taker, nearest[0]},
                                            {key::kickOffReceiver, nearest[1]}},
                        .teamInPlay = side.homeAway,
                        .playerOnBall = nearest[0]});
}

void decideKickOff(cTeam& side, cMatch& match) {
    constexpr float duration = 3;
    const cTeam::KickOffReturn placed{
        .teamInPlay = side.homeAway, .keepUnmoved = true, .faceBall = true, .keepKicker = true};
    side.otherTeam->returnPlayersToKickOffPositions(placed);
    const std::array<int, 2> nearest = side.returnPlayersToKickOffPositions(placed);
    cPlayer& taker = side.players.at(nearest[0]);
    Info options = taker.selectAction(specialShotTypes::KICKOFF);
    if (!options.has(key::footTurn) || !options.at(key::footTurn).receiver) options = passToNearest(side);
    const cFootTurnRes turn = options.at(key::footTurn);
    const float pace = cRun::randSpeed(match.rand, "sprint");
    sendTo(taker, besideCentreSpot(side), pace, duration);
    turnTo(taker, FACES_TOUCHLINE);
    side.setMatchState({.t = duration,
                        .engineState = KICK_OFF,
                        .engineStateInfo = {{key::type, "kickOff"},
                                            {key::taker, taker.playerNum},
                                            {key::kickOffReceiver, turn.receiver->playerNum},
                                            {key::passPos, options.get(key::passPos, turn.receiverPos)}},
                        .teamInPlay = side.homeAway,
                        .playerOnBall = taker.playerNum});
}

void kickOff(cTeam& side, cMatch& match) {
    cTeam::KickOffReturn placed{.teamInPlay = side.homeAway, .keepUnmoved = true};
    side.otherTeam->returnPlayersToKickOffPositions(placed);
    placed.faceBall = placed.keepKicker = true;
    side.returnPlayersToKickOffPositions(placed);

    cPlayer* taker = side.players.find(match.engineStateInfo.get(key::taker));
    if (!taker) taker = side.GetNearestPlayerQuick(match.ball.getPosition(0), -1, true).player;
    cPlayer* receiver = side.players.find(match.engineStateInfo.get(key::kickOffReceiver));
    if (!receiver || receiver == taker) {
        const std::array ignored{taker->playerNum};
        receiver = &side.players.at(side.getClosestPlayers({}, ignored, {}, nullptr, 1000)[0]);
    }
    const float facing = static_cast<float>(side.goalDirection) * HALF_PI;
    turnTo(*taker, facing);
    cFootTurnRes turn;
    turn.receiver = receiver;
    turn.receiverPos = receiver->getPosition(0);
    const float toReceiver = cRot::vectorToAngle(taker->getPosition(0), turn.receiverPos);
    turn.foot = cRot::clamp(toReceiver - facing) > 0 ? Foot::LEFT : Foot::RIGHT;
    const Info info{{key::intent, subPlan::PASS},
                    {key::footTurn, turn},
                    {key::kickSpeed, cMatchSetup::kick.place},
                    {key::alongGround, true},
                    {key::freeKick, true}};
    match.planNext = cPlan{subPlan::PASS, info};
    const cPlayResult result = taker->pass(info);
    match.planNext.reset();

    const cFormation::cFormationOptions options{.maxTime = result.t};
    side.formationToBallPos({}, side.homeAway, options);
    side.otherTeam->formationToBallPos({}, side.homeAway, options);
    if (match.halfStart) {
        match.periods[match.currentPeriod][cMatch::SIM_START] = match.time;
        match.halfStart = false;
    }
    side.setMatchState(result);
}

} // namespace

void cTeam::processKickOff() {
    if (match.teamInPlay != homeAway) return;
    if (match.engineState == KICK_OFF_PREPARE) return prepareKickOff(*this, match);
    match.engineState == KICK_OFF_DECISION ? decideKickOff(*this, match) : kickOff(*this, match);
}
