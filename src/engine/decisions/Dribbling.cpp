#include "engine/Angles.h"
#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float TOUCH_STEP = 1.0f / 15;
constexpr float AT_HIS_FEET = 2.5f;                     // metres: a challenge, not a touch cut out
constexpr float HARD_TACKLING[] = {0, 0, 0.07f, 0.13f}; // by the tackling style

// Touch and error by skill; both shrink the better and the fresher he is
float withSkill(const cPlayer& player, float worst, float skillful) {
    return worst - skillful * player.attributes.dribbling * (0.82f + 0.18f * player.freshness);
}

// The ball rolls so hard that it gets there when he does.
p3d rollAlong(cPlayer& player, v3d target, float time) {
    const v3d ball = player.match.ball.getPosition(0);
    const float friction = ball.z > 0.05f ? 0.1f : 0.5f;
    const float drag = friction / meConst::BALL_MASS;
    const float speed = std::max(v3d::distXY(ball, target) * drag / (1 - std::exp(-drag * time)), 0.1f);
    const p3d flight = player.calcKick({.target = target,
                                        .speedRange = {speed, speed},
                                        .friction = friction,
                                        .airFriction = friction,
                                        .stayFlat = true});
    player.match.ball.kick(flight, false, false);
    return flight;
}

void showTouch(cPlayer& player, PlayerAnimation kind, float time) {
    cPlayerAnimation touch;
    touch.animationID = kind;
    touch.time = player.match.time + time;
    touch.contactPos = player.match.ball.getPosition(time);
    player.AddPlayerAnimation(touch);
}

} // namespace

float cPlayer::getSlowDribbleSpeed() {
    const float slowest = match.host.switches.slowDribbles ? 0.6f : 0.8f;
    return maxSpeed(true) * (slowest + 0.1f * attributes.dribbling) * (0.87f + 0.13f * freshness);
}

float cPlayer::dribbleKickLength() const {
    return withSkill(*this, 2, 1.5f);
}

float cPlayer::dribbleError() const {
    return withSkill(*this, 3, 1.8f);
}

namespace {

// One touch: where the ball goes, and how closely he follows
struct Touch {
    v3d target;
    v3d followTo;
    float speed;

    Touch(cPlayer& player, const Info& info) {
        const v3d own = player.getPosition(0);
        const auto direction = static_cast<float>(player.team.goalDirection);
        const v3d goal = cPlaces::goal[player.team.attackedEnd()];
        v3d way = info.get(key::direction, {direction, 0, 0});
        if (own.x * direction > 24) way = v3d::normalize(goal - own);

        const bool standsOff = info.has(key::standoff);
        speed = standsOff ? 4 : player.getSlowDribbleSpeed();
        const v3d vel = player.run.velocity(0);
        const float along = v3d::dot(vel, way);
        float error = 0, length = 0;
        bool ordinary = false;
        if (along < -0.1f) { // he turns on the ball first
            way = v3d::normalize(v3d::normalize(vel) + way);
            length = error = 0.5f;
        } else if (standsOff) {
            length = 1 + player.match.rand.Float();
        } else {
            ordinary = true;
            const float nearGoal = v3d::dist(own, goal) < 20 ? 0.6f : 1;
            length = std::max((0.5f * along + player.dribbleKickLength()) * nearGoal, 1.0f);
            error = std::min(length, player.dribbleError());
        }
        target = own + way * length;
        if (!cSoccerEngine::isOnPitch(target, 2)) target = clampToPitch(target, 2);
        const float share = player.match.rand.Float();
        target += player.match.rand.randXY(error * share);
        const bool followsBehind = ordinary && v3d::dist(own, target) > 0.7f;
        followTo = followsBehind ? v3d::distanceFrom(target, 0.7f, own) : target;
    }
};

PlayerAnimation dribbleAnimation(cPlayer& player, float time) {
    const float turn = cRot::clamp(player.rot.angle(time) - player.rot.angle(0));
    if (turn < -PI / 4) return PlayerAnimation::DRIBBLE_LEFT;
    if (turn > PI / 4) return PlayerAnimation::DRIBBLE_RIGHT;
    return player.match.rand.Float() < 0.15f ? PlayerAnimation::DRIBBLE : PlayerAnimation::UNKNOWN;
}

// Two headings that differ little: the challenge comes from behind or from the side
bool comesFromBehind(cPlayer& dribbler, cPlayer& challenger, float time) {
    const v3d vel = dribbler.getVelocity(time);
    if (vel.lengthSquared() >= 30.25f) return false;
    const float apart =
        cRot::clamp(cRot::vectorToAngle({}, vel) - cRot::vectorToAngle({}, challenger.getVelocity(time)));
    return std::abs(apart) < 1.5f;
}

int tacklingStyle(const cPlayer& player, bool careful) {
    const int style = player.team.inst.tacklingstyle;
    return careful ? std::max(style - 2, 1) : style;
}

bool isDefender(const cPlayer& player) {
    using enum Tactics::TacticalPos;
    const Tactics::TacticalPos position = player.currentTacticalPos;
    return position == DC || position == DLR || position == DM || position == DMLR;
}

bool winsDuel(cPlayer& challenger, cPlayer& dribbler) {
    float evasion = HARD_TACKLING[tacklingStyle(dribbler, false)] + dribbler.attributes.dribbling;
    float strength = challenger.attributes.oneOnOnes + 0.3f;
    if (challenger.isKeeper()) {
        evasion *= 0.2f;
    } else {
        const bool booked = challenger.team.squad.getYCs(challenger.playerNum - 1) > 0;
        strength = HARD_TACKLING[tacklingStyle(challenger, booked)] + challenger.attributes.tackling
                   + (isDefender(challenger) ? 0.5f : 0.2f);
    }
    const float chance = std::pow((strength - evasion + 1) / 2, 0.25f);
    return dribbler.match.rand.Float() <= chance;
}

Info tackleInfo() {
    return {{key::type, "tackle"}, {key::interceptVel, v3d{}}};
}

} // namespace

// One touch and the way after it; the opponents have until then to win the ball.
cPlayResult cPlayer::dribble(const Info& info) {
    standOff = info.has(key::standoff);
    if (!standOff) team.holdUpCount *= 1.1f;
    const Touch touch(*this, info);
    move(touch.followTo, 1, touch.speed, 0);
    const float facing = cRot::vectorToAngle(getPosition(0), touch.followTo);
    rot = cRot::moveTo(rot.angle(0), facing, rot.angvel(0), 0, 0, 6, 60);
    const float interval = std::max(run.stop, 0.01f);
    const p3d flight = rollAlong(*this, touch.target, interval);

    flight.genPoints(match.ball, interval, TOUCH_STEP);
    const std::vector<int> samples = p3d::prunePoints(match.ball, match.ball.posListLength);
    const std::vector<int> busy = team.otherTeam->getIndependent(false);
    cTeam::PathCheck path{.posList = match.ball.posList,
                          .idxList = samples,
                          .timeStep = TOUCH_STEP,
                          .first = static_cast<int>(samples.size()) - 1,
                          .tolerance = 1};
    std::optional<cPlayResult> slide = team.otherTeam->sliderCheckInterception(path);
    path.tolerance = 0.05f;
    path.ignore = busy;
    cInterception cut = standOff ? cInterception{} : team.otherTeam->checkInterception(path);
    const MatchSwitches& switches = match.host.switches;
    if ((switches.noTackles || switches.weakComputer) && match.managedTeam == team.homeAway) {
        slide.reset();
        cut = {};
    }
    const float cutTime =
        cut.player ? std::max(static_cast<float>(samples[cut.index]) * TOUCH_STEP, 0.001f) : interval;
    if (slide && (!cut.player || slide->t <= cutTime)) return losesToSlide(std::move(*slide));
    const actions action = info.get(key::intent) == subPlan::STANDOFF ? actions::STANDOFF : actions::DRIBBLE;
    return cut.player ? isChallenged(cut, cutTime, action) : runsOn(interval, action);
}

cPlayResult cPlayer::losesToSlide(cPlayResult slide) {
    cPlayer& slider = team.otherTeam->cached(slide.playerOnBall);
    slide.engineStateInfo = Info{{key::type, "tackle"}, {key::fallOver, this}};
    createFoulCheck(*this, slider, tackleTypes::SLIDE, slide.engineStateInfo);
    return slide;
}

cPlayResult cPlayer::runsOn(float interval, actions action) {
    const PlayerAnimation touch = dribbleAnimation(*this, interval);
    if (touch != PlayerAnimation::UNKNOWN
        && !WillPlayerAnimationsOverlap(std::array{touch}, match.time + interval)) {
        showTouch(*this, touch, interval);
    }
    cPlayResult result{interval, engineStates::PLAYER_IN_CONTROL, {}, team.homeAway, action, playerNum};
    const auto exit = p3d::collidePoints(match.ball, match.ball.posListLength, true, TOUCH_STEP, 0);
    if (exit && exit->t <= interval) { // later it has had his next touch
        const DeadBall dead = createDeadBallEngineStateInfo(*exit);
        result.t = exit->t;
        result.engineState = dead.engineState;
        result.engineStateInfo = dead.engineStateInfo;
    }
    return result;
}

cPlayResult cPlayer::isChallenged(const cInterception& cut, float time, actions action) {
    cPlayer& challenger = *cut.player;
    const v3d point = match.ball.getPosition(time);
    tackleTypes type = tackleTypes::NONE;
    bool keepsIt = false;
    challenger.removeRun();
    challenger.move(point, 2, challenger.maxSpeed(true), time, 0, 1.2f);
    challenger.rot = cRot::rotFromRun(challenger.run, challenger.rot.angle(0), 5);
    if (v3d::dist(point, getPosition(time)) < AT_HIS_FEET) {
        if (comesFromBehind(*this, challenger, time)) {
            keepsIt = true;
            challenger.removeRun();
            challenger.move(v3d::distanceFrom(point, 3, challenger.getPosition(0)), 1, 9, 0);
        } else {
            type = challenger.getTackleType(cut, point, time);
            keepsIt = !winsDuel(challenger, *this);
        }
    }
    showTouch(challenger, challenger.GetTackledAnim(), time);
    challenger.form.AddWinOrLoss(defender, !keepsIt, formEvents::defenderTackle);
    form.AddWinOrLoss(midfield | forward, keepsIt, formEvents::dodgedTackle);
    if (keepsIt) return {time, engineStates::PLAYER_IN_CONTROL, {}, team.homeAway, action, playerNum};
    return losesBall(challenger, type, time);
}

cPlayResult cPlayer::losesBall(cPlayer& winner, tackleTypes type, float time) {
    Info info = tackleInfo();
    const bool near = v3d::dist(startPosition, winner.startPosition) < 1.5f;
    if (match.rand.Float() < 0.5f) {
        if (near) info.set(key::fallOver, this);
    } else {
        showTouch(*this, PlayerAnimation::TACKLE_REACTION, time);
    }
    winner.playerDecisions = &winner.defendingPlayerDecisions;
    winner.playerDecisions->Reset();
    winner.playerDecisions->decisionTime = match.time;
    winner.defendingPlayerDecisions[eDefensiveDecisions::INTERCEPT].SetAsCompleted(1);
    createFoulCheck(*this, winner, type, info);
    return {time, engineStates::INTERCEPT, info, winner.team.homeAway, actions::INTERCEPT, winner.playerNum};
}

// Turns with the ball, so that he can kick it in the next state; the receiver sets off meanwhile.
cPlayResult cPlayer::turnToAngle(const Info& info) {
    const cFootTurnRes footTurn = info.at(key::footTurn);
    const float time = std::max(footTurn.turn.time, 0.01f);
    rot = cRot::moveToTime(rot.angle(0), footTurn.turn.targetAngle, rot.angvel(0), time, 0, 60, 120);
    move(v3d::flattenZ(footTurn.playerPos), 2, 0, time);
    const p3d flight =
        rollAlong(*this, v3d::flattenZ(footTurn.playerPos + footTurn.offsetFromBall), run.stop);

    cPlayResult result{time, engineStates::PLAYER_IN_CONTROL, {}, team.homeAway, actions::TURN, playerNum};
    if (!cSoccerEngine::isOnPitch(match.ball.getPosition(time), 0)) {
        flight.genPoints(match.ball, time, meConst::gTimeStep);
        const auto exit =
            p3d::collidePoints(match.ball, match.ball.posListLength, false, meConst::gTimeStep, 0);
        if (exit) {
            const DeadBall dead = createDeadBallEngineStateInfo(*exit);
            return {std::max(exit->t, 0.01f),
                    dead.engineState,
                    dead.engineStateInfo,
                    team.homeAway,
                    actions::NONE,
                    playerNum};
        }
    }
    if (cPlayer* receiver = footTurn.receiver) {
        const v3d place = footTurn.receiverPos;
        const float arrival = footTurn.interceptTime;
        receiver->removeRun();
        const bool inTime = receiver->interceptPoint(place, arrival, 0, 0);
        receiver->move(place, inTime ? 2 : 1, receiver->maxSpeed(true), arrival);
    }
    return result;
}
