#include "matchview/live/MatchMoments.h"

#include "engine/timeline/cMatch.h"
#include "matchview/live/LiveMatch.h"

#include <algorithm>

using matchview::fromPitch;
using matchview::MatchMoment;
using matchview::Vec3;
using enum engineStates::Code;

namespace {

bool isOneOf(int state, std::initializer_list<int> states) {
    return std::ranges::find(states, state) != states.end();
}

std::optional<Vec3> placeOf(const cPerson* person) {
    if (!person) return std::nullopt;
    return fromPitch(person->livePosition.x, person->livePosition.y, 0);
}

Vec3 onGrass(const v3d& pos) {
    return fromPitch(pos.x, pos.y, 0);
}

// Where the play goes. Near the goal the cameras look between the ball and the goal, and at a ball that is
// out they wait where it comes back.
v3d aheadOf(const LiveMatch& live) {
    constexpr float soon = 1.5f, nearGoal = 16, beforeGoal = 44;
    cMatch& match = *live.match;
    v3d ahead = match.ball.getPositionAbs(live.time + soon);
    const int state = match.engineState, next = match.nextEngineState;
    if (isOneOf(state, {FREE_KICK, FREE_KICK_RUN_UP, FREE_KICK_PREPARE, FREE_KICK_RUN_DOWN,
                        FREE_KICK_PLAYER_SELECT, FREE_KICK_BALL_RETURN, CORNER, CORNER_RUN_DOWN,
                        CORNER_BACK_UP, CORNER_PREPARE, CORNER_MOVE_TO_FLAG, CORNER_RUN_UP})) {
        const v3d goal{match.team(match.teamInPlay).goalDirection * cSoccerEngine::pitchHalfLength, 0, 0};
        const v3d way = ahead - goal;
        const float distance = std::max(way.length(), 0.1f);
        return ahead - way * (std::clamp(distance * 0.5f, 0.0f, 10.0f) / distance);
    }
    const std::initializer_list<int> returns = {OUT_OF_PLAY,         THROW_IN_RETRIEVE,     GOAL_KICK_RETURN,
                                                PENALTY_BALL_RETURN, FREE_KICK_BALL_RETURN, KICKOFF_RETURN,
                                                SHOOTOUT_BALL_RETURN};
    if (!isOneOf(state, returns) && !isOneOf(next, returns)) return ahead;
    for (const Info* info : {&match.engineStateInfo, &match.nextEngineStateInfo}) {
        if (const v3d* place = info->find(key::pPos)) {
            ahead = *place;
            break;
        }
    }
    for (const float end : {-1.0f, 1.0f}) {
        if ((ahead - v3d{end * cSoccerEngine::pitchHalfLength, 0, 0}).length() < nearGoal)
            return {end * beforeGoal, 0, 0};
    }
    return ahead;
}

// The board, then those of them who walk; the centre spot when nobody does
void addSubstitutes(MatchMoment& moment, const LiveMatch& live) {
    constexpr float stands = 0.1f, wholePitch = 100, boardFor = 3.5f; // m/s, metres, seconds
    cMatch& match = *live.match;
    if (live.liveTime < boardFor) { // first one reads who it is
        const Side side = match.engineStateInfo.get(key::team, HOME);
        moment.substitutes = onGrass(cPlaces::subEntrance[match.team(side).dirIndex]);
        return;
    }
    const Info& info = match.engineStateInfo;
    std::vector<Vec3> places;
    for (const auto& key : {key::playersOff, key::playersOn}) {
        for (const int number : info.get(key)) {
            cPlayer* player = match.player({number, info.get(key::team, HOME)});
            if (player && player->getVelocity(live.liveTime).length() > stands)
                places.push_back(*placeOf(player));
        }
    }
    Vec3 middle;
    for (const Vec3 place : places) middle = middle + place * (1 / static_cast<float>(places.size()));
    moment.substitutes = middle;
    moment.substitutesApart = places.empty() ? wholePitch : 0;
    for (const Vec3 place : places)
        moment.substitutesApart = std::max(moment.substitutesApart, matchview::length(place - middle));
}

void addPeople(MatchMoment& moment, const LiveMatch& live) {
    cMatch& match = *live.match;
    const int state = match.engineState;
    const Info& info = match.engineStateInfo;
    if (state == GOAL && info.has(key::players)) {
        const cPlayerID scorer = info.get(key::players)[0];
        moment.scorer = placeOf(match.player(scorer));
        if (live.liveTime > 1) moment.scoringSide = match.teamInPlay;
    }
    if (match.nextEngineState == SHOOTOUT_CELEBRATE)
        moment.celebrator = placeOf(match.player({info.get(key::celebrator), info.get(key::winners, HOME)}));
    if (isOneOf(state, {YELLOW_CARD, RED_CARD, CARD_DECISION, SECOND_YELLOW_CARD}))
        moment.referee = placeOf(&match.referee);
    if (match.physio.physioState != physioStates::NONE) moment.physio = placeOf(&match.physio);
    if (state == SENDING_OFF)
        moment.sentOff = placeOf(match.player({info.get(key::playerNum), info.get(key::team, NO_SIDE)}));
    if (state == SUB_START) addSubstitutes(moment, live);
    const Info& next = match.nextEngineStateInfo;
    if (const v3d* start = next.find(key::runStartPoint)) moment.runStart = onGrass(*start);
    if (const v3d* place = next.find(key::celebPoint)) moment.celebration = onGrass(*place);
}

} // namespace

MatchMoment MomentOf(const LiveMatch& live) {
    cMatch& match = *live.match;
    MatchMoment moment;
    moment.frameTime = live.frameTime;
    moment.timeScale = live.timeScale;
    moment.event = static_cast<matchview::MatchEvent>(match.currentEvent);
    moment.cameraMode = static_cast<matchview::CameraMode>(live.settings.currentCameraMode);
    moment.quickMode = live.IsQuick();
    moment.showsHighlight = live.quickMatchShowingHighlight;
    moment.tacticsOpen = live.tacticsOpen;
    moment.state = match.engineState;
    moment.nextState = match.nextEngineState;
    moment.playDirection = match.playerOnBall == 0 ? matchview::PlayDirection::NONE
                           : match.team(match.teamInPlay).goalDirection < 0
                               ? matchview::PlayDirection::MOVING_RIGHT_TO_LEFT
                               : matchview::PlayDirection::MOVING_LEFT_TO_RIGHT;
    moment.ball = fromPitch(match.ball.currentPos.x, match.ball.currentPos.y, match.ball.currentPos.z);
    moment.ballAhead = onGrass(aheadOf(live));
    addPeople(moment, live);
    moment.penaltyDirection = match.engineStateInfo.get(
        key::penDirection, match.prevEngineStateInfo.get(key::penDirection, match.penaltyGoalDirection));
    const bool isFreeBall = match.teamInPlay != match.nextTeamInPlay || match.engineState == OUT_OF_PLAY
                            || match.nextEngineState == OUT_OF_PLAY
                            || match.playerOnBall != match.nextPlayerOnBall;
    moment.sideInPlay = isFreeBall ? -1 : match.teamInPlay;
    moment.swappedEnds = match.team(HOME).goalDirection < 0;
    moment.replayGoalRight = live.replayGoalLocation;
    return moment;
}
