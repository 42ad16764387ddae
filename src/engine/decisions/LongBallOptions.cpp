#include "engine/Angles.h"
#include "engine/decisions/Crossing.h"
#include "engine/decisions/Weighing.h"
#include "engine/people/cPlayer.h"
#include "engine/team/Orders.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float OUT = 40; // a metre beyond the touchline

// How far up a winger must be to cross; now and then he does it earlier
float crossLine(cPlayer& player) {
    cRand& rand = player.match.rand;
    int style = player.team.inst.attwingers;
    if (style == 1) style = 1 + rand.Int(4);
    const float lines[] = {22, 35.5f, 27, 52};
    if (style < 2 || style > 4) return 22;
    return rand.Float() < 0.8f ? lines[style - 1] : 22;
}

subPlan nextAfter(const cFootTurnRes& footTurn, subPlan kick) {
    return footTurn.turn.time < AT_ONCE ? kick : subPlan::TURN;
}

} // namespace

bool cPlayer::getCrossScore(cDecisionResult& result, float& highScore, float interceptTime, float interval) {
    const v3d own = getPosition(interval);
    const float line = crossLine(*this);
    match.host.MayCross(*this, line);
    if (team.pitchPos(own).x <= line || std::abs(own.y) <= Crossing::Wide) return false;
    Info cross = crossBall(13, interval);
    if (!cross) return false;
    const v3d target = cross.at(key::passPos);
    const cFootTurnRes footTurn =
        chooseFootAndTurn(own, target, {PI / 12, PI / 12}, interval, PlayerAnimation::PASS_LONG);
    if (!footTurn.turn.success || footTurn.turn.time >= interceptTime) return false;
    if (match.rand.Float() < 0.25f && v3d::dist(own, target) < 30) { // hard and low to the near post
        cross.set(key::angle, 10 * meConst::DEG_TO_RAD);
        cross.set(key::passPos, v3d::Lerp(own, target, 0.6f));
    }
    cross.set(key::footTurn, footTurn);
    cross.set(key::nextIntent, nextAfter(footTurn, subPlan::PASS));
    const float score = cross.at(key::crossWeight);
    result.SetAsCompleted(score, cross);
    highScore = std::max(highScore, score);
    return true;
}

std::optional<v3d> cPlayer::clearanceToTouchline(const v3d& place, float facing) {
    const Arc looks{cRot::clamp(facing - PI / 3), cRot::clamp(facing + PI / 3)};
    auto towards = [&](float x, float y) { return cRot::vectorToAngle(place, {x, y, 0}); };
    const Arc left{towards(-22, 39), towards(-52, 39)};
    const Arc right{towards(-52, -39), towards(-22, -39)};
    const bool canLeft = place.y > -10 && cRot::arcOverlap(left[0], left[1], looks[0], looks[1]);
    const bool canRight = place.y < 10 && cRot::arcOverlap(right[0], right[1], looks[0], looks[1]);
    if (!canLeft && !canRight) return std::nullopt;

    const bool goesRight = canRight && (!canLeft || std::abs(facing) < PI / 2);
    const Arc& arc = goesRight ? right : left;
    const float line = goesRight ? -OUT : OUT;
    const v3d way = cRot::angleToVector(cRot::clampToArc(towards(-40, line), arc[0], arc[1]));
    v3d target = place + way * ((line - place.y) / way.y);
    target.x += 10 * match.rand.Float();
    target.y += 10 * match.rand.Float();
    return target;
}

Info cPlayer::clearanceUpfield(const v3d& ball, float turnTime, const cRange& length, float interceptTime,
                               float interval) {
    Arc arc =
        cRot::turnDistArc(rot.angle(interval), rot.angvel(interval), turnTime, cRot::maxSpeed, cRot::maxAcc);
    if (!cRot::arcIntersection(arc, cRot::getKickArc(PI / 4, team.goalDirection))) return {};
    cRot::arcIntersection(arc, cRot::getKickArc(PI / 12, team.goalDirection));
    const float share = match.rand.bellCurve(4) + 0.5f;
    const float angle = arc[0] + share * cRot::clamp(arc[1] - arc[0]);
    const float dist = match.rand.minMax(length);
    const v3d target = getPosition(interval) + cRot::angleToVector(angle) * dist;
    const cFootTurnRes footTurn = chooseFootAndTurn(ball, target, {65 * meConst::DEG_TO_RAD, PI / 12},
                                                    interval, PlayerAnimation::PASS_LONG);
    if (!footTurn.turn.success || footTurn.turn.time >= interceptTime) return {};
    return {{key::intent, subPlan::LONG_BALL},
            {key::passPos, target},
            {key::radius, 10},
            {key::curl, getCrossCurl(target, interval)},
            {key::pruneUp, PruneUp::BOTH},
            {key::footTurn, footTurn},
            {key::nextIntent, nextAfter(footTurn, subPlan::LONG_BALL)}};
}

Info cPlayer::panicClearance(float interval) {
    const float facing = cRot::pitchAngle(rot.angle(interval), team.goalDirection);
    const std::optional<v3d> target = clearanceToTouchline(team.pitchPos(getPosition(interval)), facing);
    if (!target) return {};
    const v3d place = team.pitchPos(*target);
    return {{key::intent, subPlan::LONG_BALL},
            {key::passPos, place},
            {key::curl, getCrossCurl(place, interval)},
            {key::radius, 10}};
}

void cPlayer::getLongBallScore(cDecisionResult& result, specialShotTypes shotType, float& highScore,
                               float interceptTime, float interval) {
    if (getCrossScore(result, highScore, interceptTime, interval)) return;
    auto complete = [&](float score, const Info& options) {
        result.SetAsCompleted(score, options);
        highScore = std::max(highScore, score);
    };
    const v3d ball = match.ball.getPosition(interval);
    const float depth = team.pitchPos(getPosition(interval)).x;
    if (shotType != specialShotTypes::FREE_KICK && depth < -34) {
        cTeam& others = *team.otherTeam;
        cPlayer* nearest = others.getClosePlayer2(ball, interval, {}).player;
        const float room = nearest ? v3d::dist(nearest->getPosition(interval), ball) : 1000;
        const bool nervous = match.rand.Float() < cMatchSetup::CLEAR_PANIC_CHANCE;
        if ((room < 3 && depth < -46) || (nervous && room < 5)) {
            if (const Info clearance = panicClearance(interval)) {
                return complete(match.weights.clearPanic * 10000 * (isKeeper() ? 1.5f : 1), clearance);
            }
        } else {
            float score = match.weights.clear;
            const bool crowded =
                room < 3 || others.GetPlayersInCircleQuick(startPosition, 5, -1, true).size() >= 3;
            if (crowded) score += 100 * match.weights.clear;
            if (PassingStyle::of(team.inst).clears) score += 10;
            const float turnTime = std::max(0.0f, interceptTime - 0.1f);
            const Info clearance = clearanceUpfield(ball, turnTime, {20, 35}, interceptTime, interval);
            if (clearance) complete(score, clearance);
        }
    }
    if (const auto target = team.longBallScore(*this, shotType, interceptTime, interval)) {
        complete(target->score, longBallTo(*target, interval));
    }
}

// He aims a bit ahead of the man, towards the goal.
Info cPlayer::longBallTo(const cLongBallResult& target, float interval) {
    constexpr float FLIGHT = 0.6f; // seconds for which he reckons with the man's run
    v3d place = target.player->getPosition(interval + FLIGHT);
    const float toLine = 52 - team.pitchPos(place).x;
    if (toLine > 5 && toLine < 50) {
        const v3d goal = cPlaces::goal[team.attackedEnd()];
        place += v3d::normScale(goal - place, std::min(0.75f * (toLine - 5), 10.0f));
    }
    cFootTurnRes footTurn = target.footTurn;
    footTurn.receiverPos = place;
    footTurn.receiver = target.player;
    footTurn.interceptTime = footTurn.turn.time + FLIGHT;
    return {{key::intent, subPlan::LONG_BALL},
            {key::passPos, place},
            {key::curl, getCrossCurl(place, interval)},
            {key::radius, target.errorRadius},
            {key::distLimit, 55},
            {key::footTurn, footTurn},
            {key::nextIntent, footTurn.turn.time == 0 ? subPlan::LONG_BALL : subPlan::TURN}};
}
