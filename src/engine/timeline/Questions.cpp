// What is going on, for whoever shows it; and what both sides do at once.
#include "engine/timeline/cMatch.h"

#include <algorithm>

using enum engineStates::Code;

namespace {

// Taking the array by reference lets callers write the states in braces, and their count is
// deduced.
template <std::size_t count>
bool isOneOf(EngineState state, const EngineState (&states)[count]) {
    return std::ranges::find(states, state) != std::end(states);
}

} // namespace

bool cMatch::IsCorner() const {
    return isOneOf(engineState, {CORNER, CORNER_RUN_DOWN, CORNER_BACK_UP, CORNER_PREPARE, CORNER_MOVE_TO_FLAG,
                                 CORNER_RUN_UP});
}

bool cMatch::IsPenalty() const {
    // The state right after the kick still counts as part of the penalty.
    return prevEngineState == PENALTY
           || isOneOf(engineState, {PENALTY, PENALTY_RUN_DOWN, PENALTY_RUN_UP, PENALTY_PREPARE,
                                    PENALTY_BALL_RETURN, SHOOTOUT_RUN_DOWN, SHOOTOUT_RUN_UP});
}

bool cMatch::IsCutsceneState() const {
    return isOneOf(engineState, {MATCH_FIRST_STATE, KICKOFF_LINEUP_SHAKE, KICKOFF_LINEUP_TO_FORMATION})
           || (engineState == KICK_OFF_PREPARE && prevEngineState == KICKOFF_LINEUP_TO_FORMATION);
}

bool cMatch::newPOB() const {
    // The number alone won't do, since both sides use the same numbers.
    return playerOnBall != prevPlayerOnBall || teamInPlay != prevTeamInPlay;
}

bool cMatch::allPlayersOffPitch() const {
    return teams[HOME]->allPlayersOffPitch() && teams[AWAY]->allPlayersOffPitch();
}

float cMatch::possessionShare() const {
    constexpr std::size_t tooFew = 5;
    const auto& spells = matchStats.domination;
    // Up to five spells say too little, so both sides get an equal share.
    if (spells.size() <= tooFew) return 0.5f;
    float home = 0, all = 0;
    for (const cDomination& spell : spells) {
        all += spell.time;
        if (spell.homeAway == HOME) home += spell.time;
    }
    // If HOME had 300 of 500 seconds, this is 0.6. Spells without any length would divide by zero
    // and give one half instead.
    return all > 0 ? home / all : 0.5f;
}

float cMatch::formationsToStandstill(std::span<const int> ignore, float randDist) {
    // A statement of its own, as C++ doesn't fix the order in which arguments are evaluated; this
    // way the side in play is always asked first. The result is the time until the slower side
    // stands.
    const float inPlay = team(teamInPlay).standstill(ignore, randDist);
    return std::max(inPlay, team(otherTeam(teamInPlay)).standstill(ignore, randDist));
}

void cMatch::adjustRunSpeeds(float time) {
    for (const Side side : bothSides) team(side).adjustRunSpeeds(time);
}
