#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <optional>

namespace {

using enum engineStates::Code;
using Look = cPerson::RotationData;
using Choice = std::optional<Look>;

constexpr float STEP = 0.3f;    // seconds after which he looks up again
constexpr float TURN_SPEED = 6; // radians a second
constexpr float TURN_ACCELERATION = 60;
constexpr v3d CENTRE_SPOT{};

const Look WHERE_HE_GOES{cPerson::RotationMethod::VELOCITY};
const Look THE_BALL{cPerson::RotationMethod::BALL};

Look at(const v3d& point) {
    return {cPerson::RotationMethod::POINT, nullptr, point};
}
Look at(cPlayer* player) {
    return {cPerson::RotationMethod::PLAYER, player};
}

// The posture in which his last fall or card left him; a missed shot only for a moment
PlayerAnimation postureOf(const cPlayer& player, float time) {
    using enum PlayerAnimation;
    constexpr float upset = 3; // seconds
    PlayerAnimation posture = UNKNOWN;
    for (const cPlayerAnimation& animation : player.animationList) {
        const float since = player.match.time + time - animation.time;
        const bool isOver = animation.animationID == GET_UPSET && since > upset;
        if (since >= 0 && !isOver && animation.animationID >= FOULED && animation.animationID <= GET_UPSET) {
            posture = animation.animationID;
        }
    }
    return posture;
}

Choice inCeremonies(cPlayer& player, float time) {
    const cMatch& match = player.match;
    const indyTypes busy = player.getIndyType(time);
    if (busy == indyTypes::SLIDING || busy == indyTypes::FALLING || busy == indyTypes::INJURED)
        return WHERE_HE_GOES;
    if (match.engineState == KICK_OFF_PREPARE) return THE_BALL;
    if (match.engineState == KICKOFF_LINEUP_SHAKE) {
        cTeam& others = *player.team.otherTeam;
        return at(&others.cached(others.getClosePlayer(player.getPosition(0), 0, {})));
    }
    return {};
}

Choice inShootout(cPlayer& player) {
    const cMatch& match = player.match;
    const EngineState state = match.engineState;
    if (player.isKeeper() && state >= SHOOTOUT_PREPARE && match.nextEngineState != SHOOTOUT_CELEBRATE) {
        return state == SHOOTOUT_PREPARE ? WHERE_HE_GOES : at(CENTRE_SPOT);
    }
    if (state < SHOOTOUT_RUN_DOWN || state > SHOOTOUT_PENALTY) return {};
    if (player.isPOB())
        return at(v3d{52.0f * static_cast<float>(match.engineStateInfo.get(key::goalDir, 1)), 0, 0});
    if (state == SHOOTOUT_RUN_DOWN) return THE_BALL;
    return {};
}

Choice asKeeper(cPlayer& player) {
    const cMatch& match = player.match;
    const EngineState state = match.engineState;
    if (player.isKeeper()) {
        for (const Info& info : {match.engineStateInfo, match.prevEngineStateInfo}) {
            if (cPlayer* taker = info.get(key::shotTaker)) return at(taker);
        }
    }
    const bool holds = match.ball.getPlayer(0) == &player;
    if (holds && (state == KEEPER_KICK_RUN_UP || (state == KEEPER_KICK_PAUSE && player.isKeeper()))) {
        return at(CENTRE_SPOT);
    }
    if (holds) return WHERE_HE_GOES;
    if (!player.isKeeper()) return {};
    if (state == GOAL_KICK_RUN_UP) return at(CENTRE_SPOT);
    if (state < SHOOTOUT_PREPARE) return THE_BALL;
    return {};
}

// A side turns to the man who made its day.
Choice inJoy(cPlayer& player) {
    cMatch& match = player.match;
    const Info& info = match.engineStateInfo;
    if (match.nextEngineState == SHOOTOUT_CELEBRATE && info.has(key::celebrator)) {
        const int hero = info.at(key::celebrator);
        const bool won = player.team.homeAway == info.get(key::winners, NO_SIDE);
        return won && hero != player.playerNum ? at(&player.team.cached(hero)) : WHERE_HE_GOES;
    }
    if (match.engineState == GOAL && info.has(key::players)) {
        cPlayer* scorer = match.player(info.at(key::players)[0]);
        return scorer && scorer != &player && &scorer->team == &player.team ? at(scorer) : WHERE_HE_GOES;
    }
    if (match.engineState == HALF_END_DEPART || match.engineState == GOAL) return WHERE_HE_GOES;
    return {};
}

Choice afterFoul(cPlayer& player, float time) {
    using enum PlayerAnimation;
    const EngineState state = player.match.engineState;
    const PlayerAnimation posture = postureOf(player, time);
    if (posture == GET_UP_INJURED || posture == SENT_OFF || posture == GET_UPSET) return WHERE_HE_GOES;
    const bool card = (state >= YELLOW_CARD && state <= RED_CARD)
                      || (state >= CARD_DECISION && state <= SECOND_YELLOW_CARD);
    if (card && posture != FOULED) return Look{cPerson::RotationMethod::REFEREE};
    if (state == SUB_START) return WHERE_HE_GOES;
    return {};
}

Choice onTheBall(cPlayer& player, float time) {
    cMatch& match = player.match;
    if (!player.isPOB() && !player.isNextPOB()) return {};
    const cPlayerAnimation* kick = player.isKeeper() ? nullptr : player.GetAnimationAtTime(time);
    if (kick && kick->targetPos != v3d{})
        return Look{cPerson::RotationMethod::TARGET, nullptr, kick->targetPos};
    cPlayer* kicker = match.player({match.playerOnBall, match.teamInPlay});
    const bool comesSoon = match.nextStateTime - match.time - time < 0.8f;
    if (player.isNextPOB() && kicker && kicker != &player && comesSoon) return at(kicker);
    return WHERE_HE_GOES;
}

Look inPlay(cPlayer& player, float time) {
    const bool runs = player.getVelocity(time).lengthSquared() > meConst::FACE_BALL_THRESHOLD_SQRD
                      || player.getVelocity(time + STEP).lengthSquared() > meConst::FACE_BALL_THRESHOLD_SQRD;
    return runs || player.match.engineState == SHOOTOUT_CELEBRATE ? WHERE_HE_GOES : THE_BALL;
}

Look choose(cPlayer& player, float time) {
    if (Choice look = inCeremonies(player, time)) return *look;
    if (Choice look = inShootout(player)) return *look;
    if (Choice look = asKeeper(player)) return *look;
    if (Choice look = inJoy(player)) return *look;
    if (Choice look = afterFoul(player, time)) return *look;
    if (Choice look = onTheBall(player, time)) return *look;
    return inPlay(player, time);
}

} // namespace

float cPlayer::oldGetRotation(float time) {
    const Look look = choose(*this, time);
    switch (look.method) {
    case RotationMethod::BALL:
        return getRotationToFaceBall(time);
    case RotationMethod::POINT:
        return getRotationToFacePoint(look.point, time);
    case RotationMethod::PLAYER:
        return getRotationToFacePlayer(*look.facingPlayer, time);
    case RotationMethod::REFEREE:
        return getRotationToFaceReferee(time);
    case RotationMethod::TARGET:
        return getRotationToFaceTarget(look.point, time, true);
    default:
        return getRotationFromVel(time);
    }
}

void cPlayer::updateRotation(float interval) {
    if (rot.flag != 0) return; // an action has turned him already
    rot = cRot(rot.angle(0), rot.angvel(0), 0, 0);
    float time = 0;
    auto turnUntil = [&](float end) {
        rot.append(oldGetRotation(end), 0, TURN_ACCELERATION, 2, end - time, 40);
        time = end;
    };
    if (!match.host.InFastMode) {
        while (interval - time > STEP + 0.01f) turnUntil(time + STEP);
    }
    turnUntil(interval);
}

float cPlayer::getRotationToFacePoint(const v3d& point, float time) {
    currRotationData = {RotationMethod::POINT, nullptr, point};
    return cRot::vectorToAngle(getPosition(time), point);
}

float cPlayer::getRotationToFaceReferee(float time) {
    currRotationData.method = RotationMethod::REFEREE;
    return cRot::vectorToAngle(getPosition(time), match.referee.getPosition(time));
}

float cPlayer::getRotationToFaceTarget(const v3d& target, float time, bool updateRotType) {
    if (updateRotType) currRotationData = {RotationMethod::TARGET, nullptr, target};
    if (match.engineState == THROW_IN && isPOB()) return cRot::vectorToAngle({0, startPosition.y, 0}, {});
    const v3d own = getPosition(time);
    return v3d::dist(own, target) > 0.001f ? cRot::vectorToAngle(own, target) : rot.angle(time);
}

// How long he needs until he stands beside the ball and can play it to `end` with the chosen foot
cTurnRes cPlayer::turnToFaceTarget(const v3d& start, const v3d& end, const Arc& kickArc, float interval,
                                   cFootTurnRes& footTurn, PlayerAnimation anim) {
    const float toEnd = cRot::vectorToAngle(start, end);
    const bool left = footTurn.foot == Foot::LEFT;
    cTurnRes turn;
    turn.time =
        cRot::turnTimeArc(rot.angle(interval), toEnd - kickArc[left ? 1 : 0], toEnd + kickArc[left ? 0 : 1],
                          rot.angvel(interval), turn.targetAngle, TURN_SPEED, TURN_ACCELERATION);
    footTurn.offsetFromBall = getOffsetFromBall(turn.targetAngle, footTurn.foot, anim);
    const v3d place = getPosition(interval) - footTurn.offsetFromBall;
    turn.time = std::max(turn.time, getInterceptPointTime(place, 0) - interval);
    if (turn.time < 0.01f) turn.time = 0;
    footTurn.playerPos = run.position(turn.time + interval);
    turn.success = cSoccerEngine::isOnPitch(footTurn.playerPos - footTurn.offsetFromBall, 0.2f);
    return turn;
}

void cPlayer::pause(float time, indyTypes type) {
    run = cRun::runToStop(getPosition(0), getVelocity(0), 20);
    run.combine(cRun::standStill(run.endPosition(), time));
    moved = true;
    setIndependent(type, 0, run.stop);
}

float cPlayer::formationsToPos(const v3d& pos, Side teamInPlay,
                               const cFormation::cFormationOptions& options) {
    const float own = match.team(teamInPlay).formationToBallPos(pos, teamInPlay, options);
    const float others = match.team(otherTeam(teamInPlay)).formationToBallPos(pos, teamInPlay, options);
    return std::max({own, others, 0.1f});
}
