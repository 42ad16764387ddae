// Who goes for the man on the ball, and where he meets him.
#include "engine/shape/ShapeMath.h"
#include "engine/timeline/cMatch.h"

#include <cmath>

using namespace shape;

namespace {

// When somebody with that speed reaches a target that moves on
float interceptTime(float speed, const v3d& way, const v3d& velocity) {
    constexpr float still = 0.001f;
    const float moving = velocity.lengthSquared();
    // A target that stands still needs no lead, so the caller keeps the place itself.
    if (moving < still) return 0;
    // Solves |way + velocity * t| = speed * t, with way leading from the runner to the target.
    // Speed 5, a way of 10 and a target coming towards him at 1 give a = -24, b = -20 and a root
    // of 100, so t is about 1.67.
    const float a = moving - speed * speed, dot = v3d::dot(way, velocity), distance = way.lengthSquared();
    // At equal speeds the square term vanishes and dividing by it would blow up, so the linear
    // equation is solved; a negative time becomes 0.
    if (std::abs(a) < still) return std::max(distance / (-2 * dot), 0.0f);
    const float b = 2 * dot, discriminant = b * b - 4 * a * distance;
    // He can't catch the target at all; 0 again means no lead.
    if (discriminant < 0) return 0;
    const float root = std::sqrt(discriminant);
    const float first = (-b + root) / (2 * a), second = (-b - root) / (2 * a);
    if (first > 0 && second > 0) return std::min(first, second);
    return first > 0 ? first : std::max(second, 0.0f);
}

v3d partWay(const cPlayer& player) {
    constexpr float share = 0.4f;
    return v3d::Lerp(player.startPosition, player.stateEndPosition, share);
}

// How far ahead of him he still goes for the carrier, by his line
float reachAhead(const cPlayer& player, float upfield) {
    switch (player.currentTacticalPos) {
    case Tactics::TacticalPos::DC:
    case Tactics::TacticalPos::DLR:
        // The reach grows with the carrier's depth: at upfield 0.5 a defender goes 9.5 metres.
        return lerp(7, 12, upfield);
    case Tactics::TacticalPos::DM:
        return lerp(9, 12, upfield);
    case Tactics::TacticalPos::DMLR:
        return lerp(11, 13, upfield);
    default:
        return 14;
    }
}

// One decision about pressing, seen from the defending side. The three fields given at creation
// must stay in front, because the initialisers below read side and carrier.
struct Press {
    cTeam& side;
    cPlayer& carrier;
    bool useIntended; // the man on the ball now, or the one who gets it
    v3d ownGoal = cPlaces::goal[side.dirIndex];
    float direction = static_cast<float>(side.goalDirection);
    v3d goalside = carrier.stateEndPosition - v3d::normScale(carrier.stateEndPosition - ownGoal, 3);

    float distanceFor(const cPlayer& player) const;
    cPlayer* choose(const v3d& searchPoint, const cPlayer* first) const;
    v3d meetingPoint(cPlayer& presser) const;
};

float Press::distanceFor(const cPlayer& player) const {
    constexpr float mayChase = 1, chasing = 2.5f;
    // With useIntended both men are measured where the state starts, otherwise from where the
    // player ends to the point goalside of the carrier.
    const v3d from = useIntended ? player.startPosition : player.stateEndPosition;
    const float distance = v3d::dist(from, useIntended ? carrier.startPosition : goalside);
    const float beyond = (player.startPosition.x - carrier.startPosition.x) * direction - mayChase;
    return beyond > 0 ? distance * chasing * clamp01(beyond / 5) : distance;
}

cPlayer* Press::choose(const v3d& searchPoint, const cPlayer* first) const {
    constexpr float radius = 20;
    // Depth from the own goal line; upfield is 0 up to 26.5 metres and reaches 1 a third of the
    // pitch later.
    const float depth = carrier.stateEndPosition.x * direction + HALF_LENGTH;
    const float upfield = clamp01((depth - 26.5f) / cSoccerEngine::pitchThirdLength);
    cPlayer* best = nullptr;
    float shortest = 0;
    for (cPlayer* player : side.GetPlayersInCircleQuick(searchPoint, radius, 1, true)) {
        if (player->isIndependent(0) && player->isOnGround(0)) continue;
        // Positive when the carrier is further upfield than the player. Only that side is limited;
        // a carrier who has got past him doesn't rule him out here.
        const float ahead = (partWay(carrier).x - partWay(*player).x) * direction;
        if (ahead > reachAhead(*player, upfield)) continue;
        // The second search must not pick the man who is pressing already.
        if (!useIntended && player == first) continue;
        const float distance = distanceFor(*player);
        if (best && distance >= shortest) continue;
        best = player;
        shortest = distance;
    }
    return best;
}

v3d Press::meetingPoint(cPlayer& presser) const {
    const v3d away = v3d::normalize(carrier.startPosition - ownGoal);
    const float between = v3d::dist(carrier.startPosition, presser.startPosition);
    // He stands off towards his own goal by a fifth of the gap: 10 metres give 2, with 1 and 4 as
    // bounds.
    const v3d back = away * std::clamp(between / 5, 1.0f, 4.0f);
    const float speed = presser.maxSpeed(true) / 2.5f;
    const float running = carrier.run.velocity(carrier.run.stop).length() / carrier.maxSpeed(true);
    // Even a standing carrier counts with a share of 0.2, so some advance on the goal is expected
    // of him.
    const float share = std::clamp(std::pow(running, 0.7f), 0.2f, 0.7f);
    const v3d velocity = away * (-2 * (speed - 1) * share);
    const v3d way = carrier.stateEndPosition - presser.stateEndPosition;
    return carrier.stateEndPosition + velocity * interceptTime(speed, way, velocity) - back;
}

} // namespace

cPlayer* cTeam::PressurePlayerOnball(FormationPoints& positions, cFormation::FormationReport& /*report*/,
                                     bool useIntended, cPlayer* first) {
    constexpr float clearlyBehind = 4;
    if (match.teamInPlay == NO_SIDE) return nullptr;
    cPlayer* carrier = match.team(match.teamInPlay).players.find(match.playerOnBall);
    if (!carrier) return nullptr;
    const bool changes =
        match.nextTeamInPlay != NO_SIDE
        && (match.nextTeamInPlay != match.teamInPlay || match.nextPlayerOnBall != match.playerOnBall);
    if (changes) {
        // While the ball is about to change hands, only the intended receiver is worth pressing,
        // not the man who is losing it.
        if (!useIntended) return nullptr;
        if (cPlayer* next = match.team(match.nextTeamInPlay).players.find(match.nextPlayerOnBall))
            carrier = next;
    }
    if (&carrier->team == this) return nullptr;
    const cPlayer* holder = match.ball.getPlayer(0);
    if (holder && holder->currentTacticalPos == Tactics::TacticalPos::GK) return nullptr;

    const Press press{*this, *carrier, useIntended};
    const auto direction = static_cast<float>(goalDirection);
    // A first presser more than 4 metres goalside of the carrier is enough, so no second one is
    // sent.
    if (!useIntended && first
        && (carrier->startPosition.x - first->startPosition.x) * direction > clearlyBehind)
        return nullptr;
    cPlayer* presser = press.choose(useIntended ? carrier->startPosition : press.goalside, first);
    if (!presser) return nullptr;

    presser->currentFormationData.formationAction = formationActions::PRESSURE_POB;
    presser->currentFormationData.formationActionTargetPlayer = carrier;
    v3d meeting = press.meetingPoint(*presser);
    const v2d noise = presser->RandomPointInCircle(0.8f, 0.8f, 11, 12);
    const float skill = presser->attributes.marking;
    // The noise shrinks to nothing as marking reaches 1. Its x counts without sign, so errors in
    // depth only go towards the own goal: -0.6 at skill 0.5 puts him 0.3 deeper.
    meeting = pitchPos(meeting) - v3d{lerp(std::abs(noise.x), 0, skill), lerp(noise.y, 0, skill), 0};
    // Only the presser's own point is replaced, and it is kept on the pitch.
    positions[presser->teamPos - 1] = {
        std::clamp(meeting.x, -HALF_LENGTH, HALF_LENGTH),
        std::clamp(meeting.y, -cSoccerEngine::pitchHalfWidth, cSoccerEngine::pitchHalfWidth)};
    return presser;
}

void cTeam::CalculateTargettedPassReceiver() {
    // Cleared first, so that an old receiver doesn't survive. The first source that names one
    // wins: the planned kick, its foot turn, then the current, previous and next state. StayOnside
    // exempts this player from its limit and so relies on the result.
    targettedPassReciever = nullptr;
    if (match.planNext) {
        const Info& plan = match.planNext->actionInfo;
        targettedPassReciever = plan.get(key::kickReceiver);
        if (!targettedPassReciever && plan.has(key::footTurn))
            targettedPassReciever = plan.at(key::footTurn).receiver;
    }
    for (const Info* info :
         {&match.engineStateInfo, &match.prevEngineStateInfo, &match.nextEngineStateInfo}) {
        if (!targettedPassReciever) targettedPassReciever = info->get(key::targetedPlayer);
    }
}
