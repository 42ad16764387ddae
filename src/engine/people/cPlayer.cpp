#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/cGameutil.h"

#include <algorithm>
#include <cmath>
#include <limits>

using Tactics::PlayerRoles;
using Tactics::TacticalPos;

namespace {

constexpr float SKILL_STEEPNESS = 1.5f; // low skills count for less than they seem
constexpr float TOP_SKILL = 20;
constexpr float FARTHEST = 150; // metres, and
constexpr float FASTEST = 50;   // metres a second: a run gone wrong ends with its state
constexpr float TURN_BRAKING = 60;

v3d heldWithin(const v3d& value, float limit) {
    return {std::clamp(value.x, -limit, limit), std::clamp(value.y, -limit, limit), value.z};
}

// From how far a place in the formation threatens the goal, in metres to the line; 0 for none of its own
float threatStart(TacticalPos pos) {
    constexpr float third = cSoccerEngine::pitchThirdLength, half = cSoccerEngine::pitchHalfLength;
    using enum TacticalPos;
    switch (pos) {
    case DC:
    case DM:
        return third;
    case DLR:
    case DMLR:
        return third + 5;
    case MC:
    case MLR:
        return third + 10;
    case AM:
    case AMLR:
        return half + 5;
    case FC:
    case FLR:
        return half + 10;
    default:
        return 0;
    }
}

} // namespace

cPlayer::cPlayer(cMatch& match, cTeam& team, const SePlayerInfo& setup, int playerNum)
    : cPerson(match), match(match), team(team), playerNum(playerNum), playerSetup(setup), attributes(setup),
      teamPos(playerNum) {
    personType = personTypes::PLAYER;
}

void cPlayer::FormationOffsetData::Clear() {
    formationAction = formationActions::NONE;
    formationActionTargetPlayer = nullptr;
    markingDistanceScore = 0;
    markingPriority = Tactics::NONE;
    markingOptions.clear();
}

void cPlayer::initState() {
    run = cRun();
    startPosition = startVelocity = {};
    moved = false;
    startTime = match.time;
    newRun = cNewRun(match);
    attributes = playerSetup;
    preferredFoot = GetPreferredFoot(attributes.foot);
    shareOfSkills = 0;
    updateSkills();
    freshness = fitnessToFreshness(attributes.fitness);
    match.matchStats.updateFitness(team.homeAway, playerNum, getFitness());
}

// Where he isn't at home he brings less of what he can, but runs as ever.
void cPlayer::updateSkills() {
    constexpr std::array shares{1.0f, 0.9f, 0.45f}; // natural, makeshift, lost
    constexpr std::array legs{&SePlayerInfo::pace, &SePlayerInfo::stamina, &SePlayerInfo::workRate};
    const bool isPlaced = teamPos <= cMatchSetup::NUM_STARTING_PLAYERS;
    const float share = isPlaced ? shares[static_cast<std::size_t>(fitIn(formationCell()))] : 1;
    if (share == shareOfSkills) return;
    shareOfSkills = share;
    const float scale = match.host.switches.testPlayers ? 1 : TOP_SKILL;
    for (const PlayerSkill& skill : ATTRIBUTE_NAMES) {
        if (skill.value == &SePlayerInfo::fitness) continue;
        const float left = std::ranges::find(legs, skill.value) == legs.end() ? share : 1;
        attributes.*skill.value = std::pow(left * playerSetup.*skill.value / scale, SKILL_STEEPNESS);
    }
}

void cPlayer::prepareNextState(float nextStateInterval, int newTeamPos) {
    startPosition = heldWithin(newRun.position(nextStateInterval), FARTHEST);
    startVelocity = heldWithin(newRun.velocity(nextStateInterval), FASTEST);
    maxiAccel = maxAccel();
    maxiSpeed = maxSpeed(true);
    beginState();
    blockerNum = 0;
    prevRotationData = std::exchange(currRotationData, {});
    prevFormationNoise = std::exchange(formationNoise, {});
    teamPos = newTeamPos;
    updateSkills();
    currentTacticalPos = GetTacticalPos();
    currentTacticalRole = GetPlayerRole(true);
    type = getPlayerType();
    carryOnRun(nextStateInterval);
    rot = cRot::slowToStop(rot.angle(nextStateInterval), rot.angvel(nextStateInterval), TURN_BRAKING);
    shiftActions(nextStateInterval);
}

// Who is on the ground, or in a dive, goes on with it; everybody else is free for new orders.
void cPlayer::carryOnRun(float interval) {
    const indyTypes busy = getIndyType(interval);
    if (busy != indyTypes::NONE && busy != indyTypes::OCCUPIED) {
        purifyIndependent(match.time);
        moved = run.chopStart(interval);
        if (moved) return;
        setIndependent(indyTypes::NONE, interval, interval);
    }
    moved = busy == indyTypes::OCCUPIED;
    startVelocity = run.velocity(interval);
    run = cRun(startPosition, startVelocity, interval);
    run.used = false;
}

void cPlayer::shiftActions(float interval) {
    std::erase_if(playerActions, [&](const cPlayerAction& action) { return action.actionEnd <= interval; });
    for (cPlayerAction& action : playerActions) {
        action.actionStart = std::max(0.0f, action.actionStart - interval);
        action.actionEnd -= interval;
    }
}

cPlayerState cPlayer::saveState() const {
    return {.playerNum = playerNum,
            .teamPos = teamPos,
            .personState = cPerson::saveState(),
            .freshness = freshness,
            .startTime = startTime,
            .workDone = workDone,
            .energy = energy,
            .blockerNum = blockerNum,
            .standingOff = standOff,
            .effort = effort,
            .decision = keptDecision(),
            .formationNoiseValues = formationNoiseValues,
            .noiseSeedUpdateTime = noiseSeedUpdateTime,
            .wideThreat = wideThreat,
            .wideAttackingInfluence = wideAttackingInfluence,
            .playerActions = playerActions,
            .formationReactionTime = formationReactionTime,
            .currRotationData = currRotationData,
            .prevRotationData = prevRotationData,
            .formationPosBaseShape = formationPosBaseShape,
            .lastFormationFromBallPos = lastFormationFromBallPos,
            .independentRun = makingIndependentRun,
            .formationNoise = formationNoise,
            .prevFormationNoise = prevFormationNoise,
            .tacticalPos = currentTacticalPos,
            .tacticalRole = currentTacticalRole};
}

void cPlayer::loadState(const cPlayerState& state) {
    beginState();
    cPerson::loadState(state.personState);
    teamPos = state.teamPos;
    startPosition = run.position(0);
    startVelocity = run.velocity(0);
    freshness = state.freshness;
    startTime = state.startTime;
    workDone = state.workDone;
    energy = state.energy;
    blockerNum = state.blockerNum;
    standOff = state.standingOff;
    effort = state.effort;
    restore(state.decision);
    formationNoiseValues = state.formationNoiseValues;
    noiseSeedUpdateTime = state.noiseSeedUpdateTime;
    wideThreat = state.wideThreat;
    wideAttackingInfluence = state.wideAttackingInfluence;
    playerActions = state.playerActions;
    formationReactionTime = state.formationReactionTime;
    currRotationData = state.currRotationData;
    prevRotationData = state.prevRotationData;
    formationPosBaseShape = state.formationPosBaseShape;
    lastFormationFromBallPos = state.lastFormationFromBallPos;
    makingIndependentRun = state.independentRun;
    formationNoise = state.formationNoise;
    prevFormationNoise = state.prevFormationNoise;
    currentTacticalPos = state.tacticalPos;
    currentTacticalRole = state.tacticalRole;
}

cKeptDecision cPlayer::keptDecision() const {
    cKeptDecision kept{.previousSet = prevDecisionSet, .makesNew = makeNewDecision};
    if (!playerDecisions) return kept;
    kept.set = playerDecisions->decisionSet;
    kept.best = playerDecisions->bestDecisionIndex;
    kept.time = playerDecisions->decisionTime;
    kept.duration = playerDecisions->decisionDuration;
    if (kept.best < 0) return kept;
    const cDecisionResult& best = playerDecisions->results[kept.best];
    kept.runTarget = best.runTarget;
    kept.pitchSpace = best.pitchSpace;
    return kept;
}

void cPlayer::restore(const cKeptDecision& kept) {
    prevDecisionSet = kept.previousSet;
    makeNewDecision = kept.makesNew;
    playerDecisions = kept.set == eDecisionSet::UNDEFINED ? nullptr : &decisionsOf(kept.set);
    if (!playerDecisions) return;
    playerDecisions->bestDecisionIndex = kept.best;
    playerDecisions->decisionTime = kept.time;
    playerDecisions->decisionDuration = kept.duration;
    if (kept.best < 0) return;
    cDecisionResult& best = playerDecisions->results[kept.best];
    best.runTarget = kept.runTarget;
    best.pitchSpace = kept.pitchSpace;
}

cPlayerDecisions& cPlayer::decisionsOf(eDecisionSet set) {
    if (set == eDecisionSet::ATTACKING) return attackingPlayerDecisions;
    return set == eDecisionSet::DEFENDING ? defendingPlayerDecisions : onBallPlayerDecisions;
}

void cPlayer::runToNewRun(float time, float nextTime) {
    if (!run.used) {
        if (getIndyType(0) != indyTypes::OCCUPIED) newRun.stop = std::max(newRun.stop, match.nextStateTime);
        return;
    }
    const auto add = match.endOfHalf() ? &cNewRun::addSection : &cNewRun::addInsideWalls;
    newRun.chopEnd(time);
    newRun.stop = std::max(newRun.stop, time);
    for (std::size_t i = 0; i < run.sections.size(); ++i) {
        const cRunSection& section = run.sections[i];
        const float end = i + 1 < run.sections.size() ? run.sections[i + 1].t : run.stop;
        (newRun.*add)(end - section.t, section.pos, section.vel, section.acc);
    }
    (newRun.*add)(nextTime - newRun.stop, run.endPosition(), {}, {});
    newRun.stop = nextTime;
}

void cPlayer::update(float liveTime, const cPersonEvent& event) {
    float again = 1;
    eventStates next = eventStates::NONE;
    if (event.state == eventStates::RUN && runState == runStates::FORMATION) runState = runStates::NONE;
    if (event.state == eventStates::CIRCLE_TEST) {
        constexpr float radius = 10, speed = 9, lookAhead = 0.5f;
        syncToLiveTime(liveTime);
        const float angle = std::fmod(0.5f * liveTime, 2 * static_cast<float>(M_PI));
        again = headFor(v3d{std::cos(angle), std::sin(angle), 0} * radius, lookAhead, speed);
        setIndependent(indyTypes::OCCUPIED, 0, again);
        next = eventStates::CIRCLE_TEST;
    }
    match.updater.add(liveTime + again, cEvent::PERSON, this, next);
}

v3d cPlayer::getPosition(float interval) {
    const bool isPlanned = newRun.stop >= match.simTime + interval;
    return isPlanned || !run.used ? newRun.position(interval) : run.position(interval);
}

v3d cPlayer::getVelocity(float interval) {
    return newRun.stop > match.simTime + interval ? newRun.velocity(interval) : run.velocity(interval);
}

// --- As people see him. His runs change speed at once where a state ends, but a body needs a moment for
// that: away from the ball he is shown at the mean of where he was and will be. The farther from it, the less
// he follows each of its turns with a step to and fro.

namespace {

constexpr int LOOKS = 4; // back, and as many ahead

float blurOf(cPlayer& player, float interval) {
    constexpr float exact = 2, loose = 12, quickest = 12;
    const float longest = player.isKeeper() ? 0.25f : 0.6f; // nobody sees him know where a shot will go
    const v3d at = player.getPosition(interval);
    const float toBall = v3d::dist(at, player.match.ball.getPosition(interval));
    const float blur = longest * std::clamp((toBall - exact) / (loose - exact), 0.0f, 1.0f);
    const v3d before = player.getPosition(interval - blur), after = player.getPosition(interval + blur);
    const float farthest = quickest * blur; // beyond that he was put somewhere else
    return v3d::distXY(before, at) > farthest || v3d::distXY(at, after) > farthest ? 0 : blur;
}

template <class Look>
v3d meanAround(cPlayer& player, float interval, Look look) {
    const float step = blurOf(player, interval) / LOOKS;
    if (step == 0) return look(interval);
    v3d sum;
    for (int i = -LOOKS; i <= LOOKS; ++i) sum += look(interval + static_cast<float>(i) * step);
    return sum * (1.0f / (2 * LOOKS + 1));
}

} // namespace

v3d cPlayer::seenPosition(float interval) {
    return meanAround(*this, interval, [this](float at) { return getPosition(at); });
}

v3d cPlayer::seenVelocity(float interval) {
    return meanAround(*this, interval, [this](float at) { return getVelocity(at); });
}

bool cPlayer::isPOB() {
    return match.playerOnBall == playerNum && match.teamInPlay == team.homeAway;
}

bool cPlayer::isNextPOB() {
    return match.nextPlayerOnBall == playerNum && match.nextTeamInPlay == team.homeAway;
}

void cPlayer::forgetForm() {
    form.chopEnd(0);
    confidence.chopEnd(0);
}

float cPlayer::AddAttributeNoise(float value, float attribute, float range, int noiseIndex, float min,
                                 float max) const {
    return std::clamp(value + (1 - attribute) * range / 2 * formationNoiseValues[noiseIndex], min, max);
}

formPlayerTypes cPlayer::getPlayerType() const {
    constexpr float defenders = 20, midfielders = 80; // metres from the own goal line
    if (teamPos > static_cast<int>(team.formationMetres.size())) return midfield;
    if (isKeeper()) return keeper;
    const float x = team.formationMetres[teamPos - 1].x;
    return x < defenders ? defender : x < midfielders ? midfield : forward;
}

FormationData::Fit cPlayer::fitIn(FormationPosData cell) const {
    return playerSetup.pos == 0 ? FormationData::Fit::Natural
                                : FormationData::GetOutOfPosition(playerSetup.pos, cell);
}

FormationPosData cPlayer::formationCell() const {
    return match.host.GetFormation(team.currentStateTactics.inst.formationid)[teamPos - 1];
}

TacticalPos cPlayer::GetTacticalPos() const {
    if (teamPos > cMatchSetup::NUM_STARTING_PLAYERS) return TacticalPos::UNKNOWN;
    return Tactics::GetTacticalPosFromPosition(formationCell());
}

PlayerRoles cPlayer::GetPlayerRole(bool getNew) {
    if (!getNew) return currentTacticalRole;
    if (teamPos > cMatchSetup::NUM_STARTING_PLAYERS) return PlayerRoles::EMPTY;
    const auto roles = Tactics::AvailableRoles(GetTacticalPos());
    const int chosen = team.currentStateTactics.inst.playerRoles[teamPos - 1];
    return roles.empty() ? PlayerRoles::EMPTY : roles[chosen < std::ssize(roles) ? chosen : 0];
}

float cPlayer::ratePlayerForRole(std::string_view role) const {
    if (role != "aerial") return 0.5f;
    const float tall = cGameutil::limitRange(height(), 1.5f, 2);
    return (2 * attributes.aerialAbility + attributes.strength + 4 * tall) / 7;
}

// How dangerous he is there: 1 in the opponents' box, less with every metre from the goal line and, towards
// the touchlines, -1 where nobody need care.
float cPlayer::GetThreatLevel(const v3d& playerPos) {
    constexpr float depth = cPitch::PENALTY_AREA_LENGTH, halfWidth = cPitch::PENALTY_AREA_HALF_WIDTH;
    constexpr float edge = 5, leastWide = 0.7f;
    const float toLine =
        cSoccerEngine::pitchHalfLength - playerPos.x * static_cast<float>(team.goalDirection);
    const float toMiddle = std::abs(playerPos.y);
    if (toLine < depth && toMiddle < halfWidth) return 1;
    if (currentTacticalPos == TacticalPos::GK) return -1;
    if (const float start = threatStart(currentTacticalPos)) threatStartX = start;
    if (toLine > threatStartX) return -1;

    const float away = std::clamp((toLine - depth) / (threatStartX - depth), 0.0f, 1.0f);
    if (match.playerWithBall != this) {
        const float wide = std::clamp((toMiddle - halfWidth) / edge, 0.0f, 1.0f);
        wideThreat = 1 - std::min(std::pow(wide, 1.2f), leastWide);
    }
    return (1 - std::pow(away, 1.4f)) * wideThreat;
}

bool cPlayer::isOnGround(float interval) {
    const indyTypes busy = getIndyType(interval);
    return busy == indyTypes::SLIDING || busy == indyTypes::FALLING || busy == indyTypes::INJURED;
}
