#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

namespace {

// What a kick needs to know; with a turn before it, the turn comes first and hands the rest on
Info prepared(subPlan kick, const Info& from) {
    const bool turns = from.get(key::nextIntent) == subPlan::TURN;
    Info info{{key::intent, turns ? subPlan::TURN : kick}, {key::footTurn, from.get(key::footTurn)}};
    if (turns) info.set(key::nextIntent, kick);
    return info;
}

bool turnsFirst(const Info& info) {
    return info.get(key::nextIntent) == subPlan::TURN;
}

} // namespace

void cPlayer::runPlan(cPlan& plan, Info actionInfo, float interval) {
    const subPlan intent = plan.intent;
    switch (intent) {
    case subPlan::DRIBBLE:
        break; // stays until it is carried out
    case subPlan::PASS:
        passPlan(plan, actionInfo, intent, interval);
        break;
    case subPlan::SHOOT:
        shootPlan(plan, actionInfo, intent, interval);
        break;
    case subPlan::LONG_BALL:
    case subPlan::SPACE_BALL:
        longKickPlan(plan, actionInfo, intent, interval);
        break;
    default:
        match.planNext.reset();
    }
}

void cPlayer::passPlan(cPlan& /*plan*/, const Info& actionInfo, subPlan intent, float /*interval*/) {
    Info info = prepared(intent, actionInfo);
    info.set(key::animId, actionInfo.get(key::animId, PlayerAnimation::PASS_SHORT));
    info.set(key::alongGround, true);
    info.take(key::passPos, actionInfo);
    info.take(key::kickSpeed, actionInfo);
    info.take(key::backpass, actionInfo);
    match.preActionInfo = info;
}

void cPlayer::shootPlan(cPlan& /*plan*/, const Info& actionInfo, subPlan intent, float interval) {
    if (!turnsFirst(actionInfo)) lineUpForKick(actionInfo.get(key::footTurn), interval);
    match.preActionInfo = prepared(intent, actionInfo);
}

void cPlayer::longKickPlan(cPlan& /*plan*/, const Info& actionInfo, subPlan intent, float interval) {
    if (!turnsFirst(actionInfo)) lineUpForKick(actionInfo.get(key::footTurn), interval);
    Info info = prepared(intent, actionInfo);
    info.take(key::passPos, actionInfo);
    info.take(key::curl, actionInfo);
    info.take(key::radius, actionInfo);
    info.take(key::crossWeight, actionInfo);
    info.take(key::alongGround, actionInfo);
    info.take(key::angle, actionInfo);
    info.take(key::speedRange, actionInfo);
    match.preActionInfo = info;
}

void cPlayer::lineUpForKick(const cFootTurnRes& footTurn, float interval) {
    if (footTurn.playerPos != v3d{}) move(v3d::flattenZ(footTurn.playerPos), 2, 0, interval);
}

void cPlayer::endPlan() {
    match.planNext.reset();
}

bool cPlayer::inControl() const {
    return match.prevAction == actions::DRIBBLE || match.prevAction == actions::CONTROL;
}

cPlayResult cPlayer::orchestrate() {
    team.otherTeam->botSlideTackle();
    standOff = false;
    if (std::optional<cPlayResult> whistle = checkWhistle()) {
        match.planNext.reset();
        return *whistle;
    }
    const Info info = match.preActionInfo;
    match.kickReceiverTemp = info.get(key::footTurn).receiver;
    return carryOut(info);
}

cPlayResult cPlayer::carryOut(Info info) {
    auto kicked = [&](cPlayResult result, float pauseTime) {
        match.planNext.reset();
        if (!moved && pauseTime > 0) pause(pauseTime, indyTypes::PASSING);
        return result;
    };
    switch (info.get(key::intent)) {
    case subPlan::DRIBBLE:
        return kicked(dribble(info), 0);
    case subPlan::TACKLE:
        return kicked(tackle(info), 0);
    case subPlan::PASS:
        return kicked(pass(info), 0.5f);
    case subPlan::SHOOT:
        return kicked(shoot({}), 0.5f);
    case subPlan::SPACE_BALL:
        info.set(key::pruneUp, pruneUpOf(team.homeAway));
        if (info.get(key::alongGround)) return kicked(spaceBallAlongGround(info), 0);
        return kicked(longBall(info), 0.7f);
    case subPlan::LONG_BALL:
        if (!info.has(key::pruneUp)) info.set(key::pruneUp, pruneUpOf(team.homeAway));
        return kicked(longBall(info), 0.7f);
    case subPlan::STANDOFF:
        return standoff(info);
    case subPlan::CONTROL:
        return control(info);
    case subPlan::CATCH_BALL:
        return keeperCatchBall(team.goalDirection, false);
    case subPlan::TURN:
        return turnToAngle(info);
    case subPlan::PUNCH_BALL:
        return keeperPunchBall(info);
    default:
        return {};
    }
}

// He keeps the ball moving across, half towards the goal, and waits for support.
cPlayResult cPlayer::standoff(const Info& info) {
    const v3d toGoal = v3d::normalize(cPlaces::goal[team.attackedEnd()] - getPosition(0));
    const auto side = static_cast<float>(match.rand.Toss(0.5f));
    const v3d direction = v3d::normalize(v3d{-toGoal.y, toGoal.x, 0} * side + toGoal * 1.75f);
    if (info.get(key::standoff)) team.holdUpCount += 1;
    return dribble({{key::intent, subPlan::DRIBBLE}, {key::standoff, true}, {key::direction, direction}});
}
