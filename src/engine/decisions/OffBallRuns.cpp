// What a player does while another one has the ball: he keeps his place, or offers himself. Every run is
// chosen among a few spots around him; the one that fewest opponents look at wins.
#include "engine/cGameutil.h"
#include "engine/shape/ShapeMath.h"
#include "engine/timeline/cMatch.h"

#include <cmath>

using namespace cDecisionConstants;
using namespace shape;
using Run = eAttackingDecisions;
using Tactics::PlayerRoles;
using enum Tactics::TacticalPos;

namespace {

constexpr float HALF_WIDTH = cSoccerEngine::pitchHalfWidth;
constexpr float BOX_EDGE = 30.5f; // x at which a carrier is close to the box

// Metres along the attack and across; the first one is where he is
constexpr std::array<v2d, 6> PEEL_OFFSETS{{{0, 0}, {-1, 5}, {3, 4}, {2, 6}, {2, 8}, {1.5f, 10}}};
constexpr std::array<v2d, 6> FORWARD_OFFSETS{{{0, 0}, {7, 2.5f}, {9, 1}, {10, 3}, {12, 2}, {12, 4}}};
constexpr std::array<v2d, 5> MIDFIELD_FORWARD{{{6, 0}, {4, 6}, {4, -6}, {8, 4}, {8, -4}}};
constexpr std::array<v2d, 5> MIDFIELD_BACK{{{-5, 0}, {-3, 3}, {-3, -3}, {-6, 4}, {-6, -4}}};
constexpr std::array<v2d, 10> SHOW_OFFSETS{
    {{0, 0}, {3, -3}, {3, 0}, {3, 3}, {0, -4}, {0, 4}, {-3, -3}, {-3, 0}, {-3, 3}, {-6, 0}}};
constexpr std::array<v2d, 9> SUPPORT_OFFSETS{
    {{0, 0}, {2.5f, -2.5f}, {3, 0}, {2.5f, 2.5f}, {0, -3}, {0, 3}, {-2.5f, -2.5f}, {-3, 0}, {-2.5f, 2.5f}}};

// The pitch as a player sees it who thinks about a run
struct Scene {
    cPlayer& player;
    const cMatchGatheredData& data;
    cTeam& side = player.team;
    cTeam& others = *side.otherTeam;
    float direction = static_cast<float>(side.goalDirection);
    const cMatchGatheredPlayerData& own = data.of(player);

    Scene(cPlayer& player, float interval)
        : player(player), data(player.match.GatherMatchData(player.match.time + interval)) {}

    float ahead(const v3d& pos) const { return pos.x * direction; }
    v3d offset(const v2d& by, float sideways = 1) const { return {by.x * direction, by.y * sideways, 0}; }
    bool draw(float chance) const { return player.match.rand.Float() < chance; }

    // Where the last outfield opponent stands, along the attack
    template <class Moment>
    float lastLine(Moment moment) const {
        float line = -HALF_LENGTH;
        for (int i = 0; i < others.quickTeamLength; ++i) {
            const cPlayer& opponent = *others.quickTeamPos[i];
            if (opponent.currentTacticalPos != GK) line = std::max(line, ahead(data.of(opponent).*moment));
        }
        return line;
    }
    std::vector<v3d> opponentsWithin(float radius) const;
    const cPlayer* nearestDefender(float within) const;
    bool isOnPitch(const v3d& pos, float beyond = 0) const {
        return std::abs(pos.x) <= HALF_LENGTH + beyond && std::abs(pos.y) <= HALF_WIDTH;
    }
    bool isBehindOwnLine(const v3d& pos) const {
        constexpr float inFront = 10;
        return ahead(pos) + HALF_LENGTH < side.formationReport.formationEdges.backline + inFront;
    }
};

std::vector<v3d> Scene::opponentsWithin(float radius) const {
    std::vector<v3d> near;
    for (int i = 0; i < others.quickTeamLength; ++i) {
        if (own.distancesToOpposition[i] < radius)
            near.push_back(data.of(*others.quickTeamPos[i]).stateIntervalPos);
    }
    return near;
}

const cPlayer* Scene::nearestDefender(float within) const {
    const cPlayer* nearest = nullptr;
    for (int i = 0; i < others.quickTeamLength; ++i) {
        const float distance = own.distancesToOpposition[i];
        if (distance >= within
            || !cFormationConstants::POS_DC_DLR.contains(others.quickTeamPos[i]->currentTacticalPos))
            continue;
        nearest = others.quickTeamPos[i];
        within = distance;
    }
    return nearest;
}

// The spot that is least in line with any of the blockers, seen from a point
class FreestSpot {
  public:
    explicit FreestSpot(const v3d& from, std::span<const v3d> blockers) : from(from), blockers(blockers) {}

    void consider(const v3d& spot, bool isDefault) {
        float blocked = 0;
        for (const v3d& blocker : blockers)
            blocked = std::max(blocked, v3d::CompareDirection(from, spot, blocker));
        if (blocked >= least) return;
        least = blocked;
        best = spot;
        found = !isDefault;
    }
    bool isFound() const { return found; }
    const v3d& spot() const { return best; }

  private:
    v3d from;
    std::span<const v3d> blockers;
    v3d best;
    float least = 1;
    bool found = false;
};

void complete(cDecisionResult& result, float score, float duration, const v3d& target) {
    result.SetAsCompleted(score);
    result.duration = duration;
    result.runTarget = {target.x, target.y};
    result.pitchSpace = true;
}

void completeOrReject(cDecisionResult& result, const FreestSpot& spot, float score, float duration) {
    spot.isFound() ? complete(result, score, duration, spot.spot())
                   : result.Reject(REASON_NO_BETTER_OPTION_THAN_DEFAULT);
}

bool isForward(const cPlayer& player) {
    return cFormationConstants::POS_AM_AMLR_FC_FLR.contains(player.currentTacticalPos);
}

} // namespace

// --- The decision

void cPlayer::SelectOffBallDecision(float interval) {
    if (isPOB() || !playerDecisions) return;
    team.IsAttacking() ? SelectAttackingPlan(interval) : SelectDefendingPlan(interval);
    const float noise = 50 - 50 * attributes.concentration;
    const cDecisionResult* best = playerDecisions->GetHighestScoringResult(noise, match.rand);
    playerDecisions->bestDecisionIndex = best ? best->type : -1;
    playerDecisions->decisionTime = match.time;
    playerDecisions->decisionDuration = best ? best->duration : 0;
    playerDecisions->decisionMade = true;
    makeNewDecision = false;
}

void cPlayer::SelectAttackingPlan(float interval) {
    constexpr int disciplined = 1;
    constexpr float staysInPlace = 0.6f;
    GetFollowFormationScore(true);
    if (match.engineState != engineStates::PLAYER_IN_CONTROL) return;
    if (team.inst.creativity == disciplined && match.rand.Float() < staysInPlace) return;
    GetPeelAwayScore(interval);
    GetBetweenLinesScore(interval);
    GetShowForPassScore(interval);
    GetSupportScore(interval);
    GetMidfieldRunScore(interval);
    GetRunIntoBoxScore(interval);
}

void cPlayer::SelectDefendingPlan(float /*interval*/) {
    GetFollowFormationScore(false);
}

void cPlayer::GetFollowFormationScore(bool /*attacking*/) {
    cDecisionResult& result = playerDecisions->results[0];
    result.SetAsCompleted(SCORE_MAX_FORMATION_RUN);
    result.duration = 1.5f + match.rand.Float();
}

// --- Forwards: away from a defender, or between the lines

void cPlayer::GetPeelAwayScore(float interval) {
    constexpr float blockersWithin = 25, defenderWithin = 5, behindGoal = 2;
    if (!isForward(*this)) return;
    cDecisionResult& result = (*playerDecisions)[Run::FORWARD_RUN_PEEL_AWAY];
    const Scene scene(*this, interval);
    if (energy < FORWARD_RUNS_MINIMUM_ENERGY) return result.Reject(REASON_NOT_ENOUGH_ENERGY);
    if (scene.draw(0.3f * (1 - attributes.movement)))
        return result.Reject(REASON_MOVEMENT_ATTRIBUTE_REJECTED);
    result.SetAsConsidered();
    if (scene.draw(0.3f)) return result.Reject(REASON_FAILED_DICE_ROLL);
    if (scene.ahead(startPosition) > scene.lastLine(&cMatchGatheredPlayerData::stateStartPos))
        return result.Reject(REASON_FORWARD_RUN_CLOSE_TO_OFFSIDE);
    const std::vector<v3d> blockers = scene.opponentsWithin(blockersWithin);
    const cPlayer* defender = scene.nearestDefender(defenderWithin);
    if (!defender) return result.Reject(REASON_FORWARD_RUN_OUT_OF_RANGE);

    const cMatchGatheredPlayerData& his = scene.data.of(*defender);
    float sideways = scene.own.stateIntervalPos.y > 0 ? 1.0f : -1.0f;
    if (scene.own.stateIntervalPos.y * sideways > his.stateStartPos.y * sideways) {
        const bool isWide = cFormationConstants::POS_AMLR_FLR.contains(currentTacticalPos);
        if (match.rand.Float() > (isWide ? 0.2f : 0.5f)) sideways = -sideways;
    }
    FreestSpot spot(startPosition, blockers);
    for (const v2d& offset : PEEL_OFFSETS) {
        const v3d candidate = his.stateIntervalPos + scene.offset(offset, sideways);
        if (scene.isOnPitch(candidate, behindGoal)) spot.consider(candidate, &offset == PEEL_OFFSETS.data());
    }
    const float duration = 1 + match.rand.Float();
    completeOrReject(result, spot, SCORE_MAX_ATT_PEEL_AWAY, duration);
}

void cPlayer::GetBetweenLinesScore(float interval) {
    constexpr float blockersWithin = 25, defenderWithin = 5, room = 7;
    if (!isForward(*this)) return;
    cDecisionResult& result = (*playerDecisions)[Run::FORWARD_RUN_BETWEEN_LINES];
    const Scene scene(*this, interval);
    if (scene.draw(0.3f)) return result.Reject(REASON_FAILED_DICE_ROLL);
    if (energy < FORWARD_RUNS_MINIMUM_ENERGY) return result.Reject(REASON_NOT_ENOUGH_ENERGY);
    if (scene.draw(0.3f * (1 - attributes.movement)))
        return result.Reject(REASON_MOVEMENT_ATTRIBUTE_REJECTED);
    result.SetAsConsidered();
    if (scene.lastLine(&cMatchGatheredPlayerData::stateIntervalPos)
        < scene.ahead(scene.own.stateIntervalPos) + room)
        return result.Reject(REASON_FORWARD_RUN_CLOSE_TO_OFFSIDE);
    const bool hasBlockers = !scene.opponentsWithin(blockersWithin).empty();
    if (!scene.nearestDefender(defenderWithin)) return result.Reject(REASON_FORWARD_RUN_OUT_OF_RANGE);

    float sideways = startPosition.y > 0 ? 1.0f : -1.0f;
    if (match.rand.Float() < 0.5f) sideways = -sideways;
    const std::array ball{scene.data.ballIntervalPos};
    FreestSpot spot(startPosition, hasBlockers ? std::span<const v3d>(ball) : std::span<const v3d>());
    for (const v2d& offset : FORWARD_OFFSETS) {
        const v3d candidate = scene.own.stateIntervalPos + scene.offset(offset, sideways);
        if (scene.isOnPitch(candidate)) spot.consider(candidate, &offset == FORWARD_OFFSETS.data());
    }
    const float duration = 2 + 2 * match.rand.Float();
    completeOrReject(result, spot, SCORE_MAX_ATT_BETWEEN_LINES, duration);
}

// --- Options for the man on the ball

namespace {

// Those who could cut the pass, from either side
std::vector<v3d> crowdAround(const Scene& scene, const cPlayer& carrier, float radius, float& nearest) {
    std::vector<v3d> crowd;
    const auto add = [&](const cPlayer& other, float distance) {
        if (distance >= radius) return;
        crowd.push_back(scene.data.of(other).stateIntervalPos);
        nearest = std::min(nearest, distance);
    };
    for (int i = 0; i < scene.others.quickTeamLength; ++i)
        add(*scene.others.quickTeamPos[i], scene.own.distancesToOpposition[i]);
    for (int i = 0; i < scene.side.quickTeamLength; ++i) {
        const cPlayer& mate = *scene.side.quickTeamPos[i];
        if (&mate != &scene.player && &mate != &carrier) add(mate, scene.own.distancesToTeammates[i]);
    }
    return crowd;
}

} // namespace

void cPlayer::GetShowForPassScore(float interval) {
    constexpr float farthest = 30, fromPlace = 8, crowdWithin = 10, tooCrowded = 5, nearCarrier = 5;
    if (currentTacticalPos == GK || currentTacticalPos == DC) return;
    cDecisionResult& result = (*playerDecisions)[Run::SHOW_FOR_PASS];
    const Scene scene(*this, interval);
    if (scene.draw(0.5f * (1 - attributes.movement)))
        return result.Reject(REASON_MOVEMENT_ATTRIBUTE_REJECTED);
    const cPlayer* carrier = match.playerWithBall;
    if (!carrier || &carrier->team != &team) return result.Reject(REASON_PASS_OPTION_FREE_BALL);
    const float distance = scene.own.distancesToTeammates[carrier->quickTeamPos];
    if (distance <= 0) return result.Reject(REASON_PASS_OPTION_TOO_CLOSE_TO_BALL);
    if (distance >= farthest) return result.Reject(REASON_PASS_OPTION_TOO_FAR_FROM_BALL);
    if (v3d::distXY(startPosition, formationPitchPos) >= fromPlace)
        return result.Reject(REASON_PASS_OPTION_TOO_FAR_FROM_FORMATION);
    result.SetAsConsidered();
    float nearest = 1000;
    const std::vector<v3d> crowd = crowdAround(scene, *carrier, crowdWithin, nearest);
    if (nearest <= 0 || nearest >= tooCrowded) return;

    const v3d from = scene.data.of(*carrier).stateIntervalPos;
    const float line = scene.lastLine(&cMatchGatheredPlayerData::stateStartPos) - 1;
    const bool mustBeAhead = isForward(*this) && scene.ahead(from) < BOX_EDGE;
    FreestSpot spot(from, crowd);
    for (const v2d& offset : SHOW_OFFSETS) {
        const v3d candidate = scene.own.stateIntervalPos + scene.offset(offset, scene.direction);
        const bool fits = scene.isOnPitch(candidate) && !scene.isBehindOwnLine(candidate)
                          && v3d::distXY(candidate, from) >= nearCarrier && scene.ahead(candidate) <= line
                          && (!mustBeAhead || scene.ahead(candidate) >= scene.ahead(from) + 2);
        if (fits) spot.consider(candidate, &offset == SHOW_OFFSETS.data());
    }
    const float score = (1 - clamp01(distance / 18 / 12)) * SCORE_MAX_ATT_SHOW_FOR_PASS;
    const float duration = 1 + match.rand.Float();
    completeOrReject(result, spot, score, duration);
}

void cPlayer::GetSupportScore(float interval) {
    constexpr float alone = 18, tooFar = 35, nearEnough = 25, blockersWithin = 10;
    if (currentTacticalPos == GK || cFormationConstants::POS_FC_FLR.contains(currentTacticalPos)) return;
    cDecisionResult& result = (*playerDecisions)[Run::SUPPORT_PLAYER_ON_BALL];
    const Scene scene(*this, interval);
    if (scene.draw(0.5f * (1 - attributes.movement)))
        return result.Reject(REASON_MOVEMENT_ATTRIBUTE_REJECTED);
    const cPlayer* carrier = match.playerWithBall;
    if (!carrier || &carrier->team != &team) return result.Reject(REASON_PASS_OPTION_FREE_BALL);
    const cMatchGatheredTeamData& ours = scene.data.GetTeamData(team);
    const float closest = ours.closestTeammateAtInterval;
    if (closest <= alone) return result.Reject(REASON_SUPPORT_ALREADY_CLOSE_PLAYERS);
    if (closest >= tooFar) return result.Reject(REASON_SUPPORT_TEAMMATES_TOO_FAR);
    const cPlayer* supporter = nullptr;
    if (ours.closestMidfielderToPoB && ours.closestMidfielderDistanceToPoB < tooFar)
        supporter = ours.closestMidfielderToPoB;
    else if (closest < nearEnough)
        supporter = ours.closestPlayerToPoB;
    if (supporter != this) return result.Reject(REASON_SUPPORT_PLAYER_NOT_CLOSEST);
    result.SetAsConsidered();

    const std::vector<v3d> blockers = scene.opponentsWithin(blockersWithin);
    const v3d from = scene.data.of(*carrier).stateIntervalPos;
    const v3d halfway = v3d::Lerp(scene.own.stateIntervalPos, from, 0.5f);
    FreestSpot spot(from, blockers);
    for (const v2d& offset : SUPPORT_OFFSETS) {
        const v3d candidate = halfway + scene.offset(offset, scene.direction);
        if (scene.isOnPitch(candidate) && !scene.isBehindOwnLine(candidate)) spot.consider(candidate, false);
    }
    const float duration = 2 + match.rand.Float();
    complete(result, SCORE_MAX_ATT_SUPPORT_PLAYER, duration, spot.isFound() ? spot.spot() : halfway);
}

// --- Midfielders

namespace {

// How readily a role leaves its line, and how often it drops back instead
struct RunHabit {
    float chance;
    float back;
};

RunHabit habitOf(PlayerRoles role) {
    switch (role) {
    case PlayerRoles::BALL_WINNING_MID:
        return {0.6f, 0.9f};
    case PlayerRoles::DEEP_LYING_PLAYMAKER:
        return {0.3f, 0.8f};
    case PlayerRoles::BOX_TO_BOX:
        return {0.7f, 0.5f};
    case PlayerRoles::GENERAL_MID:
        return {0.4f, 0.7f};
    case PlayerRoles::PLAYMAKER:
        return {0.3f, 0.6f};
    case PlayerRoles::WIDE_MID:
        return {0.5f, 0.6f};
    case PlayerRoles::WINGER:
        return {0.7f, 0.5f};
    default:
        return {0.4f, 0.5f};
    }
}

} // namespace

void cPlayer::GetMidfieldRunScore(float interval) {
    constexpr float ownQuarter = 26.5f, fromPlace = 5, widestLine = 6, blockersWithin = 20;
    if (!cFormationConstants::POS_MC_MLR_AM_AMLR.contains(currentTacticalPos)) return;
    cDecisionResult& result = (*playerDecisions)[Run::FORWARD_RUN_MIDFIELD];
    const Scene scene(*this, interval);
    result.SetAsConsidered();
    if (scene.ahead(startPosition) + HALF_LENGTH <= ownQuarter)
        return result.Reject(REASON_MIDFIELD_TOO_SPREAD);
    if (v3d::distXY(startPosition, formationPitchPos) >= fromPlace)
        return result.Reject(REASON_MIDFIELD_RUN_OUT_OF_POSITION);

    const TacticalPosGroup line = cFormationConstants::POS_MC_MLR.contains(currentTacticalPos)
                                      ? cFormationConstants::POS_MC_MLR
                                      : cFormationConstants::POS_AM_AMLR;
    float lowest = HALF_LENGTH, highest = -HALF_LENGTH, sum = 0, count = 0;
    for (int i = 0; i < team.quickTeamLength; ++i) {
        if (!line.contains(team.quickTeamPos[i]->currentTacticalPos)) continue;
        const float x = scene.ahead(team.quickTeamPos[i]->startPosition);
        lowest = std::min(lowest, x);
        highest = std::max(highest, x);
        sum += x;
        ++count;
    }
    const float spread = highest - lowest, mean = sum / count;
    if (spread >= widestLine) return result.Reject(REASON_MIDFIELD_RUN_OUT_OF_POSITION);
    const RunHabit habit = habitOf(currentTacticalRole);
    if (!scene.draw((1 - spread / widestLine) * habit.chance))
        return result.Reject(REASON_MIDFIELD_RUN_CHANCE_FAILED);

    const float ball = cGameutil::GetScoreBetweenLimits(scene.ahead(scene.data.ballStartPos), mean,
                                                        mean - cSoccerEngine::pitchThirdLength, mean + 1);
    const auto& offsets = scene.draw((1 - (ball + 1) / 2) * habit.back) ? MIDFIELD_BACK : MIDFIELD_FORWARD;
    const std::vector<v3d> blockers = scene.opponentsWithin(blockersWithin);
    const float onside = scene.lastLine(&cMatchGatheredPlayerData::stateIntervalPos) - 1;
    FreestSpot spot(startPosition, blockers);
    for (const v2d& offset : offsets) {
        const v3d candidate = scene.own.stateIntervalPos + scene.offset(offset, scene.direction);
        if (scene.isOnPitch(candidate) && scene.ahead(candidate) <= onside
            && !scene.isBehindOwnLine(candidate))
            spot.consider(candidate, &offset == offsets.data());
    }
    const float duration = 1 + match.rand.Float();
    completeOrReject(result, spot, SCORE_MAX_ATT_MIDFIELD_RUN, duration);
}

// --- Into the box, when the ball is wide and high up

bool cPlayer::HasRoleValidForIntoBoxRun() const {
    switch (currentTacticalRole) {
    case PlayerRoles::WING_BACK:
    case PlayerRoles::DEEP_LYING_PLAYMAKER:
    case PlayerRoles::BOX_TO_BOX:
    case PlayerRoles::GENERAL_MID:
    case PlayerRoles::PLAYMAKER:
    case PlayerRoles::WIDE_MID:
    case PlayerRoles::WINGER:
    case PlayerRoles::ADV_PLAYMAKER:
    case PlayerRoles::SUPPORT_STRIKER:
        return true;
    default:
        return currentTacticalRole >= PlayerRoles::TARGET_MAN;
    }
}

namespace {

// Why his row of midfielders can't spare him; empty when it can
std::string_view rowKeepsHim(const Scene& scene) {
    const cFormation::FormationLines& lines = scene.side.formationLines;
    const int most = lines.DMC < 1 ? lines.midfielders / 2 : (lines.midfielders + 1) / 2;
    if (most < 1) return REASON_BOX_RUN_NOT_ENOUGH_IN_ROW;
    int running = 0;
    for (int i = 0; i < scene.side.quickTeamLength; ++i) {
        const cPlayer& mate = *scene.side.quickTeamPos[i];
        if (&mate == &scene.player || !cFormationConstants::POS_MC_MLR.contains(mate.currentTacticalPos)
            || !mate.HasRoleValidForIntoBoxRun())
            continue;
        running += scene.ahead(scene.data.of(mate).stateEndPos) > scene.ahead(scene.own.stateEndPos);
    }
    return running >= most ? REASON_BOX_RUN_MAX_PLAYERS_REACHED : std::string_view();
}

} // namespace

void cPlayer::GetRunIntoBoxScore(float interval) {
    constexpr float wide = 10.15f, high = 72.5f, sixYards = 5.5f;
    cDecisionResult& result = (*playerDecisions)[Run::RUN_INTO_BOX];
    const Scene scene(*this, interval);
    result.SetAsConsidered();
    if (!cFormationConstants::POS_MC_MLR_AM_AMLR_FC_FLR.contains(currentTacticalPos))
        return result.Reject(REASON_BOX_RUN_FORWARDS_ONLY);
    if (!HasRoleValidForIntoBoxRun()) return result.Reject(REASON_BOX_RUN_DEEP_ROLE);
    const v3d ball = scene.data.ballEndPos;
    const float onside =
        std::max(scene.ahead(ball), scene.lastLine(&cMatchGatheredPlayerData::stateStartPos)) + 1;
    if (scene.ahead(startPosition) >= onside) return result.Reject(REASON_BOX_RUN_PLAYER_OFFSIDE);
    if (std::abs(ball.y) <= wide || scene.ahead(ball) + HALF_LENGTH <= high)
        return result.Reject(REASON_BOX_RUN_BALL_NOT_WIDE);
    if (cFormationConstants::POS_MC_MLR.contains(currentTacticalPos)) {
        if (const std::string_view reason = rowKeepsHim(scene); !reason.empty()) return result.Reject(reason);
    }

    const cRect& area = cPitch::PENALTY_AREA_RUN_BOUNDS;
    const v3d end = scene.own.stateEndPos, own = team.pitchPos(end) + v3d{HALF_LENGTH, 0, 0};
    const v3d held{std::clamp(own.x, area.topLeft.x, area.bottomRight.x),
                   std::clamp(own.y, area.topLeft.y, area.bottomRight.y), 0};
    v3d target = team.pitchPos(held - v3d{HALF_LENGTH, 0, 0});
    if (held.x != own.x || held.y != own.y) {
        v3d back = v3d::normalize(v3d::flattenZ(end - target));
        back.x = lerp(11, 0, formationNoiseValues[10]) * scene.direction; // towards the goal
        target += back + scene.offset(RandomPointInCircle(8, 0.1f, 8, 9), scene.direction);
        target.x = std::min(target.x * scene.direction, HALF_LENGTH - sixYards) * scene.direction;
    } else {
        target.x = (HALF_LENGTH - lerp(sixYards, 16.5f, formationNoiseValues[10])) * scene.direction;
    }
    complete(result, SCORE_MAX_ATT_INTO_BOX, 0, target);
}

// --- For whoever marks him, and for a little disorder

void cPlayer::DetermineMarkingPriority(float /*interval*/) {
    constexpr float dangerous = 0.6f, harmless = 0.1f;
    markingRequirement = threat > dangerous  ? MarkingType::TIGHT
                         : threat > harmless ? MarkingType::LOOSE
                                             : MarkingType::NONE;
}

v2d cPlayer::RandomPointInCircle(float radius, float xSize, int noiseIndex1, int noiseIndex2) {
    constexpr float fullTurn = 6.2831855f;
    const bool draws = noiseIndex1 == -1 || noiseIndex2 == -1;
    const float turn = draws ? match.rand.Float() : formationNoiseValues[noiseIndex1];
    const float share = draws ? match.rand.Float() : formationNoiseValues[noiseIndex2];
    const float angle = fullTurn * turn, r = radius * std::sqrt(share);
    return {r * xSize * std::cos(angle), r * std::sin(angle)};
}
