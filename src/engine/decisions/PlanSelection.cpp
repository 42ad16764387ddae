#include "engine/people/cPlayer.h"
#include "engine/team/Orders.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <utility>

namespace {

using enum eOnBallDecisions;

constexpr float TOO_HIGH_TO_KICK_FAR = 1.25f;
constexpr float TOO_HIGH_FOR_SPACE_BALL = 0.5f;
constexpr float OPEN_PLAY_MOODS = 300; // so many points may lift a lesser option
constexpr float NOBODY_COMES = 100;    // seconds, at a restart

// What he judges all his options by
struct Situation {
    v3d ball;
    v3d toGoal;
    float interceptTime; // until the first opponent is at the ball
    bool inRange;

    Situation(cPlayer& player, float interval)
        : ball(player.match.ball.getPosition(interval)), toGoal(player.getVecToGoal(interval)),
          interceptTime(player.team.otherTeam->firstToPoint(ball, {}, interval).time),
          inRange(player.inShootingRange(ball, toGoal)) {}
};

void beginDecision(cPlayer& player) {
    player.playerDecisions = &player.onBallPlayerDecisions;
    player.playerDecisions->Reset();
    player.playerDecisions->decisionTime = player.match.time;
    player.prevDecisionSet = eDecisionSet::ON_BALL;
}

// Whoever tries something out can forbid it to a computer side.
bool mayPassAtAll(const cPlayer& player) {
    const MatchSwitches& switches = player.match.host.switches;
    const bool isForbidden = switches.noPasses || switches.weakComputer;
    return !isForbidden || player.isKeeper() || player.match.managedTeam == player.team.homeAway;
}

// Whoever tries something out wants to see a restart: the man on the ball plays it out, or to an opponent.
cPlan giveAway(cPlayer& player) {
    constexpr float behindLine = 65, besidePitch = 45, nearlyExact = 0.1f;
    const v3d ball = player.match.ball.getPosition(0);
    const float ahead = behindLine * static_cast<float>(player.team.goalDirection);
    const cPlayer* opponent = player.team.otherTeam->getClosePlayer2(ball, 0, {}).player;
    const v3d targets[] = {{-ahead, 0.5f, 0}, // a corner
                           {ball.x, -besidePitch, 0},
                           {ahead, 0.5f, 0}, // a goal kick
                           opponent ? opponent->startPosition : ball};
    const int kind = std::exchange(player.match.host.switches.spotKick, 0);
    const v3d target = targets[std::clamp(kind, 1, 4) - 1];
    return {subPlan::LONG_BALL, Info{{key::intent, subPlan::LONG_BALL},
                                     {key::passPos, target},
                                     {key::curl, v3d{}},
                                     {key::radius, nearlyExact}}};
}

// When nothing is worth anything, he runs with the ball.
Info justDribble(cPlayer& player) {
    float score = 1;
    int dtype = 0;
    const v3d direction = player.findBestDribble(score, dtype, 0);
    return {{key::intent, subPlan::DRIBBLE}, {key::direction, direction}, {key::dtype, dtype}};
}

Info chosenOptions(cPlayer& player, float moods) {
    cPlayerDecisions& decisions = *player.playerDecisions;
    const cDecisionResult* best = decisions.GetHighestScoringResult(moods, player.match.rand);
    if (!best) return justDribble(player);
    const cDecisionResult& wanted = decisions.results[player.match.host.ChooseDecision(
        player.team.homeAway, player.playerNum, decisions.decisionTime, best->type)];
    if (wanted.state == eDecisionState::COMPLETED) best = &wanted;
    decisions.bestDecisionIndex = best->type;
    return best->options;
}

} // namespace

cPlan cPlayer::selectPlan(specialShotTypes specialShotType, float interval) {
    match.prevActionTemp = match.action;
    match.prevEngineStateTemp = match.engineState;
    match.engineStateInfoTemp = match.nextEngineStateInfo;
    beginDecision(*this);
    match.weights = cMatchSetup::ModDecisionWeights(static_cast<int>(currentTacticalRole));
    Orders::of(team.inst, match.host.GetFormation(team.inst.formationid)).shift(match.weights);
    cPlayerDecisions& decisions = *playerDecisions;

    if (match.host.switches.spotKick > 0) return giveAway(*this);
    if (match.engineStateInfoTemp.has(key::checkFoul)) {
        if (Info info = checkTackle(decisions[eOnBallDecisions::TACKLE], interval))
            return {subPlan::TACKLE, info};
    }
    if (!isKeeper()) {
        if (Info info = checkBallControl(decisions[CONTROL], interval)) return {subPlan::CONTROL, info};
    }
    scoreOptions(specialShotType, interval);
    const Info options = chosenOptions(*this, OPEN_PLAY_MOODS);
    return {options.at(key::intent), options};
}

// One after the other: each sees the best score of those before it.
void cPlayer::scoreOptions(specialShotTypes specialShotType, float interval) {
    cPlayerDecisions& decisions = *playerDecisions;
    const Situation now(*this, interval);
    const bool high = now.ball.z > TOO_HIGH_TO_KICK_FAR;
    float highScore = 0;

    const bool mayPass = mayPassAtAll(*this);
    if (mayPass) {
        getBestPassScore(decisions[PASS_FORWARDS], highScore, true, specialShotTypes::OPEN_PLAY,
                         now.interceptTime, interval);
    } else {
        decisions[PASS_FORWARDS].Reject(cDecisionConstants::REASON_NO_FWD_PASSES_ALLOWED);
    }
    if (!mayPass)
        decisions[LONG_BALL].Reject(cDecisionConstants::REASON_NO_FWD_PASSES_ALLOWED);
    else if (high)
        decisions[LONG_BALL].Reject(cDecisionConstants::REASON_LONG_BALL_TOO_HIGH);
    else
        getLongBallScore(decisions[LONG_BALL], specialShotType, highScore, now.interceptTime, interval);
    getDribbleScore(decisions[DRIBBLE_FORWARDS], now.inRange, now.toGoal, highScore, interval);
    if (now.toGoal.length() < (high ? 20 : 40)) {
        getShotScore(decisions[SHOOT], highScore, now.interceptTime, interval);
    }
    getStandoffScore(decisions[STANDOFF], now.inRange, highScore, interval);
    if (isKeeper()) getKeeperActionScore(decisions[KEEPER_ACTION], interval);
    const bool shoots = decisions.GetHighestScoringDecision() == static_cast<int>(SHOOT);
    if (mayPass && !shoots && now.ball.z < TOO_HIGH_FOR_SPACE_BALL && match.teamInPlay == team.homeAway) {
        getSpaceBallScore(decisions[SPACE_BALL], highScore, now.interceptTime, interval);
    }
    if (mayPass) getBackPassScore(decisions[PASS_BACKWARDS], highScore, now.interceptTime, interval);
}

// Who takes a kick-off or an indirect free kick
Info cPlayer::selectAction(specialShotTypes specialShotType) {
    match.prevActionTemp = match.prevAction;
    match.prevEngineStateTemp = match.prevEngineState;
    match.engineStateInfoTemp = match.engineStateInfo;
    beginDecision(*this);
    cPlayerDecisions& decisions = *playerDecisions;
    float highScore = 0;
    auto scorePass = [&] {
        getBestPassScore(decisions[PASS_FORWARDS], highScore, true, specialShotType, NOBODY_COMES, 0);
    };
    if (specialShotType == specialShotTypes::KICKOFF) {
        scorePass();
    } else {
        const bool deep = team.pitchPos(match.ball.getPosition(0)).x < 5;
        if (deep || match.rand.Float() < 0.2f)
            scorePass();
        else
            decisions[PASS_FORWARDS].Reject(cDecisionConstants::REASON_FK_FWD_PASS_DENIED);
        if (match.engineState != engineStates::KICK_OFF_DECISION || !decisions.hasCompleted()) {
            getLongBallScore(decisions[LONG_BALL], specialShotTypes::FREE_KICK, highScore, NOBODY_COMES, 0);
        }
    }
    return chosenOptions(*this, 3 - 3 * attributes.concentration);
}

// A keeper who doesn't keep the ball kicks it away.
cPlayResult cPlayer::selectKeeperAction() {
    beginDecision(*this);
    cPlayerDecisions& decisions = *playerDecisions;
    float highScore = 0;
    getLongBallScore(decisions[LONG_BALL], specialShotTypes::OPEN_PLAY, highScore, NOBODY_COMES, 0);
    getSpaceBallScore(decisions[SPACE_BALL], highScore, NOBODY_COMES, 0);

    const cDecisionResult* best = decisions.GetHighestScoringResult(0, match.rand);
    if (!best) {
        const v3d upfield{5.0f * static_cast<float>(team.goalDirection), 0, 0};
        return longBall({{key::passPos, upfield}, {key::radius, 10}, {key::pruneUp, PruneUp::BOTH}});
    }
    Info options = best->options;
    const bool intoSpace = options.at(key::intent) == subPlan::SPACE_BALL;
    options.set(key::pruneUp, intoSpace ? pruneUpOf(team.homeAway) : PruneUp::BOTH);
    return intoSpace && options.get(key::alongGround) ? spaceBallAlongGround(options) : longBall(options);
}

bool cPlayer::inShootingRange(const v3d& pos, const v3d& toGoal) const {
    const float ahead = std::abs(toGoal.x);
    const float aside = std::abs(toGoal.y);
    if (ahead <= aiDefines::narrowShotDist && aside > aiDefines::narrowShotAllowedWidth) return false;
    if (ahead <= aiDefines::neverShootNarrowDist && aside > cMatchSetup::dimensions.goal.y / 2) return false;
    const bool header = pos.z > aiDefines::maxHeightVolley;
    return aside <= (header ? aiDefines::maxHeaderWidth : aiDefines::maxShotWidth)
           && toGoal.length() <= (header ? aiDefines::maxHeaderDist : aiDefines::maxShotDist);
}
