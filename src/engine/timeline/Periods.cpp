// The clock that people read, the last whistle of each period, and what comes after it.
#include "engine/timeline/AfterPlay.h"
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

using enum engineStates::Code;

namespace {

constexpr float WALK_OFF = 15; // the shortest way into a break
constexpr float NEXT_STEP = 0.1f;
constexpr float BREAK_STEP = 0.5f;

} // namespace

// Without extra time both of its halves begin and end at full time. They have no length, and the
// shoot-out follows full time directly on the clock.
void cMatch::initTiming() {
    constexpr cMatchSetup::cPeriods ends = cMatchSetup::periods;
    constexpr float shootoutLength = 3600;
    const float etHalf = fixtureInfo.extraTime ? ends.etHalfTime : ends.fullTime;
    const float etEnd = fixtureInfo.extraTime ? ends.etFullTime : ends.fullTime;
    const std::array borders{0.0f, ends.halfTime, ends.fullTime, etHalf, etEnd, etEnd + shootoutLength};
    for (std::size_t i = 0; i < periods.size(); ++i)
        periods[i] = {borders[i], borders[i + 1], borders[i], borders[i + 1], 0};
    currentPeriod = FirstHalf;
}

// The old period ends and the new one starts at the same t, so there is no gap between them. t may
// lie ahead of the present. A shoot-out skips whatever periods are left and leaves the ends as
// they are.
void cMatch::endCurrentPeriod(float t, bool shootout) {
    periods[currentPeriod][SIM_END] = t;
    if (shootout) {
        currentPeriod = Shootout;
    } else {
        ++currentPeriod;
        for (const Side side : bothSides) team(side).changeEnds();
    }
    periods[currentPeriod][SIM_START] = t;
    constexpr std::array<int, 5> events{0, static_cast<int>(TimingEvent::HT), 0,
                                        static_cast<int>(TimingEvent::ETKO),
                                        static_cast<int>(TimingEvent::ETHT)};
    if (const int event = events[currentPeriod])
        matchStats.registerTimingEvent(std::floor(time), static_cast<TimingEvent>(event));
}

int cMatch::periodAt(float t) const {
    // A time exactly on the border belongs to the later period: if the first half ended at 2780,
    // then 2779 gives 0 and 2780 gives 1. The search stops at the current period, whose end may
    // not be known yet.
    int period = 0;
    while (period < currentPeriod && t >= periods[period][SIM_END]) ++period;
    return period;
}

float cMatch::simTimeToMatchTime(float t) const {
    const auto& period = periods[periodAt(t)];
    // Simulated time runs on through stoppages and breaks, while the clock starts each period at
    // its nominal time. If a half begins at 2780 with the clock at 2700, then 2800 reads 2720.
    return period[CLOCK_START] + std::max(t - period[SIM_START], 0.0f); // exact when it begins
}

// A period isn't cut off during a set piece or a pause, nor while the ball is in either penalty
// area.
bool cMatch::goodTimeToBlowWhistle() {
    const v3d pos = ball.getPosition(0);
    return !cSoccerEngine::inPenaltyArea(pos, 1) && !cSoccerEngine::inPenaltyArea(pos, -1)
           && engineState == PLAYER_IN_CONTROL;
}

void cMatch::triggerPeriodEndState() {
    constexpr std::array endStates{FIRST_HALF_END, SECOND_HALF_END, ET_FIRST_HALF_END, ET_SECOND_HALF_END};
    constexpr float spread = 10;
    // Kept because the state gets an empty info next; it is handed on below as the info of the
    // following state.
    const Info interrupted = engineStateInfo;
    engineStateInfo = Info(std::initializer_list<InfoEntry>{});
    // Remembered because endCurrentPeriod moves currentPeriod on before a shoot-out, and the mark
    // of the whistle belongs to the period that has just ended.
    const int period = currentPeriod;
    if (period < Shootout) engineState = endStates[period];
    // Drawn whenever the second half ends, before it is known whether extra time follows.
    if (period == SecondHalf) kickoffTeam = rand.list({HOME, AWAY});

    nextEngineState = HALF_END_DEPART;
    const EndOfGame end = gameEndsInThisHalf();
    if (end.ends) nextEngineState = MATCH_END_DEPART;
    // Penalties don't count as an end of the game, so the state chosen above is still that of a
    // break and is replaced here.
    if (end.reason == "pens") {
        endCurrentPeriod(time + NEXT_STEP, true);
        nextEngineState = SHOOTOUT_PREPARE;
    }
    periods[period][END_MARK] = time;
    ball.kickP3d(ball.getPosition(0), ball.getVelocity(0), false, false);
    // The whistle lasts until the last man has come to a stop.
    nextStateTime = time + formationsToStandstill({}, spread);
    nextEngineStateInfo = interrupted;
    nextTeamInPlay = teamInPlay;
    nextPlayerOnBall = playerOnBall;
}

bool cMatch::endOfHalf() const {
    return engineState == MATCH_END || engineState == MATCH_END_DEPART || engineState == HALF_END_DEPART
           || engineState == HALF_END_DEPART_END;
}

// From HALF_END_DEPART the players walk off, the period is closed and HALF_END_DEPART_END follows.
// That state repeats every half second until halfTimeRun is set, then the next kick-off is
// prepared. At the end of the match MATCH_END_DEPART leads to itself again.
cPlayResult cMatch::processEndOfHalf() {
    if (!endOfHalf()) return {};
    ball.kickP3d(ball.getPosition(0), ball.getVelocity(0), false, false);
    cPlayResult result{.t = NEXT_STEP,
                       .engineState = MATCH_END_DEPART,
                       .engineStateInfo = untyped(),
                       .teamInPlay = teamInPlay,
                       .playerOnBall = playerOnBall};
    if (engineState == MATCH_END) return result;
    if (engineState == HALF_END_DEPART_END) return halfTimeRun ? nextPeriod(result) : waitForBreak(result);

    const float homeWalk = team(HOME).returnPlayersToTunnel();
    const float longestWalk = std::max(homeWalk, team(AWAY).returnPlayersToTunnel());
    if (engineState == MATCH_END_DEPART) {
        result.t = std::max(longestWalk, 1.0f) + NEXT_STEP;
        return result;
    }
    // Still set from an earlier break, it would end this one without any wait.
    halfTimeRun = false;
    // A longest walk of 12 seconds gives 15.1, one of 21 gives 21.1.
    result.t = std::max(longestWalk, WALK_OFF) + NEXT_STEP;
    // Needs the final length of the walk, because the next period starts when this state is over.
    endCurrentPeriod(time + result.t, false);
    result.engineState = HALF_END_DEPART_END;
    result.engineStateInfo = {};
    return result;
}

cPlayResult cMatch::waitForBreak(cPlayResult result) const {
    result.t = BREAK_STEP;
    result.engineState = HALF_END_DEPART_END;
    result.engineStateInfo = {};
    return result;
}

cPlayResult cMatch::nextPeriod(cPlayResult result) {
    halfStart = true;
    result.engineState = KICK_OFF_PREPARE;
    result.engineStateInfo = {{key::type, "kickOffPrepare"}, {key::phase, currentPeriod}};
    result.teamInPlay = otherTeam(kickoffTeam);
    return result;
}

// Away goals count twice when a second leg leaves both with as many.
cMatch::TiedResult cMatch::scoresTied(std::array<int, 2> score, bool isLeg2, std::array<int, 2> leg1Score) {
    std::array total = score;
    // The sides were swapped in the first leg, so each adds the goals of the opposite column.
    // After a 2:1 in the first leg, a 1:0 now makes it 2:2; HOME scored once away and AWAY not at
    // all, so HOME goes through.
    if (isLeg2) total = {score[HOME] + leg1Score[AWAY], score[AWAY] + leg1Score[HOME]};
    if (total[HOME] != total[AWAY]) return {false, total[HOME] > total[AWAY] ? HOME : AWAY, false};
    if (isLeg2 && score[AWAY] != leg1Score[AWAY])
        return {false, score[AWAY] > leg1Score[AWAY] ? AWAY : HOME, true};
    return {true, NO_SIDE, false};
}

// The score as it will be once the picture has caught up
std::array<int, 2> cMatch::generatedScore() const {
    std::array score{matchStats.teams[HOME].score, matchStats.teams[AWAY].score};
    for (const auto& state : stateHistory) {
        // Goals up to the live state are in the statistics already; counting only later states
        // keeps them from being added twice.
        if (state->now.engineState == GOAL && state->stateCount > liveMatchStateCount)
            ++score[scoringSide(*state)];
    }
    return score;
}

Side cMatch::scoringSide(const cState& goal) const {
    const float x = ball.getPositionAbs(goal.time).x;
    // Takes the direction stored with the goal, as the sides may have changed ends since then.
    return x * static_cast<float>(goal.teams[HOME].goalDirection) < 0 ? AWAY : HOME;
}

// Only the two second halves can end a match. A tie after the second goes to extra time if the
// fixture has it, and penalties are considered after that; with neither, the match ends as a draw.
cMatch::EndOfGame cMatch::gameEndsInThisHalf() const {
    if (currentPeriod != SecondHalf && currentPeriod != ExtraSecondHalf) return {false, "notEndHalf", {}};
    const TiedResult tied = scoresTied(generatedScore(), fixtureInfo.isLeg2, fixtureInfo.leg1Score);
    if (!tied.tied) return {true, "", tied};
    if (fixtureInfo.extraTime && currentPeriod == SecondHalf) return {false, "et", tied};
    if (!fixtureInfo.extraTime && currentPeriod == ExtraSecondHalf) return {false, "", tied};
    return fixtureInfo.penalties ? EndOfGame{false, "pens", tied} : EndOfGame{true, "", tied};
}
