#include "engine/Angles.h"
#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/cGameutil.h"
#include "engine/decisions/Crossing.h"
#include "engine/team/Orders.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr int UP_FRONT = midfield | forward; // whose passes tell how they play

// 15 degrees for a short kick to 30 for a long one
float elevationFor(float dist) {
    return std::clamp((dist - 15) / 40 * PI / 6, PI / 12, PI / 6);
}

v3d strayedBy(cPlayer& player, const v3d& target, float radius) {
    return target + player.match.rand.randXY(radius);
}

// With an opponent at his heels he kicks in a hurry, the worse the less composed he is.
float haste(const cPlayer& player) {
    constexpr float UNHURRIED = 5; // metres of room
    const cNearest opponent = player.team.otherTeam->GetNearestPlayerQuick(player.startPosition, -1, true);
    const float closeness = std::max(0.0f, 1 - std::sqrt(opponent.dist) / UNHURRIED);
    return 1 + closeness * (10 - 6 * player.attributes.composure);
}

// How far a pass may miss, in metres
float passError(const cPlayer& player, const Info& info, float dist) {
    const float clumsy = dist * (1.2f - 0.7f * player.attributes.passing) * haste(player);
    if (info.get(key::backpass)) return clumsy * 0.05f;
    if (info.has(key::freeKick)) return 0;
    const float unsure = 1 + 0.2f * (1 - player.confidence.get(0));
    const float direct = PassingStyle::of(player.team.inst).misses;
    const float radius = clumsy * 0.1f * unsure * direct * (1.15f - 0.15f * player.freshness);
    return std::min(radius, dist / 2); // the direction he finds anyhow
}

void turnTo(cPlayer& player, const v3d& target) {
    const float angle = cRot::vectorToAngle(player.getPosition(0), target);
    player.rot = cRot::moveTo(player.rot.angle(0), angle, player.rot.angvel(0), 0, 0, 6, 60);
}

void showKick(cPlayer& player, PlayerAnimation kind, const v3d& target) {
    cPlayerAnimation kick;
    kick.animationID = kind;
    kick.time = player.match.time;
    kick.mirror = player.UsingLeftFoot();
    kick.targetPos = target;
    kick.contactPos = player.match.ball.getPosition(0);
    player.AddPlayerAnimation(kick);
}

bool cameOff(const cPlayer& player, const cPlayResult& result) {
    return result.action == actions::PASS && result.teamInPlay == player.team.homeAway;
}

// A ball that reached its man may still have found him offside.
cPlayResult judged(cPlayer& kicker, cPlayResult result) {
    if (!cameOff(kicker, result)) return result;
    std::optional<cPlayResult> offside =
        kicker.team.checkOffsideNew(kicker, result.playerOnBall, result.teamInPlay, result.t);
    if (!offside) return result;
    offside->isPass = true;
    return std::move(*offside);
}

} // namespace

cPlayResult cPlayer::pass(const Info& info) {
    const bool back = info.get(key::backpass);
    if (back) team.playedSafeCount += 1;
    const cRange& strike = cMatchSetup::kick.strike;
    const bool restart = info.has(key::kickSpeed);
    const cRange speed = info.get(key::kickSpeed, {strike.min + 4, strike.max - 2});
    const v3d ball = match.ball.getPosition(0);
    cPlayer* receiver = info.get(key::footTurn).receiver;
    const bool chosen = info.has(key::passPos) || !receiver;
    v3d target = chosen ? info.at(key::passPos) : receiver->receiveBallPos(ball, speed.min, speed.max, 0);
    target = clampToPitch(target, 0.1f);

    const float dist = v3d::dist(ball, target);
    const bool alongGround = info.get(key::alongGround) || (dist < 18 && ball.z < 1);
    if (const float error = match.host.switches.noPassError ? 0 : passError(*this, info, dist); error > 0) {
        const float share = match.rand.Float();
        target = strayedBy(*this, target, error * share);
    }
    if (!alongGround) {
        const float length = v3d::dist(ball, target);
        const float highest = length > 40 ? 1 : length > 30 ? 0.4f : length > 20 ? 0.2f : 0;
        if (highest > 0) target.z = match.rand.Float() * highest;
    }
    const bool flat = restart && alongGround;
    const p3d flight = calcKick({.target = target,
                                 .speedRange = speed,
                                 .friction = flat ? 0.32f : meConst::BALL_FRICTION,
                                 .airFriction = flat ? 0.2f : meConst::BALL_AIR_FRICTION,
                                 .stayFlat = flat});
    match.ball.kick(flight, false, false);
    turnTo(*this, target);

    cPlayResult result = interceptFreeBallNew(flight, {.ignore = team.clearlyOffside(), .backPass = back});
    if (ball.z < height() - 0.5f) showKick(*this, info.get(key::animId, PlayerAnimation::PASS_SHORT), target);
    result.isPass = true;
    const bool success = cameOff(*this, result);
    form.AddWinOrLoss(UP_FRONT, success, formEvents::pass);
    result.backpass = success && back;
    return judged(*this, std::move(result));
}

cPlayResult cPlayer::longBall(const Info& info) {
    const v3d target = info.at(key::passPos);
    LongKick kick{.target = target,
                  .angle = info.get(key::angle, PI / 6),
                  .radius = info.get(key::radius) * (1 + 0.2f * (1 - confidence.get(0))),
                  .pruneUp = info.get(key::pruneUp, PruneUp::NOBODY),
                  .ignorePlayers = team.clearlyOffside(),
                  .distLimit = info.get(key::distLimit, 1000),
                  .delivery = info.has(key::crossWeight) ? attributes.crossing : 0};
    if (info.has(key::curl)) kick.curl = info.at(key::curl);
    cPlayResult result = longKick(kick);
    turnTo(*this, target);
    showKick(*this, PlayerAnimation::PASS_LONG, target);
    form.AddWinOrLoss(UP_FRONT, cameOff(*this, result), formEvents::longBall);
    return judged(*this, std::move(result));
}

cPlayResult cPlayer::longKick(const LongKick& kick) {
    const v3d ball = match.ball.getPosition(0);
    const float share = match.rand.Float();
    v3d aim = strayedBy(*this, kick.target, share * kick.radius);
    if (std::abs(aim.x) > cSoccerEngine::pitchHalfLength) aim.x = 2 * kick.target.x - aim.x;
    if (kick.clampWidth && std::abs(aim.y) > cSoccerEngine::pitchHalfWidth)
        aim.y = std::copysign(38.0f, aim.y);
    const float dist = v3d::dist(ball, aim);
    const float angle = kick.angle < 0 ? elevationFor(dist) : kick.angle;
    if (dist > kick.distLimit) aim = v3d::distanceFrom(ball, kick.distLimit, aim);

    const p3d flight = calcKickFromAngle(angle, ball, aim, kick.curl, 0);
    match.ball.kick(flight, false, false);
    const bool fromHands = match.engineState == engineStates::KEEPER_KICK || kick.throwin;
    if (!fromHands) showKick(*this, PlayerAnimation::PASS_LONG, kick.target);
    cPlayResult result = interceptFreeBallNew(flight, {.pruneUp = kick.pruneUp,
                                                       .ignore = kick.ignorePlayers,
                                                       .throwin = kick.throwin,
                                                       .timeStep = 1.0f / 15,
                                                       .delivery = kick.delivery});
    result.isPass = true;
    return result;
}

cPlayResult cPlayer::spaceBallAlongGround(const Info& info) {
    v3d target = strayedBy(*this, info.at(key::passPos), info.at(key::radius));
    const p3d flight = calcKick(
        {.target = target, .speedRange = info.at(key::speedRange), .airFriction = 0.2f, .stayFlat = true});
    match.ball.kick(flight, false, false);
    cPlayResult result = interceptFreeBallNew(flight, {.ignore = team.clearlyOffside()});
    showKick(*this, PlayerAnimation::PASS_SHORT, target);
    result.isPass = true;
    form.AddWinOrLoss(UP_FRONT, cameOff(*this, result), formEvents::spaceBall);
    return judged(*this, std::move(result));
}

namespace {

struct CrossTarget {
    cPlayer* player = nullptr;
    v3d place; // to which he will have run by then
};

CrossTarget chooseCrossTarget(const cPlayer& crosser, std::span<cPlayer* const> mates, float xoffset,
                              float interval) {
    constexpr float FLIGHT = 1.7f; // seconds
    const auto direction = static_cast<float>(crosser.team.goalDirection);
    const v3d aim{(52 - xoffset) * direction, 0, 0};
    CrossTarget nearest;
    for (cPlayer* mate : mates) {
        v3d place = mate->getPosition(interval + FLIGHT);
        place.x = std::min(place.x * direction + 5, 44.0f) * direction;
        const bool nearer = v3d::distSquared(place, aim) < v3d::distSquared(nearest.place, aim);
        if (!nearest.player || nearer) nearest = {mate, place};
    }
    return nearest;
}

} // namespace

// A cross is worth the more, the more of them wait for it.
Info cPlayer::crossBall(float xoffset, float interval) {
    using namespace Crossing;
    const std::vector<cPlayer*> mates =
        getPlayersInRect(team.goalDirection, {}, AreaStart, AreaEnd, -AreaHalfWidth, AreaHalfWidth, interval);
    if (mates.empty()) return {};
    const CrossTarget target = chooseCrossTarget(*this, mates, xoffset, interval);
    float weight = static_cast<float>(mates.size() - 1) * 40 + match.weights.cross;
    for (cPlayer* mate : mates) {
        if (mate != target.player && v3d::dist(mate->getPosition(0.1f), target.place) < 8) weight += 100;
    }
    const v3d from = getPosition(interval);
    const float dist = v3d::dist(from, target.place);
    const v3d aim = target.place + v3d::normScale(target.place - from, 4);
    const float error = match.host.switches.noCrossError ? 0 : dist * (5 - 3 * attributes.crossing) * 0.03f;
    const bool driven = match.rand.Float() < 0.3f;
    return {{key::crossWeight, weight},
            {key::intent, subPlan::LONG_BALL},
            {key::passPos, aim},
            {key::radius, error},
            {key::angle, driven ? PI / 12 : elevationFor(dist)},
            {key::curl, getCrossCurl(aim, 0)}};
}

// Away from the side to which he runs
v3d cPlayer::getCrossCurl(const v3d& passPos, float interval) {
    const float side = v3d::xyDirectionTo(getVelocity(interval), passPos - getPosition(interval));
    const float strength = 7 * match.rand.Float();
    return {side > 0 ? -strength : side < 0 ? strength : 0, 0, 0};
}

// Across the own goal mouth, or to somebody right in front of it
bool cPlayer::passGoesThroughBox(const v3d& ourGoal, const v3d& passStart, const v3d& passDest) {
    v3d toGoal = ourGoal - passDest;
    toGoal.x *= 2;
    if (toGoal.lengthSquared() < 81) return true;
    float along = 0;
    return cGameutil::pointLinesegDistance(ourGoal, passStart, passDest, along) < 7 && along > 0;
}
