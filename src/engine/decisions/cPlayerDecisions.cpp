#include "engine/decisions/cPlayerDecisions.h"

#include "engine/cRand.h"

#include <algorithm>
#include <array>
#include <span>

namespace {

constexpr std::array onBallNames = {"Forward Pass", "Back Pass",     "Long Ball",  "Dribble",
                                    "Shoot",        "Standoff",      "Space Ball", "Control",
                                    "Hold Ball",    "Keeper Action", "Tackle",     "Intercept Self"};
constexpr std::array attackingNames = {"Att Formation", "Peel Away",     "Run Between Lines",
                                       "Midfield Run",  "Run Into Box",  "Overlapping Run",
                                       "Show For Pass", "Support Player"};
constexpr std::array defendingNames = {"Def Formation", "HOLD_LINE",   "MARK_SPACE",     "MARK_PLAYER",
                                       "PRESSURE_BALL", "BLOCK_RUN",   "COVER_TEAMMATE", "TACKLE",
                                       "SLIDE_TACKLE",  "CLEARANCE",   "Intercept",      "SHIELD_BALL",
                                       "BLOCK_SHOT",    "BLOCK_CROSS", "KEEPER_CHARGE"};

std::span<const char* const> namesOf(eDecisionSet set) {
    if (set == eDecisionSet::ON_BALL) return onBallNames;
    return set == eDecisionSet::ATTACKING ? std::span<const char* const>(attackingNames) : defendingNames;
}

} // namespace

void cDecisionResult::SetAsCompleted(float withScore, Info withOptions) {
    state = eDecisionState::COMPLETED;
    score = withScore;
    options = std::move(withOptions);
}

void cDecisionResult::Reject(std::string_view why) {
    state = eDecisionState::REJECTED;
    reason = why;
}

cPlayerDecisions::cPlayerDecisions(eDecisionSet set) : decisionSet(set), results(namesOf(set).size()) {
    Reset();
}

void cPlayerDecisions::Reset() {
    for (int type = 0; cDecisionResult & result : results) {
        const bool isFresh = result.state == eDecisionState::IGNORED && result.pitchSpace
                             && result.runTarget.x == 0 && result.runTarget.y == 0; // of a restored state
        if (!isFresh || result.type != type) result = {.type = type};
        ++type;
    }
    bestDecisionIndex = -1;
    decisionMade = false;
    decisionTime = DEFAULT_TIME;
    decisionDuration = 0;
}

bool cPlayerDecisions::hasCompleted() const {
    return std::ranges::find(results, eDecisionState::COMPLETED, &cDecisionResult::state) != results.end();
}

int cPlayerDecisions::GetHighestScoringDecision() const {
    int best = -1;
    float bestScore = -1;
    for (const cDecisionResult& result : results) {
        if (result.state != eDecisionState::COMPLETED || result.score <= bestScore) continue;
        best = result.type;
        bestScore = result.score;
    }
    return best;
}

const cDecisionResult* cPlayerDecisions::GetHighestScoringResult(float skillNoise, cRand& rand) const {
    const cDecisionResult* best = nullptr;
    float bestScore = 0;
    for (const cDecisionResult& result : results) {
        if (result.state != eDecisionState::COMPLETED || result.score <= 0) continue;
        const float noise = skillNoise != 0 ? skillNoise * rand.Float() : 0;
        if (result.score + noise <= bestScore) continue;
        best = &result;
        bestScore = result.score + noise;
    }
    return best;
}

std::string_view cPlayerDecisions::nameOf(int type) const {
    return type < 0 ? "Unknown" : namesOf(decisionSet)[type];
}
