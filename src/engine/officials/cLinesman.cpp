#include "engine/officials/cLinesman.h"

#include "engine/officials/PlayInView.h"

#include <algorithm>
#include <cmath>

using enum engineStates::Code;

namespace {

constexpr float TOP_SPEED = 9;
constexpr float ACCELERATION = 9;

bool isThrowIn(const cMatch& match, EngineState state) {
    return state == THROW_IN || state == THROW_IN_PREPARE || state == THROW_IN_RETRIEVE
           || (state == OUT_OF_PLAY && match.nextEngineState == THROW_IN_RETRIEVE);
}

} // namespace

cLinesman::cLinesman(cMatch& match, bool isOnLeftOfPitch)
    : cPerson(match), match(match), isOnLeftOfPitch(isOnLeftOfPitch) {
    personType = personTypes::LINESMAN;
}

void cLinesman::initState() {
    lineState = linesmanStates::NONE;
    patrolTeam = GetTeamToFollow();
    newRun = cNewRun(match, getKickoffPosition());
    match.updater.add(SHORT_WAIT, cEvent::PERSON, this);
}

void cLinesman::update(float liveTime, const cPersonEvent&) {
    syncToLiveTime(liveTime);
    const float delay = std::max(SHORT_WAIT, linesmanRunState());
    match.updater.add(liveTime + delay, cEvent::PERSON, this);
}

void cLinesman::alert(alerts type, float liveTime) {
    constexpr float justBefore = 0.01f;
    if (type != alerts::KICK_OFF) return;
    syncToLiveTime(liveTime - justBefore);
    newRun.teleport(getKickoffPosition(), {}, SHORT_WAIT);
    match.updater.removeType(cEvent::PERSON, this);
    match.updater.add(liveTime, cEvent::PERSON, this);
}

// Each walks the half that the side defends which he watches, on the touchline to the right of its keeper.
cTeam* cLinesman::GetTeamToFollow() {
    const bool homeAttacksRight = match.team(HOME).goalDirection > 0;
    const bool isAtBottom = homeAttacksRight == isOnLeftOfPitch;
    currentPatrol = isAtBottom ? (isOnLeftOfPitch ? BOTTOM_LEFT : BOTTOM_RIGHT)
                               : (isOnLeftOfPitch ? TOP_LEFT : TOP_RIGHT);
    return &match.team(isAtBottom ? HOME : AWAY);
}

std::optional<v3d> cLinesman::raiseFlag() {
    const PlayInView play(match);
    const Info& before = match.prevEngineStateInfo;
    const Info& offside = before.get(key::type) == "offside" ? before : play.info;
    const v3d* place = offside.get(key::type) == "offside" ? offside.find(key::foulPos) : nullptr;
    const bool isHis = place && (isOnLeftOfPitch ? place->x < 0 : place->x > 0);
    if (isHis)
        lineState = linesmanStates::OFFSIDE;
    else if (lineState == linesmanStates::OFFSIDE)
        lineState = linesmanStates::NONE;
    return isHis ? std::optional(*place) : std::nullopt;
}

float cLinesman::linesmanRunState() {
    patrolTeam = GetTeamToFollow();
    const PlayInView play(match);
    if (const std::optional<v3d> place = raiseFlag()) return runToLinePos(*place, 0);
    if (play.isDeparture()) return runToTunnel(*this);
    if (play.state == MATCH_FIRST_STATE || play.state == KICKOFF_LINEUP_SHAKE)
        return runToPos(getKickoffPosition(), 0, 0);
    if (isThrowIn(match, play.state)) {
        const bool isHis = CheckIfNeededForThrow();
        lineState = isHis ? linesmanStates::THROW_IN : linesmanStates::NONE;
        return isHis ? MoveToThrowInLocation() : followPlay();
    }
    if (play.state != OUT_OF_PLAY) lineState = linesmanStates::NONE;
    return followPlay();
}

bool cLinesman::CheckIfNeededForThrow() {
    const PlayInView play(match);
    if (!play.info.has(key::pPos)) return false;
    const v3d exit = play.info.at(key::pPos);
    const bool isTop = currentPatrol <= TOP_RIGHT;
    return (isTop ? exit.y < 0 : exit.y > 0) && (isOnLeftOfPitch ? exit.x < 0 : exit.x > 0);
}

float cLinesman::MoveToThrowInLocation() {
    constexpr float beside = 2.5f; // metres: not at the thrower's back
    return runToLinePos(PlayInView(match).info.at(key::pPos), beside);
}

float cLinesman::runToLinePos(const v3d& point, float distance) {
    v3d target{point.x, GetLinesmanYPosition(), 0};
    if (distance > 0) target += v3d::normScale(getPosition(0) - target, distance);
    return newRun.moveToX(target, 0, TOP_SPEED, ACCELERATION);
}

float cLinesman::followPlay() {
    constexpr float slowest = 2, nextLook = 1, byTheFlag = 44, fromHalfway = 6, besideRunUp = 46;
    const float ahead = match.nextStateTime - match.time;
    v3d target = getLastManPos(*patrolTeam, ahead);
    if (cMatch::isSubState(PlayInView(match).state)) // he isn't in the way of those who come on and go off
        target.x = std::copysign(std::max(std::abs(target.x), fromHalfway), isOnLeftOfPitch ? -1.0f : 1.0f);
    if (match.IsCorner()) target.x = std::clamp(target.x, -besideRunUp, besideRunUp);
    const float distance = v3d::distXY(getPosition(0), target);
    const float speed = ahead > 0 ? std::clamp(distance / ahead, slowest, maxiSpeed) : maxiSpeed;
    if (std::abs(target.x) > byTheFlag) // there he must come to a halt
        return std::min(nextLook, runToLinePos(clampToPitch(target, 0), 0));
    return std::min(nextLook, headFor(target, ahead, speed));
}

// Level with the last but one defender, the keeper counted.
v3d cLinesman::getLastManPos(cTeam& side, float timeOffset) {
    float last = 0, lastButOne = 0;
    for (const auto& [position, player] : side.teamPos) {
        const float x = player->getPosition(timeOffset).x;
        if (x * static_cast<float>(side.goalDirection) >= 0) continue;
        const float depth = std::abs(x);
        lastButOne = std::max(lastButOne, std::min(depth, last));
        last = std::max(last, depth);
    }
    return {isOnLeftOfPitch ? -lastButOne : lastButOne, GetLinesmanYPosition(), 0};
}
