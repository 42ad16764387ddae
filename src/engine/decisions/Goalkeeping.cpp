#include "engine/restarts/RestartMoves.h"

#include <algorithm>
#include <cmath>
#include <limits>

using enum engineStates::Code;

namespace {

constexpr float REACH_TOLERANCE = 6;
constexpr float HIGHEST_REACH = 2.6f;
constexpr float ON_LINE = 51.5f; // where he meets a penalty
constexpr float PENALTY_STRETCH = 1.22f;

// A moment of the ball's flight at which he can be there
struct Contact {
    v3d pos;
    float time = 0;
    float miss = std::numeric_limits<float>::max(); // from the middle of what he covers

    void improve(const v3d& ball, float at, float distance) {
        if (distance < 0 || distance >= miss) return;
        *this = {ball, at, distance};
    }
    bool isFound() const { return miss < std::numeric_limits<float>::max(); }
};

Contact findSample(cPlayer& keeper, const cBall& ball, float highest) {
    Contact best;
    for (int i = 1; i < ball.posListLength - 1; ++i) {
        if (ball.posList[i].z >= highest) continue;
        const float time = static_cast<float>(i) * meConst::gTimeStep;
        best.improve(ball.posList[i], time,
                     keeper.interceptPointDive(ball.posList[i], time, REACH_TOLERANCE));
    }
    return best;
}

// Between the samples around the best one
Contact refine(cPlayer& keeper, const cBall& ball, const Contact& coarse) {
    constexpr int parts = 8;
    const int sample = static_cast<int>(std::lround(coarse.time / meConst::gTimeStep));
    Contact best;
    for (int k = 0; k < 2 * parts; ++k) {
        const int from = sample - 1 + k / parts;
        const float share = static_cast<float>(k % parts) / parts;
        const v3d point = v3d::Lerp(ball.posList[from], ball.posList[from + 1], share);
        if (std::abs(point.x) >= cSoccerEngine::pitchHalfLength || point.z >= HIGHEST_REACH) continue;
        const float time = (static_cast<float>(from) + share) * meConst::gTimeStep;
        best.improve(point, time, keeper.interceptPointDive(point, time, REACH_TOLERANCE));
    }
    return best.isFound() ? best : coarse;
}

bool isInsideGoal(const v3d& crossing) {
    constexpr float besidePost = 0.5f, aboveBar = 0.15f;
    const int end = crossing.x > 0;
    return crossing.y >= cPlaces::frontPost[end].y - besidePost
           && crossing.y <= cPlaces::backPost[end].y + besidePost && crossing.z >= 0
           && crossing.z <= cMatchSetup::dimensions.goal.z + aboveBar;
}

// How far he stretches beyond his hands' usual place. Now and then he is wrong-footed, whoever he is, and
// more often by a good finisher; nobody is longer than his body in full flight. Stars shoot far more often,
// and keepers who play among them make up for it.
float stretchOf(const cPlayer& keeper, const cPlayer& kicker) {
    constexpr float surely = 0.2f, atBest = 1.85f, amongStars = 4, forSkill = 6, fullLength = 1.9f; // metres
    constexpr float alone = 14; // metres: the shooter has only him to beat
    const bool isDuel = v3d::distXY(keeper.startPosition, kicker.startPosition) < alone;
    const SePlayerInfo& skills = keeper.attributes;
    const float skill = isDuel ? (skills.shotStopping + skills.oneOnOnes) / 2 : skills.shotStopping;
    const float better = skill - kicker.attributes.finishing;
    const float most = std::max(atBest + amongStars * skill * skill + forSkill * better, 0.0f);
    return std::min(surely + most * keeper.match.rand.Float(), fullLength);
}

// At a penalty he goes to where he believes that the ball will come.
void guessPenalty(v3d& target, const cPlayer& keeper, const cPlayer& kicker, int goalDirection) {
    constexpr float width = cMatchSetup::dimensions.goal.y;
    cRand& rand = keeper.match.rand;
    target.x = ON_LINE * static_cast<float>(goalDirection);
    bool readsIt = rand.Float() < 0.85f * keeper.attributes.savingPenalties + 0.05f;
    if (readsIt && rand.Float() < 0.5f * kicker.attributes.penalties + 0.1f) readsIt = false;
    if (readsIt) return;
    const float share = rand.Float();
    target.y = width * 0.5f - 0.5f - width * 0.25f * share;
    if (rand.Float() > 0.5f) target.y = -target.y;
}

} // namespace

bool cPlayer::checkDive(cPlayer& kicker, const cCollisionInfo& collision, cPlayResult& result,
                        int goalDirection, const v3d& shotTarget, bool penalty, bool shotOnTarget) {
    constexpr float widestDive = 3.7f;
    const cBall& ball = match.ball;
    if (!result.engineStateInfo) result.engineStateInfo = Info({});
    const bool isReal = isInsideGoal(collision.pPos) || penalty;
    const Contact coarse = findSample(*this, ball, isReal ? HIGHEST_REACH : 1000);
    const auto dive = [&](const v3d& towards, const v3d& target, float time, bool asPenalty) {
        v3d diveVector = CalculateDiveVector(kicker.startPosition, startPosition, towards);
        keeperDive(target, time, diveVector, asPenalty);
        Info info = match.engineStateInfo;
        if (info) info.set(key::dive, true);
        AddKeeperDiveAnimation(diveVector, time, match.time);
        setIndependent(indyTypes::DIVING, 0, 0);
    };
    if (!isReal || !coarse.isFound()) { // for the show
        const v3d target = !isReal && coarse.isFound() ? coarse.pos : shotTarget;
        dive(shotTarget, target, collision.t, isReal && penalty);
        return false;
    }
    Contact contact = refine(*this, ball, coarse);
    v3d target = contact.pos;
    if (!shotOnTarget) target.y = std::clamp(target.y, -widestDive, widestDive);
    if (penalty) guessPenalty(target, *this, kicker, goalDirection);
    dive(target, target, contact.time, penalty);

    const float skill = std::pow(attributes.shotStopping, 4.0f), size = height() / 1.8f;
    const v3d from = v3d::flattenZ(getPosition(contact.time));
    const v3d hands = from + v3d::normScale(v3d::flattenZ(target) - from, (0.4f + 0.15f * skill) * size);
    if (penalty) contact.pos.x = ON_LINE * static_cast<float>(goalDirection);
    const float stretch = penalty ? PENALTY_STRETCH : stretchOf(*this, kicker);
    if (v3d::distXY(hands, contact.pos) > stretch * size) return false;

    result.playerOnBall = playerNum;
    result.t = contact.time;
    result.engineState = KEEPER_MAKING_SAVE;
    result.teamInPlay = team.homeAway;
    result.engineStateInfo.set(key::type, "tackle");
    result.engineStateInfo.set(key::players, {cPlayerID{match.playerOnBall, match.teamInPlay},
                                              cPlayerID{match.prevPlayerOnBall, match.prevTeamInPlay}});
    result.engineStateInfo.set(key::saveMethod, saveMethods::DIVE);
    result.engineStateInfo.set(key::shotPos, ball.getPosition(0));
    return true;
}

float cPlayer::keeperDive(const v3d& target, float time, v3d& diveVector, bool penalty) {
    constexpr float diveLength = 0.5f, preparation = 0.666f, onGround = 0.25f;
    const float getUp = MatchHost::Clips().GetGetUpTime(std::abs(diveVector.y), diveVector.z);
    const v3d place = v3d::flattenZ(target);
    const float reaction = penalty ? 0.05f : 0.2f + 0.1f * (1 - attributes.shotStopping);
    run.chopEnd(reaction);
    const float start = std::max(reaction, time - preparation);
    const v3d from = getPosition(start);
    const float distance = v3d::distXY(from, place);
    float end = run.stop;
    if (distance > 0) {
        run.chopEnd(start);
        const float speed = std::clamp(2 * distance, 0.0f, 1.5f * maxSpeed(false));
        if (!moved) {
            cRun dive = run;
            dive.append(place, speed, maxiAccel * 1.5f, 1, 0);
            setRun(std::move(dive));
        }
        end = start + diveLength;
    }
    rot.combine(cRot::constRot(rot.angle(start), 0, std::max(0.01f, end)));
    run.chopEnd(end + onGround);
    run.combine(cRun::standStill(run.endPosition(), getUp));
    playerMoved(true);
    runFromFormation = false;
    playerActions.push_back({playerAction::DIVING, start, getUp + end + onGround - 0.5f});
    return end;
}

v3d cPlayer::CalculateDiveVector(const v3d& kickerStart, const v3d& keeperStart, const v3d& divePosition) {
    const v3d way = divePosition - keeperStart;
    const v3d toKicker = kickerStart - keeperStart;
    return {toKicker.x * way.y - toKicker.y * way.x > 0 ? -1.0f : 1.0f, way.y, way.z};
}

void cPlayer::AddKeeperDiveAnimation(v3d diveVector, float interceptTime, float matchTime) {
    const float length = MatchHost::Clips().GetDiveTime(std::abs(diveVector.y), diveVector.z);
    const bool mirrored = diveVector.x <= 0;
    diveVector.x = 0;
    AddPlayerAnimation({.animationID = PlayerAnimation::DIVE_START,
                        .time = matchTime + interceptTime - length,
                        .mirror = mirrored,
                        .targetPos = diveVector});
}

// --- The ball is at his hands

std::optional<cPlayResult> cPlayer::processKeeperMakingSave(bool shootout, int goalDirection) {
    constexpr float fastBall = 25, pointBlank = 8;
    if (match.teamInPlay != team.homeAway && !shootout) return std::nullopt;
    if (goalDirection == 0) goalDirection = team.goalDirection;
    const Info info = match.engineStateInfo;
    const v3d ball = match.ball.getPosition(0), velocity = match.ball.getVelocity(0);
    const float relativeSpeed = (velocity - getVelocity(0)).length();
    const float elapsed = match.time - match.ball.kickTime;
    const float draw = match.rand.Float();
    const float travelled = v3d::dist(info.get(key::shotPos), ball);
    const float surprise = elapsed > 0.5f ? 1 : 1.5f - elapsed;
    const float difficulty =
        ((1 - attributes.handling) * 1.5f + 0.8f) * std::min(relativeSpeed / 20, 1.0f) * surprise
        - (draw * 1.5f + 0.6f);
    const bool parries =
        difficulty > 0 || (velocity.length() > fastBall && travelled < pointBlank) || shootout;
    cPlayResult result = parries ? keeperDeflectBall(difficulty > 0 ? difficulty : 0.1f, goalDirection)
                                 : keeperCatchBall(goalDirection, true);
    if (!shootout)
        formationsToPos(match.ball.getPosition(result.t), result.teamInPlay, {.maxTime = result.t});
    if (!result.engineStateInfo) result.engineStateInfo = Info({});
    result.engineStateInfo.take(key::shotInfo, info);
    result.engineStateInfo.take(key::saveMethod, info);
    if (Info current = info) current.set(key::keeper, team.getKeeperNum());
    return result;
}

namespace {

PlayerAnimation catchAt(float ballHeight, float keeperHeight) {
    constexpr float low = 0.8f;
    return ballHeight < low            ? PlayerAnimation::GK_SCOOP
           : ballHeight < keeperHeight ? PlayerAnimation::GK_CHEST_CATCH
                                       : PlayerAnimation::GK_JUMP_CATCH;
}

// Whether the ball stays in his own area while he walks out with it
bool staysInArea(cPlayer& keeper, int goalDirection, float until) {
    const auto d = static_cast<float>(goalDirection);
    for (float t = 0; t <= until; t += meConst::gTimeStep) {
        const v3d ball = keeper.getBallPos(t);
        const float depth = ball.x * d + cSoccerEngine::pitchHalfLength;
        if (depth < 0 || depth > cPitch::PENALTY_AREA_LENGTH) return false;
        if (std::abs(ball.y) > cPitch::PENALTY_AREA_HALF_WIDTH) return false;
    }
    return true;
}

} // namespace

cPlayResult cPlayer::keeperCatchBall(int goalDirection, bool deflect) {
    constexpr float steps = 2, margin = 1, halfPi = 1.5707964f;
    constexpr v3d inFrontOfGoal{-42, 0, 0};
    const int direction = goalDirection == 0 ? team.goalDirection : goalDirection;
    const auto d = static_cast<float>(direction);
    const v3d from = v3d::pitchPos(d, getPosition(0));
    const v3d out =
        v3d::pitchPos(d, clampToPenaltyArea(from + v3d::normScale(inFrontOfGoal - from, steps), margin));
    float until = move(out, 1, cRun::walkSpeed, 0);
    if (until == 0) until = run.stop;
    rot = cRot::moveTo(rot.angle(0), d * halfPi, rot.angvel(0), 0, 0, cRot::maxSpeed, cRot::maxAcc);
    if (staysInArea(*this, direction, until)) {
        AddPlayerAnimation(catchAt(match.ball.getPosition(0).z, height()), match.time);
        restarts::takeBall(match, *this);
        form.AddWinOrLoss(formPlayerTypes::keeper, true, formEvents::keeperCatchBall);
        return {.t = until,
                .engineState = KEEPER_KICK_PAUSE,
                .engineStateInfo = Info({}),
                .teamInPlay = team.homeAway,
                .playerOnBall = playerNum};
    }
    if (!isIndependent(0)) removeRun();
    return deflect ? keeperDeflectBall(0.1f, 0) : selectKeeperAction();
}

namespace {

// In the keeper's attacking frame: a parry towards his own goal goes over or past it.
void keepOutOfGoal(v3d& velocity, const v3d& ball) {
    constexpr float nearPosts = 3.8f, highBall = 1, lift = 8, push = 15;
    if (velocity.x >= 0) return;
    const float toLine = (-cSoccerEngine::pitchHalfLength - ball.x) / velocity.x;
    const float crossing = ball.y + toLine * velocity.y;
    if (std::abs(crossing) >= nearPosts) return;
    if (ball.z > highBall) {
        velocity.z = std::max(velocity.z, 0.0f) + lift;
    } else {
        velocity.x /= 2;
        velocity.y += velocity.y > 0 ? push : -push;
    }
}

} // namespace

cPlayResult cPlayer::keeperDeflectBall(float controlTotal, int goalDirection) {
    constexpr float scatter = 0.7f, highest = 12, carried = 1.2f;
    const auto d = static_cast<float>(goalDirection == 0 ? team.goalDirection : goalDirection);
    cRand& rand = match.rand;
    const v3d ballVelocity = v3d::pitchPos(d, match.ball.getVelocity(0));
    const v3d own = v3d::pitchPos(d, getVelocity(0));
    const v3d relative = ballVelocity - own;
    const float restitution = std::clamp(controlTotal * 0.2f, 0.1f, 0.5f);
    v3d normal = v3d::normalize({-relative.x, -relative.y, 0});
    const float spread = rand.Float();
    normal = v3d::normalize(normal + rand.randXY(spread * scatter));
    v3d velocity = ballVelocity - normal * ((1 + restitution) * v3d::dot(normal, relative));
    velocity += v3d::rejectionOf(ballVelocity, own) * carried;
    if (velocity.x > 0 && rand.Float() > 0.5f) velocity.x = -velocity.x;
    velocity.z = std::min(velocity.z, highest);
    keepOutOfGoal(velocity, v3d::pitchPos(d, match.ball.getPosition(0)));

    const p3d flight = calcFreeBall(v3d::pitchPos(d, velocity), meConst::BALL_GRAVITY);
    match.ball.setPlayer(nullptr);
    match.ball.kick(flight, false, false);
    const cPlayer* shooter = match.prevEngineStateInfo.get(key::shotTaker);
    if (!shooter && match.prevTeamInPlay != NO_SIDE)
        shooter = match.team(match.prevTeamInPlay).players.find(match.prevPlayerOnBall);
    const v3d shotFrom = shooter ? shooter->startPosition : v3d{};
    AddKeeperDiveAnimation(CalculateDiveVector(shotFrom, startPosition, match.ball.getPosition(0)), 0,
                           match.time);
    form.AddWinOrLoss(formPlayerTypes::keeper, true, formEvents::keeperDeflectBall);
    return interceptFreeBallNew(flight, {});
}

cPlayResult cPlayer::keeperPunchBall(const Info& info) {
    constexpr float coarse = 2 * meConst::gTimeStep;
    const v3d ballNow = match.ball.getPosition(0);
    const p3d flight = calcFreeBall(info.at(key::velocity), meConst::BALL_GRAVITY);
    match.ball.setPlayer(nullptr);
    match.ball.kick(flight, false, false);
    cPlayResult result = interceptFreeBallNew(flight, {.timeStep = coarse});
    result.action = actions::PUNCH_BALL;
    AddPlayerAnimation({.animationID = PlayerAnimation::GK_PUNCH,
                        .time = match.time,
                        .mirror = UsingLeftFoot(),
                        .contactPos = ballNow});
    for (cTeam* side : {&team, team.otherTeam}) {
        if (const auto offside =
                side->checkOffsideNew(*this, result.playerOnBall, result.teamInPlay, result.t))
            return *offside;
    }
    return result;
}

v3d cPlayer::getPunchVelocity() {
    constexpr float degree = 0.017453292f;
    cRand& rand = match.rand;
    const float speed = rand.minMax(14.0f, 20.0f);
    const float elevation = rand.minMax(30.0f, 60.0f) * degree;
    const float azimuth = rand.minMax(-30.0f, 30.0f) * degree;
    const auto d = static_cast<float>(team.goalDirection);
    return v3d::rotateXY({speed * std::cos(elevation) * d, 0, speed * std::sin(elevation)}, azimuth);
}

v3d cPlayer::clampToPenaltyArea(const v3d& point, float margin) const {
    const float y = cPitch::PENALTY_AREA_HALF_WIDTH - margin;
    const float x = cPitch::PENALTY_AREA_LENGTH - cSoccerEngine::pitchHalfLength - margin;
    return {std::min(point.x, x), std::clamp(point.y, -y, y), point.z};
}

v3d cPlayer::blockPos(const v3d& point, float distance) const {
    const v3d way = v3d::flattenZ(cPlaces::goal[team.dirIndex] - point);
    return point + v3d::normScale(way, distance);
}
