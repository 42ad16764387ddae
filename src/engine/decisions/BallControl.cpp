#include "engine/Angles.h"
#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/decisions/Receivers.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float NEAR_GOAL = 18;

// Why he would play the ball as it comes; empty when he has to bring it down
std::string_view playsFirstTime(cPlayer& player, const v3d& ball) {
    using namespace cDecisionConstants;
    const cMatch& match = player.match;
    const actions before = match.prevActionTemp;
    const bool ownTouch = before == actions::CONTROL && match.playerOnBall == player.playerNum
                          && match.teamInPlay == player.team.homeAway;
    const bool comes = before == actions::PASS || before == actions::INTERCEPT || before == actions::SHOOT
                       || before == actions::LONG_BALL;
    if (!comes && !ownTouch) return REASON_CONTROL_PREVIOUS_ACTION;
    const float depth = player.team.pitchPos(ball).x;
    if (match.prevEngineStateTemp == engineStates::KEEPER_KICK && depth < 45)
        return REASON_CONTROL_KEEPER_PASS;
    if (v3d::dist(ball, cPlaces::goal[player.team.attackedEnd()]) < 14) {
        const float calm = player.attributes.composure * (1 + 0.2f * (1 - player.confidence.get(0)));
        if (player.match.rand.Float() < std::pow(calm, 2.5f)) return REASON_CONTROL_COMPOSED;
    }
    return {};
}

// The ball that arrives, and what makes it hard to take
struct Arrival {
    v3d ball;
    v3d spot;     // where he stands
    v3d own;      // his velocity
    v3d relative; // the ball's, as he feels it
    float space;  // 2: nobody is near, the ball may run a bit
    float ease;   // 1 for a team-mate's pass, and for a ball that he has touched already
    bool passed;

    Arrival(cPlayer& player, const v3d& ball, const v3d& spot, float interval) : ball(ball), spot(spot) {
        const cMatch& match = player.match;
        own = player.getVelocity(interval);
        relative = match.ball.getVelocity(interval) - own;
        space = player.team.otherTeam->CountPlayersInCircle(player.getPosition(interval), 6, interval) == 0
                    ? 2
                    : 1;
        passed = match.prevActionTemp == actions::PASS && match.teamInPlay == match.nextTeamInPlay;
        const bool ownTouch =
            match.prevActionTemp == actions::CONTROL && match.playerOnBall == player.playerNum;
        ease = passed || ownTouch ? 1 : std::min(interval, 1.0f);
    }
    float difficulty(const cPlayer& player, float speed) const {
        return (1 + 0.5f * (1 - player.attributes.control)) * (speed / 20) * (1.5f - ease) - 0.2f;
    }
    bool isGoodTouch(float difficulty) const {
        return passed || (difficulty < 0.3f && cSoccerEngine::pitchHalfWidth - std::abs(spot.y) > 10);
    }
};

// The ball jumps off his foot or knee.
v3d deflection(cPlayer& player, const Arrival& arrival, float hardness, float jump) {
    cRand& rand = player.match.rand;
    const v3d ground = v3d::flattenZ(arrival.relative);
    v3d vel = v3d::normScale(ground, -hardness * std::min(ground.length(), 20.0f));
    vel.z = jump * rand.minMax(6, 12);
    const float degrees = rand.Float() * 90 - 45;
    return v3d::rotateXY(vel, degrees * meConst::DEG_TO_RAD) + arrival.own;
}

v3d intoTheOpen(cPlayer& player, const Arrival& arrival, float interval, float stray, float speed) {
    const v3d open = player.findBestControl(interval);
    const float share = player.match.rand.Float();
    return arrival.own + (open + player.match.rand.randXY(stray * share)) * speed;
}

// The ball's velocity after a touch with the foot; none when no touch is needed
std::optional<v3d> footTouch(cPlayer& player, const Arrival& arrival, float interval) {
    const cTeam& team = player.team;
    float speed = arrival.relative.length();
    if (v3d::dist(arrival.ball, cPlaces::goal[team.dirIndex]) < NEAR_GOAL) speed /= 4;
    const float difficulty = arrival.difficulty(player, speed);
    if (difficulty <= 0) return std::nullopt;
    const float stray = 0.2f * difficulty * arrival.space;
    if (arrival.isGoodTouch(difficulty)) {
        return intoTheOpen(player, arrival, interval, stray, stray * std::min(3.0f, speed));
    }
    v3d vel = deflection(player, arrival, std::min(stray, 0.5f), std::min(stray, 0.5f));
    const auto direction = static_cast<float>(team.goalDirection);
    if (arrival.ball.x * direction < -34 && vel.x * direction < -4) vel.x = -vel.x;
    return vel;
}

v3d kneeTouch(cPlayer& player, const Arrival& arrival, float interval) {
    const float speed = arrival.relative.length();
    const float difficulty = std::max(arrival.difficulty(player, speed), 0.0f);
    const float stray = 0.3f * difficulty * arrival.space;
    if (arrival.isGoodTouch(difficulty)) {
        return intoTheOpen(player, arrival, interval, difficulty, 1.5f * stray * std::min(3.0f, speed));
    }
    const float hardness = std::min(1.25f * stray, 0.75f);
    return deflection(player, arrival, hardness, hardness);
}

v3d chestTouch(const cPlayer& player, const Arrival& arrival) {
    const float difficulty = std::clamp(arrival.difficulty(player, arrival.relative.length()), 0.0f, 0.3f);
    return arrival.own - v3d::flattenZ(arrival.relative) * (0.2f * arrival.space * difficulty);
}

// A touch must not roll into his own goal.
v3d awayFromOwnGoal(const cPlayer& player, const Arrival& arrival, v3d vel) {
    const v3d goal = cPlaces::goal[player.team.dirIndex];
    if (v3d::dist(arrival.ball, goal) >= 25 || vel.x * goal.x <= 0) return vel;
    const float time = (goal.x - arrival.spot.x) / vel.x;
    if (std::abs(arrival.spot.y + vel.y * time) < 4.5f) vel.x = -vel.x;
    return vel;
}

} // namespace

Info cPlayer::checkBallControl(cDecisionResult& result, float interval) {
    const v3d ball = match.ball.getPosition(interval);
    if (ball.z < maxHeightKnee || ball.z > maxHeightChest) {
        if (const std::string_view reason = playsFirstTime(*this, ball); !reason.empty()) {
            result.Reject(reason);
            return {};
        }
    }
    if (isKeeper() && ball.z >= maxHeightKnee) {
        result.Reject(cDecisionConstants::REASON_CONTROL_GOALKEEPER_AIR);
        return {};
    }
    const Arrival arrival(*this, ball, meetBall(ball, interval), interval);
    v3d vel;
    if (ball.z < maxHeightFoot) {
        const std::optional<v3d> touch = footTouch(*this, arrival, interval);
        if (!touch) {
            result.Reject(cDecisionConstants::REASON_CONTROL_GROUND);
            return {};
        }
        vel = *touch;
    } else if (ball.z < maxHeightKnee) {
        vel = kneeTouch(*this, arrival, interval);
    } else if (ball.z < maxHeightChest) {
        vel = chestTouch(*this, arrival);
    } else {
        return controlHeader(arrival.relative.length(), interval);
    }
    return {{key::intent, subPlan::CONTROL},
            {key::height, controlHeight::FOOT},
            {key::velocity, awayFromOwnGoal(*this, arrival, vel)}};
}

// He turns to the ball and goes where he can take it; the place is the result.
v3d cPlayer::meetBall(const v3d& ball, float interval) {
    const bool slow = getVelocity(interval / 2).length() < 3;
    const float facing = slow ? cRot::vectorToAngle(getPosition(interval), match.ball.getPosition(0))
                              : cRot::vectorToAngle(getPosition(0), getPosition(interval));
    rot = cRot::moveTo(rot.angle(0), facing, rot.angvel(0), 0, 0, 6, 60);
    rot.flag = 1;
    bool animate = false;
    const PlayerAnimation animation = GetControlAnimation(animate, interval);
    const v3d spot = ball - getOffsetFromBall(facing, Foot::RIGHT, animation);
    removeRun();
    move(spot, 2, 9, interval);
    return spot;
}

// The middle of the widest gap between the opponents around him
v3d cPlayer::findBestControl(float interval) {
    const v3d own = getPosition(interval);
    const v3d place = team.pitchPos(own);
    const float radius = 52 - place.x < NEAR_GOAL ? 5.0f : 11.0f;
    std::vector<float> bearings;
    for (cPlayer* opponent : team.otherTeam->GetPlayersInCircle(own, radius, interval)) {
        bearings.push_back(v3d::directionXY(team.pitchPos(opponent->getPosition(interval)) - place));
    }
    if (bearings.empty()) return v3d::normalize(cPlaces::goal[team.attackedEnd()] - own);
    std::sort(bearings.begin(), bearings.end());
    bearings.push_back(bearings.front() + FULL_TURN);
    float from = 0, widest = 0, middle = 0;
    for (float bearing : bearings) {
        if (bearing - from > widest) {
            widest = bearing - from;
            middle = from + widest / 2;
        }
        from = bearing;
    }
    return team.pitchPos(v3d::rotateXY({1, 0, 0}, middle));
}

namespace {

float layOffScore(cPlayer& header, const cPlayer& mate) {
    const float score = 20 * (playmaking(mate) + targeting(mate));
    const cInstructions& inst = header.team.inst;
    if (header.type != midfield || header.team.pitchPos(header.getPosition(0)).x >= 15) return score;
    const bool ratherRuns =
        inst.attmidfielders == 3 || (inst.attforwards == 1 && header.match.rand.Float() > 0.5f);
    return ratherRuns ? score * 0.8f : score;
}

// To whom he heads the ball
std::optional<v3d> layOffTarget(cPlayer& header, const v3d& from, float radius, float interval) {
    const cRange speed = cMatchSetup::kick.place;
    const cTeam& team = header.team;
    std::optional<v3d> target;
    float best = 0;
    for (cPlayer* mate : header.team.GetPlayersInCircle(from, radius, interval)) {
        if (mate == &header) continue;
        const v3d place = mate->receiveBallPos(from, speed.min, speed.max, interval);
        if (v3d::dist(place, cPlaces::goal[team.dirIndex]) < NEAR_GOAL) continue;
        const float score = layOffScore(header, *mate);
        const float offside = team.otherTeam->findOffsideLine(interval, header.getOffsideError());
        if (score < best || team.pitchPos(mate->getPosition(interval)).x > offside) continue;
        best = score;
        target = place;
    }
    return target;
}

// He looks between where the ball comes from and where his head is to send it.
void turnForHeader(cPlayer& header, const v3d& from, const v3d& to, float interval) {
    const v3d look = v3d::normalize(header.match.ball.getPosition(0) - from) + v3d::normalize(to - from);
    header.rot = cRot::moveToTime(header.rot.angle(0), cRot::vectorToAngle({}, look), header.rot.angvel(0),
                                  interval, 0, 60, 120);
}

} // namespace

Info cPlayer::controlHeader(float relSpeed, float interval) {
    constexpr float COSINE = 0.8660254f; // of 30 degrees, at which he heads it on
    const v3d from = getPosition(interval), goal = cPlaces::goal[team.attackedEnd()];
    onBallPlayerDecisions[eOnBallDecisions::CONTROL].SetAsCompleted(1);
    if (v3d::dist(from, goal) < NEAR_GOAL) {
        turnForHeader(*this, from, goal, interval);
        return {{key::intent, subPlan::SHOOT},
                {key::footTurn, cFootTurnRes{}},
                {key::height, controlHeight::HEAD},
                {key::nextIntent, subPlan::SHOOT}};
    }
    const std::optional<v3d> mate =
        layOffTarget(*this, from, std::clamp(0.5f * relSpeed, 12.0f, 20.0f), interval);
    v3d aim = mate ? *mate : from + v3d{10.0f * static_cast<float>(team.goalDirection), 0, 0};
    turnForHeader(*this, from, aim, interval);
    aim += match.rand.randXY(std::clamp(0.25f * v3d::dist(from, aim), 3.0f, 6.0f));
    const float speed = std::sqrt(v3d::distXY(from, aim) * 9.8f / COSINE);
    v3d vel = v3d::normScale(v3d::flattenZ(aim - from), speed * COSINE);
    vel.z = speed / 2;
    return {{key::intent, subPlan::CONTROL}, {key::velocity, vel}};
}

cPlayResult cPlayer::control(const Info& info) {
    const p3d flight = calcFreeBall(info.at(key::velocity), meConst::BALL_GRAVITY);
    match.ball.kick(flight, false, false);
    cPlayResult result = interceptFreeBallNew(flight, {.timeStep = 1.0f / 15, .controlling = true});
    result.action = actions::CONTROL;
    if (result.playerOnBall == playerNum && result.teamInPlay == team.homeAway) {
        const float time = std::max(result.t / 2, result.t - 0.1f);
        const float facing = cRot::vectorToAngle(getPosition(time), match.ball.getPosition(time));
        rot = cRot::moveToTime(rot.angle(0), facing, rot.angvel(0), time, 0, 60, 120);
    }
    if (result.engineStateInfo.get(key::boundaryInfo).line == cCollisionInfo::GOAL) return shoot({});
    if (result.teamInPlay != team.homeAway && team.pitchPos(startPosition).x < 0) {
        if (std::optional<cPlayResult> way = getsRidOfIt()) result = std::move(*way);
    }
    for (cTeam* side : {&team, team.otherTeam}) {
        if (auto offside = side->checkOffsideNew(*this, result.playerOnBall, result.teamInPlay, result.t))
            return *offside;
    }
    return result;
}

// A bad touch in his own half: rather than lose the ball he clears it or passes at once.
std::optional<cPlayResult> cPlayer::getsRidOfIt() {
    const v3d ball = match.ball.getPosition(0);
    if (v3d::dist(ball, cPlaces::goal[team.dirIndex]) < 25 && ball.z < 1) {
        if (const Info clearance = controlClearance()) {
            const cPlayResult result = longBall(clearance);
            if (!moved) pause(0.7f, indyTypes::PASSING);
            return result;
        }
    }
    cDecisionResult option;
    float highScore = 0;
    getBestPassScore(option, highScore, false, specialShotTypes::OPEN_PLAY, 100, 0);
    if (option.score <= 0) return std::nullopt;
    return pass(option.options);
}

Info cPlayer::controlClearance() {
    const float facing = cRot::pitchAngle(rot.angle(0), team.goalDirection);
    if (const std::optional<v3d> target = clearanceToTouchline(team.pitchPos(getPosition(0)), facing)) {
        const v3d place = team.pitchPos(*target);
        return {{key::intent, subPlan::LONG_BALL},
                {key::passPos, place},
                {key::radius, 10},
                {key::curl, getCrossCurl(place, 0)}};
    }
    return clearanceUpfield(match.ball.getPosition(0), 0.1f, {10, 17}, 100, 0);
}

PlayerAnimation cPlayer::GetControlAnimation(bool& animate, float contactTime) {
    using enum PlayerAnimation;
    const float share = match.ball.getPosition(contactTime).z / height();
    animate = !isKeeper() || share <= 0.444f;
    PlayerAnimation animation = FOOT_CONTROL;
    if (!animate) return animation;
    if (share > 1)
        animation = HEADER;
    else if (share > 0.845f)
        animation = STANDING_HEADER;
    else if (share > 0.622f)
        animation = ChooseBetweenHighKickAndChest(contactTime);
    else if (share > 0.444f)
        animation = WAIST_CONTROL;
    else if (share > 0.163f)
        animation = KNEE_CONTROL;
    else {
        const float mood = match.rand.Float();
        animation = mood < 0.33f ? FOOT_CONTROL : mood < 0.66f ? FOOT_CONTROL_2 : CONTROL_CUSH_PASS;
    }
    constexpr std::array TOUCHES = {HEADER,        STANDING_HEADER, KNEE_CONTROL,
                                    CHEST_CONTROL, WAIST_CONTROL,   FOOT_CONTROL};
    animate = !WillPlayerAnimationsOverlap(TOUCHES, match.time + contactTime);
    return animation;
}

PlayerAnimation cPlayer::ChooseBetweenHighKickAndChest(float time) {
    const bool crowded = team.otherTeam->CountPlayersInCircle(getPosition(time), 5, time) > 0;
    return crowded ? PlayerAnimation::CHEST_CONTROL : PlayerAnimation::CONTROL_HIGH_KICK;
}

void cPlayer::PlayControlAnimation(float contactTime) {
    bool animate = false;
    cPlayerAnimation touch;
    touch.animationID = GetControlAnimation(animate, contactTime);
    if (!animate) return;
    touch.time = match.time + contactTime;
    touch.mirror = UsingLeftFoot();
    if (const cPlayer* kicker = match.player({match.playerOnBall, match.teamInPlay}))
        touch.targetPos = kicker->startPosition;
    if (touch.animationID == PlayerAnimation::HEADER) touch.contactPos = match.ball.getPosition(contactTime);
    AddPlayerAnimation(touch);
}

v3d cPlayer::getOffsetFromBall(float facing, Foot foot, PlayerAnimation animation) const {
    const ClipData* clip = MatchHost::Clips().GetClipDataReference(animation);
    return clip ? clip->offsetFromBall(facing, foot) : v3d{};
}
