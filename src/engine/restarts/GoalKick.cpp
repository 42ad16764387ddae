#include "engine/restarts/RestartMoves.h"
#include "engine/team/Orders.h"

#include <algorithm>

using namespace restarts;
using enum engineStates::Code;

namespace {

struct GoalKick {
    cTeam& side;
    cMatch& match;
    cPlayer& keeper;
    Info info;
    cTeam::KickSpots spots;
    v3d formationPoint;
    v3d target{};   // around which both sides stand afterwards
    float time = 0; // of their runs

    void next(EngineState state, float after, int playerOnBall) const {
        side.setMatchState({.t = after,
                            .engineState = state,
                            .engineStateInfo = info,
                            .teamInPlay = side.homeAway,
                            .playerOnBall = playerOnBall});
    }
    void prepare();
    void chooseKind();
    void bringBack();
    void layBall();
    void runUp();
    void kick();
};

float lateralTarget(cRand& rand, int style) {
    const float around = rand.Float() - 0.5f;
    switch (style) {
    case BOTH_FLANKS:
        return (30 + 10 * around) * (rand.Float() < 0.5f ? 1.0f : -1.0f);
    case LEFT_FLANK:
        return 10 * around - 30;
    case RIGHT_FLANK:
        return 10 * around + 30;
    case MIDDLE:
        return 15 * around;
    default:
        return 1.6f * cSoccerEngine::pitchHalfWidth * around;
    }
}

void GoalKick::chooseKind() {
    constexpr float shortChance = 0.2f;
    const cInstructions inst = match.getTeamTactics(side.homeAway).inst;
    cRand& rand = match.rand;
    eGoalKickType kind = eGoalKickType::SHORT;
    v3d aim;
    if (rand.Float() >= shortChance) {
        const bool isLong = rand.Float() <= PassingStyle::of(inst).longGoalKicks;
        kind = isLong ? eGoalKickType::LONG : eGoalKickType::MID;
        aim.x = 5 * rand.Float() - 2.5f + (isLong ? 5 : -15);
        if (isLong) aim.y = lateralTarget(rand, inst.attackingstyle);
    }
    info.set(key::targetPos, side.pitchPos(aim));
    info.set(key::kickType, kind);
}

void GoalKick::prepare() {
    const cDeadballPlayerNum fetch =
        side.deadballPlayerSelect(keeper, spots.ball, formationPoint, "goalkick");
    chooseKind();
    info.set(key::takerNum, keeper.playerNum);
    next(GOAL_KICK_RETURN, fetch.time, fetch.playerNum);
}

void GoalKick::bringBack() {
    constexpr float again = 0.1f;
    const auto returned = side.deadballReturn(spots.ball, formationPoint, "goalkick");
    if (!returned) return next(GOAL_KICK_PREPARE, again, keeper.playerNum);
    next(returned->state == 1 ? GOAL_KICK_RUN_DOWN : GOAL_KICK_RETURN, returned->time, returned->playerNum);
}

void GoalKick::layBall() {
    placeBall(match, spots.ball);
    time = keeper.move(spots.kicker, 1, cRun::walkRange.min, 0);
    turnTowards(keeper, spots.ball);
    next(GOAL_KICK_RUN_UP, time, keeper.playerNum);
}

void GoalKick::runUp() {
    const float pace = cRun::randSpeed(match.rand, "sprint");
    time = runUpTo(keeper, match.ball.getPosition(0), pace);
    next(GOAL_KICK, time, keeper.playerNum);
}

void GoalKick::kick() {
    constexpr float safeDistance = 18, anyTime = 100;
    match.currentSetPiece = eFormationSetPiece::NONE;
    target = info.get(key::targetPos);
    const v3d ballNow = match.ball.getPosition(0);
    const bool isShort = info.get(key::kickType) == eGoalKickType::SHORT;
    cPlayer* receiver = nullptr;
    cPlayResult result;
    if (isShort) {
        cDecisionResult option{.type = static_cast<int>(eOnBallDecisions::PASS_FORWARDS)};
        float highScore = -1;
        keeper.getBestPassScore(option, highScore, true, specialShotTypes::OPEN_PLAY, anyTime, 0);
        const v3d meeting = option.options.get(key::passPos);
        const bool isSafe = option.options.has(key::passPos) && option.score != -1
                            && side.otherTeam->getPlayersInCircle(meeting, safeDistance, {}, 0).empty();
        if (isSafe) receiver = option.options.at(key::footTurn).receiver;
        if (receiver) {
            option.options.set(key::freeKick, true);
            target = meeting;
            result = keeper.pass(option.options);
        }
    }
    if (!receiver) {
        const std::array ignored{side.getKeeperNum()};
        receiver = side.players.find(side.getClosePlayer(target, 0, ignored));
        if (receiver) target = receiver->getPosition(0);
        result = keeper.longKick({.target = target,
                                  .radius = isShort ? 4.0f : 2.0f,
                                  .ignorePlayers = {&keeper},
                                  .curl = keeper.getCrossCurl(target, 0)});
    }
    keeper.AddPlayerAnimation({.animationID = PlayerAnimation::PASS_LONG,
                               .time = match.time,
                               .mirror = keeper.UsingLeftFoot(),
                               .targetPos = target,
                               .contactPos = ballNow});
    followThrough(keeper);
    if (receiver) side.otherTeam->block(*receiver, result.t);
    time = result.t;
    side.setMatchState(result);
}

} // namespace

void cTeam::processGoalKick() {
    const EngineState state = match.engineState;
    if (state != GOAL_KICK) match.currentSetPiece = eFormationSetPiece::GOAL_KICK;
    if (match.teamInPlay != homeAway) return;
    const float side = match.engineStateInfo.get(key::pPos).y < 0 ? -50.0f : 50.0f;
    GoalKick kick{*this,       match, teamPos.at(1), match.engineStateInfo, getGoalKickBallAndKickerPos(),
                  {0, side, 0}};
    switch (state) {
    case GOAL_KICK_PREPARE:
        kick.prepare();
        break;
    case GOAL_KICK_RETURN:
        kick.bringBack();
        break;
    case GOAL_KICK_RUN_DOWN:
        kick.layBall();
        break;
    case GOAL_KICK_RUN_UP:
        kick.runUp();
        break;
    default:
        kick.kick();
    }
    match.formationParams.Set(match.team(HOME), kick.time, kick.target, match.teamInPlay);
}
