#include "engine/people/cPlayer.h"
#include "engine/timeline/cMatch.h"

#include "engine/cGameutil.h"

#include <cmath>

namespace {

constexpr float FITNESS_TO_FRESHNESS[] = {0, 0, 78.5f, 0.85f, 85, 0.92f, 100, 1};
constexpr float FRESHNESS_TO_FITNESS[] = {0, 0, 0.85f, 78.5f, 0.92f, 85, 1, 100};
constexpr float LEAST_FRESHNESS = 0.2f;

constexpr cRange TOP_SPEED{7, 9};    // by pace, m/s
constexpr float ACCELERATION = 10;   // m/s^2
constexpr float TIRED_SPEED = 0.82f; // what is left without any freshness
constexpr float TIRED_ACCELERATION = 0.9f;
constexpr float TIRED_KEEPER = 0.97f;  // both; he seldom runs
constexpr cRange JOGGING{0.85f, 0.5f}; // up to this share of his top speed he recovers, by work rate
constexpr cRange FULL_RECOVERY{5, 3};  // seconds, by stamina
constexpr cRange FULL_DRAIN{7, 10};
constexpr float KEEPER_WORK = 0.04f; // what a match's work takes off his freshness

float between(const cRange& range, float share) {
    return range.min + (range.max - range.min) * std::clamp(share, 0.0f, 1.0f);
}

float workCost(const SePlayerInfo& attributes) {
    return 1 - between({cMatchSetup::MIN_FRESHNESS, cMatchSetup::MAX_FRESHNESS}, attributes.stamina);
}

bool isLive(EngineState state) {
    using enum engineStates::Code;
    return state == PLAYER_IN_CONTROL || state == HITTING_POST || state == INTERCEPT || state == FREE_BALL
           || state == SLIDING_TACKLE || state == KEEPER_MAKING_SAVE;
}

} // namespace

float cPlayer::fitnessToFreshness(float fitness) {
    return std::clamp(cGameutil::scoreFromArray(fitness, FITNESS_TO_FRESHNESS), LEAST_FRESHNESS, 1.0f);
}

float cPlayer::getFitness() const {
    return cGameutil::scoreFromArray(freshness, FRESHNESS_TO_FITNESS);
}

void cPlayer::calcFreshness() {
    workDone = std::clamp(workDone, 0.0f, 1.0f);
    const float cost = isKeeper() ? KEEPER_WORK : workCost(attributes);
    freshness = std::clamp(attributes.fitness / 100 - cost * workDone, LEAST_FRESHNESS, 1.0f);
    match.matchStats.updateFitness(team.homeAway, playerNum, getFitness());
}

void cPlayer::injuryFreshness(float amount) {
    workDone += amount / workCost(attributes);
}

void cPlayer::updateWorkdone(float timeTaken) {
    workDone += static_cast<float>(4 * timeTaken * std::pow(static_cast<double>(effort), 4) / 5000);
    effort = 0;
}

// A sprint drains him, slower running lets him recover; a break counts as rest, however he moves.
void cPlayer::UpdateEnergy(float timeTaken) {
    float pace = 0; // as a share of his top speed
    if (isLive(match.engineState)) {
        pace = v3d::dist(startPosition, run.position(timeTaken)) / timeTaken / maxSpeed(false);
    }
    const float jogging = between(JOGGING, attributes.workRate);
    const bool recovers = pace < jogging;
    const float change = recovers ? 1 - pace / jogging : (pace - jogging) / (1 - jogging) - 1;
    const float fullChange = between(recovers ? FULL_RECOVERY : FULL_DRAIN, attributes.stamina);
    energy = std::clamp(energy + timeTaken / fullChange * change, 0.0f, 1.0f);
}

float cPlayer::maxSpeed(bool useEnergy) {
    const float tired = currentTacticalPos == Tactics::TacticalPos::GK ? TIRED_KEEPER : TIRED_SPEED;
    maximumSpeed = between(TOP_SPEED, attributes.pace) * (tired + (1 - tired) * freshness);
    if (match.host.switches.weakComputer && !isKeeper() && match.managedTeam != team.homeAway)
        maximumSpeed *= 0.2f;
    if (useEnergy) {
        constexpr float IMPACT = cMatchSetup::ENERGY_TOP_SPEED_IMPACT;
        maximumSpeed *= 1 - IMPACT + IMPACT * std::sqrt(std::sqrt(energy));
    }
    return maximumSpeed;
}

float cPlayer::maxAccel() {
    const float tired = currentTacticalPos == Tactics::TacticalPos::GK ? TIRED_KEEPER : TIRED_ACCELERATION;
    return maximumAccel = ACCELERATION * (tired + (1 - tired) * freshness);
}

float cPlayer::GetReactionTime() {
    const float common = match.rand.Float();
    const float unaware = match.rand.Float();
    return 0.2f + 0.3f * common + 0.4f * (1 - attributes.concentration) * unaware;
}
