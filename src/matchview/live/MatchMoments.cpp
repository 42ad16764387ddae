#include "matchview/live/MatchMoments.h"

#include "engine/timeline/cMatch.h"
#include "matchview/live/LiveMatch.h"

#include <algorithm>

using matchview::fromPitch;
using matchview::MatchMoment;
using matchview::Vec3;
using enum engineStates::Code;

namespace {

std::optional<Vec3> placeOf(const cPerson* person) {
    if (!person) return std::nullopt;
    return fromPitch(person->livePosition.x, person->livePosition.y, 0);
}

Vec3 onGrass(const v3d& pos) {
    return fromPitch(pos.x, pos.y, 0);
}

// The middle of the ball's way through the next seconds: what only goes to and fro leaves the cameras at
// rest.
v3d middleOfWay(const cBall& ball, float time) {
    constexpr int steps = 6;
    constexpr float step = 0.48f; // seconds
    v3d sum;
    for (int i = 0; i < steps; ++i) sum = sum + ball.getPositionAbs(time + step * static_cast<float>(i));
    return sum * (1.0f / steps);
}

// A corner, or a free kick that isn't only a pass, is about to be taken, or flies.
bool isKickAtGoal(const LiveMatch& live) {
    return live.match->engineStateInfo.get(key::fkType) != "indirect"
           && live.IsIn({FREE_KICK, FREE_KICK_RUN_UP, FREE_KICK_PREPARE, FREE_KICK_RUN_DOWN,
                         FREE_KICK_PLAYER_SELECT, FREE_KICK_BALL_RETURN, CORNER, CORNER_RUN_DOWN,
                         CORNER_BACK_UP, CORNER_PREPARE, CORNER_MOVE_TO_FLAG, CORNER_RUN_UP});
}

v3d attackedGoal(cMatch& match) {
    return {match.team(match.teamInPlay).goalDirection * cSoccerEngine::pitchHalfLength, 0, 0};
}

constexpr float beforeGoal = 44, inReach = 40; // metres along the pitch, and of a kick at goal

// Where the play goes. Near the goal the cameras look between the ball and the goal, and at a ball that is
// out they wait where it comes back.
v3d aheadOf(const LiveMatch& live) {
    constexpr float nearGoal = 16;
    cMatch& match = *live.match;
    const v3d ball = match.ball.currentPos, goal = attackedGoal(match);
    if (isKickAtGoal(live) && (ball - goal).length() < inReach) return (ball + goal) * 0.5f;
    if (live.IsIn({GOAL_KICK_RUN_UP})) return ball; // whoever kicks is seen to kick
    v3d ahead = middleOfWay(match.ball, live.time);
    const std::initializer_list<int> returns = {OUT_OF_PLAY,         THROW_IN_RETRIEVE,     GOAL_KICK_RETURN,
                                                PENALTY_BALL_RETURN, FREE_KICK_BALL_RETURN, KICKOFF_RETURN,
                                                SHOOTOUT_BALL_RETURN};
    if (!live.IsIn(returns) && std::ranges::count(returns, match.nextEngineState) == 0) return ahead;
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

// Whoever waits for the ball must be in the picture, too: he who gets the next pass, or all before the goal.
v3d receiverOf(const LiveMatch& live) {
    constexpr float aPass = 1.6f; // seconds
    cMatch& match = *live.match;
    const v3d ball = match.ball.getPositionAbs(live.time + aPass);
    const v3d goal{match.team(match.teamInPlay).goalDirection * beforeGoal, 0, 0};
    return isKickAtGoal(live) && (ball - goal).length() < inReach ? goal : ball;
}

// A corner or a free kick near the goal that is seen as it happens, until the ball is on its way
std::optional<matchview::SetPiece> setPieceOf(const LiveMatch& live) {
    constexpr float near = 35, leaves = 0.6f; // metres, and seconds
    cMatch& match = *live.match;
    // In the frame where a highlight begins time still hurries.
    if (live.timeScale > 1 && match.highlightState == cMatch::HighlightState::NORMAL_PLAY)
        return std::nullopt;
    const bool isKicked = live.IsIn({CORNER}) && live.liveTime < leaves;
    if (live.IsCornerSoon() || isKicked || live.IsIn({CORNER_RUN_DOWN, CORNER_RUN_UP}))
        return matchview::SetPiece::Corner;
    if (!live.IsIn({FREE_KICK_PREPARE, FREE_KICK_RUN_UP})) return std::nullopt;
    if ((match.ball.currentPos - attackedGoal(match)).length() > near) return std::nullopt;
    return matchview::SetPiece::FreeKick;
}

matchview::Party partyOf(const std::vector<Vec3>& people) {
    matchview::Party party;
    for (const Vec3 place : people)
        party.middle = party.middle + place * (1 / static_cast<float>(people.size()));
    for (const Vec3 place : people)
        party.apart = std::max(party.apart, matchview::length(place - party.middle));
    return party;
}

// First the board, then those who leave, and how they meet those who come on; or two who change places
std::optional<matchview::Party> changeOf(const LiveMatch& live) {
    constexpr float boardFor = 3.5f, before = 3, shot = 2, beside = 1.2f; // seconds, and metres
    constexpr float walks = 0.1f;                                         // m/s
    constexpr float after = 2.5f; // after two seconds the match hurries on, and they stay in the picture
    constexpr float ahead = 0.4f; // the camera follows with some delay
    cMatch& match = *live.match;
    const Info& info = match.engineStateInfo;
    const Side side = info.get(key::team, HOME);
    if (live.liveTime > info.get(key::meetTimeMax) + after) return std::nullopt;
    const bool isSwap = info.get(key::playersOff).empty();
    std::vector<Vec3> moving;
    for (const int number : info.get(isSwap ? key::swapsOff : key::playersOff)) {
        cPlayer* player = match.player({number, side});
        if (!player) continue;
        const v3d way = player->getVelocity(live.liveTime);
        if (isSwap || way.length() > walks) moving.push_back(onGrass(player->livePosition + way * ahead));
    }
    const float meet = info.get(key::meetTimeMin) - before;
    const bool isLeaving = live.liveTime > boardFor && live.liveTime < meet && meet > boardFor + shot;
    if (isSwap || (isLeaving && !moving.empty())) return partyOf(moving);
    return matchview::Party{onGrass(cPlaces::subEntrance[match.team(side).dirIndex]) + Vec3{beside, 0, 0}};
}

// Who matters while the ball rests
std::optional<matchview::Party> incidentOf(const LiveMatch& live) {
    constexpr float near = 9; // metres: an official who is still on his way comes into the picture later
    cMatch& match = *live.match;
    const Info& info = match.engineStateInfo;
    const cPlayer* concerned = match.player({info.get(key::playerNum), info.get(key::team, NO_SIDE)});
    const auto with = [&](const cPerson& official) {
        const Vec3 place = *placeOf(&official);
        if (!concerned) return partyOf({place});
        const Vec3 his = *placeOf(concerned);
        return matchview::length(his - place) < near ? partyOf({his, place}) : partyOf({his});
    };
    if (match.physio.physioState != physioStates::NONE) return with(match.physio);
    if (live.IsIn({INJURY_ASSESS, INJURY_PHYSIO_RUN_ON})) {
        const cPlayer* hurt = match.player({info.get(key::playerNum), match.teamInPlay});
        if (hurt) return partyOf({*placeOf(hurt)});
    }
    if (live.IsAtCard()) return with(match.referee);
    if (live.IsIn({SENDING_OFF}) && concerned) return partyOf({*placeOf(concerned)});
    if (live.IsIn({SUB_START})) return changeOf(live);
    return std::nullopt;
}

// A ball that rolls away after a foul takes nobody's eyes along, until it is brought back.
std::optional<Vec3> foulOf(const cMatch& match) {
    constexpr float away = 8; // metres
    const Info& next = match.nextEngineStateInfo;
    const v3d* place = next.find(key::foulPos);
    const bool isFoul = place && next.get(key::type) != "offside";
    if (!isFoul || v3d::distXY(*place, match.ball.currentPos) < away) return std::nullopt;
    return onGrass(*place);
}

void addPeople(MatchMoment& moment, const LiveMatch& live) {
    cMatch& match = *live.match;
    const int state = match.engineState;
    const Info& info = match.engineStateInfo;
    if (state == GOAL && info.has(key::players)) {
        const cPlayerID scorer = info.get(key::players)[0];
        moment.scorer = placeOf(match.player(scorer));
    }
    const Info& next = match.nextEngineStateInfo;
    if (match.nextEngineState == SHOOTOUT_CELEBRATE)
        moment.celebrator = placeOf(match.player({next.get(key::celebrator), next.get(key::winners, HOME)}));
    moment.incident = incidentOf(live);
    if (!moment.incident) moment.restart = foulOf(match);
    if (const v3d* start = next.find(key::runStartPoint)) moment.runStart = onGrass(*start);
    if (const v3d* place = next.find(key::celebPoint)) moment.celebration = onGrass(*place);
}

// Supporters cheer every penalty of a shoot-out that goes in; the players wait for the last one. Who has won
// is cheered until the end.
Side cheeredSide(const LiveMatch& live) {
    const cMatch& match = *live.match;
    if (live.celebrated != NO_SIDE) return live.celebrated;
    const bool isPenalty =
        match.engineState == SHOOTOUT_IN_PLAY && match.engineStateInfo.get(key::state) == GOAL;
    return isPenalty ? match.teamInPlay : HappySide(live);
}

MatchEvent eventOf(const LiveMatch& live) {
    const MatchEvent event = live.match->currentEvent;
    const bool isFast = event == MatchEvent::FAST_FORWARD || event == MatchEvent::FAST_FORWARD_2D;
    if (!isFast || live.ShowsStatistics() || (live.IsFastForwarding() && live.keepsPitch)) return event;
    // A highlight has just begun or ended, or a ball is fetched within one
    if (live.settings.currentHighlightView == MatchSettings::View_2D) return MatchEvent::NORMAL_2D;
    constexpr std::array views{MatchEvent::FREE_PLAY_TV, MatchEvent::FREE_PLAY_PANORAMIC,
                               MatchEvent::FREE_PLAY_OVERVIEW, MatchEvent::FREE_PLAY_STAND};
    return views[static_cast<std::size_t>(live.settings.currentCameraMode)];
}

} // namespace

Side HappySide(const LiveMatch& live) {
    constexpr float afterwards = 1; // seconds
    const cMatch& match = *live.match;
    const Info& info = match.engineStateInfo;
    if (match.nextEngineState == SHOOTOUT_CELEBRATE) return match.nextEngineStateInfo.get(key::winners, HOME);
    if (match.engineState != GOAL || live.liveTime <= afterwards || !info.has(key::players)) return NO_SIDE;
    const Side scorers = info.get(key::players)[0].team;
    return info.get(key::goalType, goalTypes::OPEN_PLAY) == goalTypes::OWN_GOAL ? otherTeam(scorers)
                                                                                : scorers;
}

bool IsFreeBall(const cMatch& match) {
    return match.teamInPlay != match.nextTeamInPlay || match.engineState == OUT_OF_PLAY
           || match.nextEngineState == OUT_OF_PLAY || match.playerOnBall != match.nextPlayerOnBall;
}

MatchMoment MomentOf(const LiveMatch& live) {
    cMatch& match = *live.match;
    MatchMoment moment;
    moment.frameTime = live.frameTime;
    moment.timeScale = live.timeScale;
    moment.event = eventOf(live);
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
    moment.ball = fromPitch(match.ball.currentPos);
    moment.ballAhead = onGrass(aheadOf(live));
    moment.ballNext = onGrass(receiverOf(live));
    addPeople(moment, live);
    moment.setPiece = setPieceOf(live);
    moment.scoringSide = cheeredSide(live);
    const bool isShootout = match.penaltyGoalDirection != 0; // both sides shoot at one end
    const int attacked = isShootout ? match.penaltyGoalDirection : match.team(match.teamInPlay).goalDirection;
    moment.penaltyDirection = match.engineStateInfo.get(
        key::penDirection, match.prevEngineStateInfo.get(key::penDirection, attacked));
    moment.sideInPlay = IsFreeBall(match) ? -1 : match.teamInPlay;
    moment.swappedEnds = match.team(HOME).goalDirection < 0;
    moment.replayGoalRight = live.replayGoalLocation;
    return moment;
}
