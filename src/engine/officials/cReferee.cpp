#include "engine/officials/cReferee.h"

#include "core/Numbers.h"
#include "engine/officials/PlayInView.h"

#include <algorithm>
#include <cmath>

using enum engineStates::Code;

namespace {

// Where he waits, in the frame of the side in play
constexpr v3d KICK_OFF_MARK{-2, -6, 0};
constexpr v3d PENALTY_MARK{38, -13, 0};
constexpr v3d CORNER_MARK{34, -11, 0};
constexpr v3d KEEPERS_BALL_MARK{0, 9, 0}; // on the pitch

enum class Duty { KICK_OFF, KEEPERS_BALL, PENALTY, FREE_KICK, CORNER, CARD, INJURY, FOLLOW_PLAY };

Duty dutyIn(EngineState state) {
    switch (state) {
    case KICK_OFF:
    case KICK_OFF_PREPARE:
    case KICK_OFF_DECISION:
    case MATCH_FIRST_STATE:
    case KICKOFF_LINEUP_SHAKE:
    case KICKOFF_LINEUP_TO_FORMATION:
        return Duty::KICK_OFF;
    case KEEPER_KICK_PAUSE:
    case KEEPER_KICK_RUN_UP:
    case KEEPER_MAKING_SAVE:
    case GOAL_KICK_BACK_UP:
    case GOAL_KICK_RUN_DOWN:
    case GOAL_KICK_RUN_UP:
    case KEEPER_KICK_RUN_DOWN:
    case GOAL_KICK_PREPARE:
    case GOAL_KICK_RETURN:
        return Duty::KEEPERS_BALL;
    case PENALTY_RUN_DOWN:
    case PENALTY_RUN_UP:
    case PENALTY_PREPARE:
    case PENALTY_BALL_RETURN:
        return Duty::PENALTY;
    case FREE_KICK_RUN_UP:
    case FREE_KICK_PREPARE:
    case FREE_KICK_RUN_DOWN:
    case FREE_KICK_PLAYER_SELECT:
    case FREE_KICK_BALL_RETURN:
        return Duty::FREE_KICK;
    case CORNER_RUN_DOWN:
    case CORNER_BACK_UP:
    case CORNER_PREPARE:
    case CORNER_MOVE_TO_FLAG:
    case CORNER_RUN_UP:
        return Duty::CORNER;
    case YELLOW_CARD:
    case RED_CARD:
    case SENDING_OFF:
    case CARD_DECISION:
    case NO_CARD:
    case SECOND_YELLOW_CARD:
        return Duty::CARD;
    case INJURY_ASSESS:
    case INJURY_PHYSIO_RUN_ON:
    case INJURY_PHYSIO_ASSESS:
    case INJURY_MEDICS_ASSESS:
    case INJURY_NO_WITHDRAWAL:
    case INJURY_WITHDRAWAL:
    case INJURY_TEMP_WITHDRAWAL:
        return Duty::INJURY;
    default:
        return Duty::FOLLOW_PLAY;
    }
}

refStates postureFor(EngineState cardState) {
    switch (cardState) {
    case YELLOW_CARD:
        return refStates::YELLOW_CARD;
    case RED_CARD:
        return refStates::RED_CARD;
    case SENDING_OFF:
        return refStates::AFTER_CARD;
    case CARD_DECISION:
        return refStates::ASSESS;
    case SECOND_YELLOW_CARD:
        return refStates::SECOND_YELLOW_CARD;
    default:
        return refStates::WARNING;
    }
}

// Whether he will show a card, at once or when somebody has been treated
bool isCardAhead(const Info& info) {
    return info.get(key::type) == "card" || info.get(key::foulEsi).get(key::type) == "card";
}

v3d markOf(cMatch& match, const v3d& mark) {
    return match.team(match.teamInPlay).pitchPos(mark);
}

} // namespace

cReferee::cReferee(cMatch& match) : cPerson(match), match(match) {
    personType = personTypes::REFEREE;
}

void cReferee::initState() {
    refState = refStates::NONE;
    newRun = cNewRun(match, markOf(match, KICK_OFF_MARK));
    resetStoppage();
    match.updater.add(SHORT_WAIT, cEvent::PERSON, this);
}

cRefState cReferee::saveState() const {
    return {cPerson::saveState(), refState};
}

void cReferee::loadState(const cRefState& state) {
    cPerson::loadState(state.personState);
    refState = state.refState;
}

void cReferee::update(float liveTime, const cPersonEvent&) {
    syncToLiveTime(liveTime);
    const float delay = refRunState();
    match.updater.add(liveTime + delay, cEvent::PERSON, this);
}

void cReferee::alert(alerts type, float liveTime) {
    if (type == alerts::NONE) return;
    if (type == alerts::KICK_OFF) {
        syncToLiveTime(liveTime);
        newRun.teleport(markOf(match, KICK_OFF_MARK), {}, SHORT_WAIT);
    }
    match.updater.removeType(cEvent::PERSON, this);
    match.updater.add(liveTime, cEvent::PERSON, this);
}

void cReferee::takePosture() {
    const PlayInView play(match);
    if (play.isDeparture()) return;
    switch (dutyIn(play.state)) {
    case Duty::CARD:
        refState = postureFor(play.state);
        break;
    case Duty::INJURY:
        if (play.info.get(key::foulEsi).get(key::type) == "card") refState = refStates::ASSESS;
        break;
    case Duty::PENALTY:
    case Duty::FREE_KICK:
    case Duty::FOLLOW_PLAY:
        refState = refStates::NONE;
        break;
    default:
        break;
    }
}

float cReferee::refRunState() {
    const PlayInView play(match);
    if (play.isDeparture()) return runToTunnel(*this);
    if (play.state >= SHOOTOUT_PREPARE && play.state <= SHOOTOUT_CELEBRATE) {
        const auto goalDir = static_cast<float>(play.info.get(key::goalDir, 1));
        return runToPos(v3d::pitchPos(goalDir, PENALTY_MARK), 0, 0);
    }
    if (match.action == actions::FOUL && isCardAhead(match.nextEngineStateInfo))
        return runToFoul(match.nextEngineStateInfo.get(key::foulPos));
    switch (dutyIn(play.state)) {
    case Duty::KICK_OFF:
        return runToPos(markOf(match, KICK_OFF_MARK), 0, 0);
    case Duty::KEEPERS_BALL:
        return runToPos(KEEPERS_BALL_MARK, 0, 0);
    case Duty::CORNER:
        return runToPos(markOf(match, CORNER_MARK), 0, 0);
    case Duty::PENALTY:
        return runToPos(markOf(match, PENALTY_MARK), 0, 0);
    case Duty::FREE_KICK:
        return runToFreeKickPos();
    case Duty::FOLLOW_PLAY:
        return followPlay();
    case Duty::CARD:
    case Duty::INJURY:
        break;
    }
    newRun.standStill(SHORT_WAIT);
    return SHORT_WAIT;
}

float cReferee::followPlay() {
    constexpr float behindBall = 5, near = 20, jog = 4, run = 9;
    constexpr float longest = 3; // seconds: with more time for his way he would go out of the ground and back
    const float ahead = match.nextStateTime - match.time;
    v3d ball = match.ball.getPosition(ahead);
    ball.x -= behindBall * static_cast<float>(match.team(match.teamInPlay).goalDirection);
    const v3d target = getDiagPos(match.teamInPlay, ball);
    return headFor(target, std::min(ahead, longest), v3d::distXY(getPosition(0), target) < near ? jog : run);
}

// He keeps to the diagonal of the pitch, from which the linesmen can't see so well.
v3d cReferee::getDiagPos(Side /*teamInPlay*/, const v3d& ball) {
    constexpr float minDistance = 10, maxDistance = 20, roomToStop = 4;
    const auto direction = static_cast<float>(match.team(HOME).goalDirection);
    const float share =
        std::clamp((ball.x + cSoccerEngine::pitchHalfLength) / cSoccerEngine::pitchLength, 0.0f, 1.0f);
    const v3d anchor = v3d{-36 * direction, 15 * direction, 0} * (1 - 2 * share);
    const v3d way = v3d::flattenZ(anchor - ball);
    const float distance = std::clamp(way.length(), minDistance, maxDistance);
    return clampToPitch(v3d::flattenZ(ball) + v3d::normScale(way, distance), roomToStop);
}

float cReferee::runToFoul(const v3d& pos) {
    constexpr float pace = 9, distance = 6;
    return runToPos(pos, pace, distance);
}

float cReferee::runToFreeKickPos() {
    constexpr float behindBall = 1, aheadOfBall = 25, attackFrom = 10, inside = 8;
    const PlayInView play(match);
    if (!play.info.has(key::foulPos)) {
        newRun.standStill(SHORT_WAIT);
        return SHORT_WAIT;
    }
    v3d pos = play.info.at(key::foulPos);
    const auto direction = static_cast<float>(match.team(match.teamInPlay).goalDirection);
    pos.x -= direction * behindBall;
    if (pos.x * direction < attackFrom) pos.x += direction * aheadOfBall;
    pos.y -= pos.y < 0 ? -inside : inside;
    return runToPos(pos, 0, 0);
}

v3d cReferee::getPlayerApproachPos(const v3d& playerPos) {
    constexpr float distance = 2;
    const v3d pos = getPosition(0);
    return pos + v3d::normScale(playerPos - pos, distance);
}

void cReferee::recordStoppage(float t, float length, int period) {
    if (period < static_cast<int>(stoppages.size())) stoppages[period].push_back({t, length, match.time});
}

float cReferee::getStoppageTime(float t, int period) const {
    float sum = 0;
    for (const cStoppage& stoppage : stoppages[period]) {
        if (stoppage.t > t) break;
        sum += stoppage.len;
    }
    return sum;
}

int cReferee::getStoppageMinutes(float t, int period) const {
    constexpr int most = 6;
    return std::min(most, static_cast<int>(roundHalfEven((getStoppageTime(t, period) + 30) / 60)));
}

void cReferee::resetStoppage() {
    for (auto& period : stoppages) period.clear();
}

void cReferee::invalidateFuture(float t) {
    for (auto& period : stoppages)
        std::erase_if(period, [&](const cStoppage& stoppage) { return stoppage.recordedAt >= t; });
}
