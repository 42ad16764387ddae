#include "tools/MatchFigures.h"

#include "engine/timeline/HeadlessHost.h"
#include "engine/timeline/cMatch.h"
#include "platform/ProcessorTime.h"
#include "tools/MatchRecorder.h"

#include <algorithm>
#include <cstdio>
#include <stdexcept>

namespace {

constexpr float LONGEST_MATCH = 4 * 3600; // seconds; whatever lasts longer never ends

bool inPlay(EngineState state) {
    using enum engineStates::Code;
    switch (state) {
    case KEEPER_KICK_PAUSE:
    case KEEPER_KICK_RUN_UP:
    case KEEPER_KICK_RUN_DOWN:
    case KEEPER_KICK_RUN_UP_RELEASE:
    case KEEPER_MAKING_SAVE:
        return true;
    default:
        return state < MATCH_END && state != GOAL && state != FOUL;
    }
}

// Counts what the statistics of a match don't keep, whenever a state is seen.
class Gauge : public HeadlessHost {
  public:
    MatchFigures figures;
    cMatch* match = nullptr;

    explicit Gauge(int seed) : HeadlessHost(seed) {}

    void liveUpdate(const cState& state) override {
        const float length = state.nextStateTime - state.time;
        const EngineState code = state.now.engineState;
        ++figures.states;
        (inPlay(code) ? figures.inPlay : figures.deadBall) += length;
        const bool leavesPitch =
            code >= engineStates::MATCH_END_DEPART && code <= engineStates::HALF_END_DEPART_END;
        if (length > figures.longestState && !leavesPitch) {
            figures.longestState = length;
            figures.longestStateCode = code;
        }
        if (code != state.prev.engineState) countStart(state);
        if (!inPlay(code)) return;
        for (const cTeamState& team : state.teams) {
            figures.fewestMen = std::min(figures.fewestMen, static_cast<int>(team.players.size()));
        }
    }

    void watchWalls() { // in breaks they are in the tunnel
        if (!inPlay(match->engineState)) return;
        for (cPerson* person : match->persons) {
            const v3d at = person->newRun.position(picture.time - match->simTime);
            if (v3d::distXY(at, clampInsideWalls(at, 0)) > 0.1f) ++figures.outsideWalls;
        }
    }

  private:
    bool penalty = false; // the ball is on its way from the spot

    void countStart(const cState& state) {
        using enum engineStates::Code;
        auto count = [&](MatchFigures::Count what) { ++figures.sides[state.now.teamInPlay][what]; };
        switch (state.now.engineState) {
        case THROW_IN:
            count(MatchFigures::THROWS);
            break;
        case HITTING_POST:
            count(MatchFigures::POSTS);
            return;
        case PENALTY:
            count(MatchFigures::PENALTIES);
            break;
        case KEEPER_KICK_PAUSE:
            if (state.prev.engineState == KEEPER_MAKING_SAVE) count(MatchFigures::CATCHES);
            break;
        case GOAL:
            ++figures.goalsAtEnd[match->ball.getPositionAbs(state.time).x > 0];
            if (penalty) count(MatchFigures::PENALTY_GOALS);
            break;
        default:
            break;
        }
        penalty = state.now.engineState == PENALTY;
    }
};

void readStatistics(cMatch& match, MatchFigures& figures) {
    for (Side side : bothSides) {
        const cTeamStats& stats = match.matchStats.teams[side];
        auto& counts = figures.sides[side];
        counts[MatchFigures::GOALS] = stats.score;
        counts[MatchFigures::SHOTS] = stats.shot;
        counts[MatchFigures::ON_TARGET] = stats.shotot;
        counts[MatchFigures::BLOCKED] = stats.shotBlocked;
        counts[MatchFigures::YELLOWS] = stats.yc;
        counts[MatchFigures::REDS] = stats.rc;
        counts[MatchFigures::INJURIES] = static_cast<double>(stats.injIDs.size());
        counts[MatchFigures::CORNERS] = stats.corner;
        counts[MatchFigures::SAVES] = stats.saves;
        counts[MatchFigures::FOULS] = stats.fouls;
        counts[MatchFigures::OFFSIDES] = stats.offsides;
        counts[MatchFigures::SHOOTOUT_GOALS] = stats.shootout;
        counts[MatchFigures::ON_BALL] = stats.realPoss;
        for (const cPlayerStats& player : stats.playerStats) {
            counts[MatchFigures::OWN_GOALS] += player.ownGoals;
            counts[MatchFigures::INTERCEPTIONS] += player.intercepts;
            counts[MatchFigures::PASSES] += player.passes;
            counts[MatchFigures::COMPLETED] += player.successfulPasses;
        }
        for (const auto& [position, player] : match.team(side).teamPos) {
            if (position <= 11) figures.form[side][position - 1] = player->form.get(0);
        }
    }
    const double margin = figures.sides[HOME][MatchFigures::GOALS] - figures.sides[AWAY][MatchFigures::GOALS];
    figures.homeWins = margin > 0;
    figures.draws = margin == 0;
}

} // namespace

MatchFigures& MatchFigures::operator+=(const MatchFigures& other) {
    auto add = [](auto& sums, const auto& more) {
        std::transform(sums.begin(), sums.end(), more.begin(), sums.begin(), std::plus<>());
    };
    for (Side side : bothSides) {
        add(sides[side], other.sides[side]);
        add(form[side], other.form[side]);
    }
    add(goalsAtEnd, other.goalsAtEnd);
    if (other.longestState > longestState) {
        longestState = other.longestState;
        longestStateCode = other.longestStateCode;
    }
    played += other.played;
    broken += other.broken;
    homeWins += other.homeWins;
    draws += other.draws;
    inPlay += other.inPlay;
    deadBall += other.deadBall;
    states += other.states;
    milliseconds += other.milliseconds;
    fewestMen = std::min(fewestMen, other.fewestMen);
    outsideWalls += other.outsideWalls;
    return *this;
}

MatchFigures PlayMeasured(const SeFixtureInfoData& fixture, bool testPlayers, MatchRecorder* recorder) {
    const double start = ProcessorTime();
    Gauge host(fixture.seed);
    host.switches.testPlayers = host.switches.batch = testPlayers;
    try {
        cMatch match(fixture, host);
        host.match = &match;
        if (recorder) recorder->begin(match);
        host.Play(match, [&](cMatch& now) {
            if (host.picture.time > LONGEST_MATCH) throw std::runtime_error("it never ends");
            host.watchWalls();
            if (recorder) recorder->record(now, host.picture.time);
        });
        readStatistics(match, host.figures);
        host.figures.played = 1;
    } catch (const std::exception& error) {
        std::fprintf(stderr, "match %d: %s\n", fixture.seed, error.what());
        host.figures = {};
        host.figures.broken = 1;
    }
    host.figures.milliseconds = ProcessorTime() - start;
    return host.figures;
}
