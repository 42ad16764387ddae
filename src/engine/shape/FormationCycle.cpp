// Open play: both sides take up their shape around the ball, and everybody decides what to do in it. Runs are
// made three times, so that each decision sees where the others would be at the end of the state.
#include "engine/shape/FormationRuns.h"
#include "engine/shape/ShapeMath.h"
#include "engine/team/Orders.h"
#include "engine/timeline/cMatch.h"

#include <cmath>

using namespace shape;
using cFormation::cFormationOptions;
using Tactics::PlayerRoles;
using enum Tactics::TacticalPos;

namespace {

float stateLength(const cMatch& match) {
    return std::max(0.01f, match.nextStateTime - match.time);
}

// A corner or free kick near a goal isn't over until the ball leaves that goal, or somebody has it.
bool isStillGoalmouth(cMatch& match, const v3d& ball) {
    constexpr float near = 22;
    if (match.afterGoalmouthDeadball == 0) return false;
    const v3d goal = cPlaces::goal[match.afterGoalmouthDeadball > 0];
    if (v3d::distXY(ball, goal) <= near && !match.ball.getPlayer(0)) return true;
    match.afterGoalmouthDeadball = 0;
    match.afterDirectFreekick = false;
    return false;
}

} // namespace

void cTeam::formationsToBallPos(const cFormation::cFormationParams& params) {
    cTeam& attackers = *match.attackers;
    cTeam& defenders = *match.defenders;
    cFormationOptions options{.biasMod = params.attackBias, .destOffside = true, .maxTime = params.time};
    if (isStillGoalmouth(match, params.ballPos)) {
        attackers.formationToCornerBallPos(params.ballPos, params.teamInPlay, options);
        defenders.markPlayers(params.time, false);
        options.biasMod = params.defenceBias;
        defenders.formationToCornerBallPos(params.ballPos, params.teamInPlay, options);
        match.afterDirectFreekick = false;
    } else {
        attackers.GenerateDecisionSets(true);
        defenders.GenerateDecisionSets(false);
        for (cTeam* side : {&attackers, &defenders}) side->GenerateReactionTimes();
        for (cTeam* side : {&attackers, &defenders}) {
            side->CalculateWidePlayerAttackingInfluences();
            side->CalculateFormationPositionLines();
        }
        for (cTeam* side : {&attackers, &defenders})
            side->PlayersToFormationPositions(params.ballPos, true, options);
        attackers.StoreStateEndPositions(true);
        defenders.StoreStateEndPositions(false);
        for (cTeam* side : {&attackers, &defenders}) side->GenerateThreatLevels();

        attackers.BuildAttackingPlan(params);
        attackers.RevertFormationRuns();
        attackers.PlayersToFormationPositions(params.ballPos, true, options);
        attackers.StoreStateEndPositions(false);
        defenders.BuildDefensivePlan(params);
        for (cTeam* side : {&defenders, &attackers}) side->RevertFormationRuns();
        defenders.offsideTrap();
        for (cTeam* side : {&attackers, &defenders})
            side->PlayersToFormationPositions(params.ballPos, false, options);
    }
    for (cTeam* side : {&defenders, &attackers}) side->updateTravel(params.time);
    for (cTeam* side : {&attackers, &defenders}) side->updateWorkdone(params.time);
}

void cTeam::PlayersToFormationPositions(const v3d& ballPos, bool temporary,
                                        const cFormationOptions& options) {
    constexpr float ownHalf = -15;
    const auto direction = static_cast<float>(goalDirection);
    v3d ball = v3d::flattenZ(ballPos);
    const float before = match.prevBallPos.x * direction;
    const bool keepsBall = match.teamInPlay == homeAway && match.nextTeamInPlay == homeAway;
    if (keepsBall && ball.x * direction < before && before < ownHalf) ball.x = match.prevBallPos.x;
    ball = pitchPos(ball);
    for (int i = 0; i < quickTeamLength; ++i) {
        cPlayer& player = *quickTeamPos[i];
        player.formationPosChanged = player.willMakeFormationRun = false;
        player.formationRunSpeed = options.speed;
        cFormation::CalculateFormationPosition(player, ball, options);
        cFormation::MakeFormationRun(player, ball, options);
        if (!temporary)
            player.formationReactionTime = std::max(0.0f, player.formationReactionTime - stateLength(match));
        if (!player.formationPosChanged) {
            player.formationPosBaseShape.reset();
        } else if (temporary) {
            const v2d noise = player.formationNoise;
            player.formationPosBaseShape =
                player.formationPitchPos - v3d{noise.x * direction, noise.y * direction, 0};
        }
    }
    offsideTrapLine = -cSoccerEngine::pitchHalfLength;
}

// --- One player's place

namespace {

// The run that he has decided on, if it leads somewhere else than his place
const cDecisionResult* chosenRun(const cPlayer& player) {
    if (!player.playerDecisions || player.playerDecisions->decisionSet != eDecisionSet::ATTACKING)
        return nullptr;
    const int best = player.playerDecisions->bestDecisionIndex;
    if (best <= static_cast<int>(eAttackingDecisions::FOLLOW_FORMATION)
        || best == static_cast<int>(eAttackingDecisions::OVERLAPPING_RUN))
        return nullptr;
    return &player.playerDecisions->results[best];
}

} // namespace

v3d cFormation::CalculateFormationPosition(cPlayer& player, const v3d& ball, const cFormationOptions&) {
    bool isOnPitch = false;
    if (player.isKeeper() && player.currentFormationData.formationAction != formationActions::KEEPER_CHARGE) {
        CalculateKeeperFormationPosition(player, ball);
    } else if (const cDecisionResult* run = chosenRun(player)) {
        player.formationPosition = {run->runTarget.x, run->runTarget.y, 0};
        isOnPitch = run->pitchSpace;
    } else {
        const v2d place = player.team.formationReport.formationPositions[player.teamPos - 1];
        player.formationPosition = {std::max(place.x, player.team.offsideTrapLine), place.y, 0};
    }
    player.formationPitchPos =
        isOnPitch ? player.formationPosition : player.team.pitchPos(player.formationPosition);
    player.lastFormationFromBallPos = player.formationPitchPos;
    return player.formationPitchPos;
}

void cFormation::CalculateKeeperFormationPosition(cPlayer& keeper, const v3d& ball) {
    keeper.formationPosition = GetKeeperPlace(keeper, ball, keeper.startPosition);
    keeper.formationPosChanged = true;
}

// --- How quickly he goes there

namespace {

struct Pace {
    cPlayer& player;
    const v3d& ball; // side frame
    cTeam& side = player.team;
    cMatch& match = player.match;
    float direction = static_cast<float>(side.goalDirection);
    bool inPossession = match.teamInPlay == side.homeAway;
    float startX = player.startPosition.x * direction;
    float targetX = player.formationPitchPos.x * direction;
    float distance = v3d::dist(player.startPosition, player.formationPitchPos);
    float top = player.maxSpeed(true);

    float jogWeight() const; // 0 top speed, 1 a jog
    float byDistance() const;
    void behindBall(float& weight) const;
    void byRole(float& weight) const;
    float closeness() const;
    float pressing() const;
    float marking(float speed) const;
    float choose() const;
};

float Pace::byDistance() const {
    const float range = player.wideAttackingInfluence > 0.4f ? 12 : 15;
    float calm = lerp(0.8f, 1, side.patience);
    if (!cFormationConstants::POS_AM_AMLR_FC_FLR.contains(player.currentTacticalPos))
        return 1 - std::clamp(distance / (calm * range), 0.1f, 0.9f);
    if (inPossession) calm = std::min(lerp(0.5f, 1, side.patience), lerp(0.2f, 1, (ball.x - targetX) / 26));
    return 1 - std::clamp(distance / (calm * range), 0.0f, 0.7f);
}

void Pace::behindBall(float& weight) const {
    const auto position = player.currentTacticalPos;
    const bool returns = !inPossession && closesRanks(side.currentStateTactics.inst);
    if (returns || cFormationConstants::POS_GK_DC_DLR_DM.contains(position)) {
        const float ahead = ball.x - startX;
        weight = inPossession ? clampLow(ahead / 4, 0.3f, weight) : clampLow(ahead / 3, 0, weight);
    }
    if (ball.x <= startX || targetX <= ball.x - 2) return;
    const bool isRunner = player.currentTacticalRole == PlayerRoles::PLAYMAKER
                          || player.currentTacticalRole == PlayerRoles::BOX_TO_BOX;
    if (position == AMLR || (position == MC && isRunner)) weight = std::min(weight, 0.2f);
    if (position == AM || position == FLR) weight = std::min(weight, 0.1f);
    if (position == FC) weight = std::min(weight, 0.0f);
}

void Pace::byRole(float& weight) const {
    switch (player.currentTacticalRole) {
    case PlayerRoles::STOPPER:
    case PlayerRoles::GENERAL_DEF:
    case PlayerRoles::BALL_PLAYING_DEF:
        if (inPossession) weight += (1 - weight) * 0.3f;
        break;
    case PlayerRoles::WINGER:
    case PlayerRoles::ADV_PLAYMAKER:
    case PlayerRoles::SUPPORT_STRIKER:
    case PlayerRoles::TARGET_MAN:
    case PlayerRoles::FINISHER:
    case PlayerRoles::WIDE_FORWARD:
    case PlayerRoles::DEEP_LYING_FORWARD:
    case PlayerRoles::GENERAL_FORWARD:
        if (!inPossession) weight += (1 - weight) * 0.5f;
        break;
    default:
        break;
    }
}

float Pace::jogWeight() const {
    float weight = byDistance();
    behindBall(weight);
    byRole(weight);
    if (player.isKeeper()) weight = 0.2f;
    const bool isSaved = match.engineState == engineStates::KEEPER_MAKING_SAVE
                         && (match.nextEngineState == engineStates::KEEPER_KICK_PAUSE
                             || match.nextEngineState == engineStates::OUT_OF_PLAY);
    if (isSaved) weight = 0.9f;
    if (player.currentFormationData.formationAction == formationActions::MAKE_RUN) weight = 0.1f;
    if (side.formationReport.defendersSprint) {
        if (cFormationConstants::POS_DC_DLR.contains(player.currentTacticalPos)) weight = 0;
        if (cFormationConstants::POS_DM_DMLR.contains(player.currentTacticalPos))
            weight = std::min(weight, 0.2f);
    }
    return weight;
}

// 1: the ball is where the side wants to win it. Who waits for it at his own area lets nobody play in peace
// either: he goes for him nearly as in the rest of his half.
float Pace::closeness() const {
    constexpr std::array<cRange, 4> byPressing{{{10, 0}, {16.5f, 31.5f}, {47, 67}, {69.33333f, 104}}};
    constexpr int ownHalf = 2;
    constexpr float nearly = 0.95f;
    const float depth = ball.x + cSoccerEngine::pitchHalfLength;
    const auto within = [&](const cRange& range) {
        return clamp01((range.max - depth) / (range.max - range.min));
    };
    return std::max(within(byPressing[side.currentStateTactics.inst.pressingid]),
                    nearly * within(byPressing[ownHalf]));
}

float Pace::pressing() const {
    const cPlayer& target = *player.currentFormationData.formationActionTargetPlayer;
    const float close = closeness(), jog = cRun::jogSpeed;
    const float from = lerp(startX - 2, startX, close);
    const float to = lerp(startX + 10, startX + 20, close);
    const float near = clamp01(1 - (from - target.startPosition.x * direction) / (from - to));
    const float urgency = std::min(0.2f * near + std::max(target.threat, 0.2f), 1.0f);
    return lerp(lerp(jog / 2, jog, close), lerp(top / 2, top, close), urgency);
}

float Pace::marking(float speed) const {
    const cPlayer& target = *player.currentFormationData.formationActionTargetPlayer;
    if (startX > target.startPosition.x * direction - 2)
        return lerp(speed, std::min(1.1f * target.formationSpeed, top), std::max(target.threat, 0.2f));
    return std::clamp(distance / stateLength(match), 2.4f, std::max(2.4f, top));
}

float Pace::choose() const {
    constexpr float jog = 4, slowest = 0.1f;
    const auto& data = player.currentFormationData;
    float speed = lerp(top, jog, jogWeight());
    if (player.formationRunSpeed != 0 && data.formationAction == formationActions::NONE) {
        speed = std::clamp((distance - 15) / 50 * 4 + 4, 4.0f, 8.0f);
    } else if (data.formationActionTargetPlayer) {
        if (data.formationAction == formationActions::PRESSURE_POB) speed = pressing();
        if (data.formationAction == formationActions::MARKING) speed = marking(speed);
    }
    speed = std::max(slowest, speed);
    if (!player.playerDecisions || player.playerDecisions->decisionSet != eDecisionSet::ATTACKING)
        return speed;
    switch (static_cast<eAttackingDecisions>(player.playerDecisions->bestDecisionIndex)) {
    case eAttackingDecisions::FORWARD_RUN_BETWEEN_LINES:
    case eAttackingDecisions::FORWARD_RUN_MIDFIELD:
    case eAttackingDecisions::RUN_INTO_BOX:
    case eAttackingDecisions::OVERLAPPING_RUN:
        return std::max(0.95f * top, speed);
    case eAttackingDecisions::SHOW_FOR_PASS:
        return std::max(0.7f * top, speed);
    case eAttackingDecisions::FORWARD_RUN_PEEL_AWAY:
        return std::max(0.75f * top, speed);
    default:
        return speed;
    }
}

} // namespace

namespace {

// He comes to rest a bit beyond his place, but not in the boards.
float brakingAfter(const cRun& run, float usual) {
    constexpr float besideThePitch = 3, leastWay = 0.3f;
    const v3d end = run.endPosition(), velocity = run.velocity(run.stop);
    const float squared = velocity.lengthSquared();
    const v3d halt = end + v3d::normScale(velocity, squared / (2 * usual));
    const float way = v3d::distXY(end, clampVecToPitch(end, halt, -besideThePitch));
    return std::max(usual, squared / (2 * std::max(way, leastWay)));
}

} // namespace

float cFormation::MakeFormationRun(cPlayer& player, const v3d& ball, const cFormationOptions& options) {
    constexpr float standsAfter = 5;
    const indyTypes busy = player.getIndyType(0);
    if (player.hasRun() && (busy == indyTypes::NONE || busy == indyTypes::OCCUPIED)) {
        const float length = stateLength(player.match);
        player.formationPitchPos = player.run.endPosition();
        player.makingIndependentRun = player.formationPosChanged = true;
        player.formationSpeed = v3d::dist(player.startPosition, player.getPosition(length)) / length;
        return 0;
    }
    player.formationPosChanged = player.willMakeFormationRun = true;
    player.formationSpeed = Pace{player, ball}.choose();
    const float stop = StartFormationRun(player, player.formationPitchPos, player.formationSpeed, options);
    player.run.slowToStop(brakingAfter(player.run, player.maxAccel() / 1.5f), standsAfter);
    return stop;
}

// --- Plans

void cTeam::GenerateThreatLevels() {
    for (int i = 0; i < quickTeamLength; ++i) {
        cPlayer& player = *quickTeamPos[i];
        player.startThreat = player.GetThreatLevel(player.startPosition);
        player.endThreat = player.GetThreatLevel(player.stateEndPosition);
        player.threat = std::max(player.startThreat, player.endThreat);
    }
}

void cTeam::GenerateDecisionSets(bool attacking) {
    const eDecisionSet wanted = attacking ? eDecisionSet::ATTACKING : eDecisionSet::DEFENDING;
    for (int i = 0; i < quickTeamLength; ++i) {
        cPlayer& player = *quickTeamPos[i];
        const cPlayerDecisions* current = player.playerDecisions;
        const bool keeps = !player.makeNewDecision && player.prevDecisionSet == wanted && current
                           && match.nextStateTime - match.time
                                  <= current->decisionTime - match.time + current->decisionDuration;
        if (keeps) continue;
        player.makeNewDecision = true;
        player.playerDecisions =
            attacking ? &player.attackingPlayerDecisions : &player.defendingPlayerDecisions;
        player.playerDecisions->Reset();
        player.prevDecisionSet = wanted;
    }
}

void cTeam::GenerateReactionTimes() {
    for (int i = 0; i < quickTeamLength; ++i) {
        cPlayer& player = *quickTeamPos[i];
        if (player.formationReactionTime == 0) player.formationReactionTime = player.GetReactionTime();
    }
}

void cTeam::BuildAttackingPlan(const cFormation::cFormationParams& params) {
    for (int i = 0; i < quickTeamLength; ++i) {
        if (quickTeamPos[i]->makeNewDecision) quickTeamPos[i]->SelectOffBallDecision(params.time);
    }
    StayOnside(params.ballPos);
}

void cTeam::BuildDefensivePlan(const cFormation::cFormationParams& params) {
    constexpr std::array<float, 4> helpsBelow{-17.333332f, -27.5f, -17.333332f, -10};
    constexpr float dangerous = 0.8f;
    const auto direction = static_cast<float>(goalDirection);
    for (int i = 0; i < quickTeamLength; ++i) quickTeamPos[i]->SelectOffBallDecision(params.time);
    for (int i = 0; i < otherTeam->quickTeamLength; ++i)
        otherTeam->quickTeamPos[i]->DetermineMarkingPriority(params.time);
    if (match.currentSetPiece == eFormationSetPiece::NONE && !match.host.switches.noPressing) {
        FormationPoints& positions = formationReport.formationPositions;
        pressuringPlayer = PressurePlayerOnball(positions, formationReport, true, nullptr);
        if (pressuringPlayer) {
            const bool isDeep =
                params.ballPos.x * direction < helpsBelow[currentStateTactics.inst.pressingid]
                && match.ball.startPosition.x * direction < pressuringPlayer->startPosition.x * direction;
            const bool isDangerous = match.playerWithBall && match.playerWithBall->threat > dangerous;
            if (isDeep || isDangerous)
                PressurePlayerOnball(positions, formationReport, false, pressuringPlayer);
        }
    }
    if (!match.host.switches.noMarking) StayGoalside();
    KeeperCharge(params.ballPos);
}
