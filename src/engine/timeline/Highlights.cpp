// Which moments the picture must not rush past.
#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

using enum engineStates::Code;

namespace {

float shotChance(HighlightMode mode) { // that a shot is left out
    return mode == HighlightMode::FULL ? 0.4f : mode == HighlightMode::EXTENDED ? 0.6f : 0.9f;
}

} // namespace

// Joins the window that is shown, or the one that still lies ahead.
void cMatch::setMinorityReport(float start, float end) {
    constexpr float oneFrame = 0.06667f;
    auto& [hasChanges, from, to] = minorityReport;
    const bool isShown = !hasChanges && isHighlight(liveMatchTime);
    const bool isPast = to <= liveMatchTime;
    hasChanges = !isShown;
    from = isPast ? time + start : std::min(from, time + start);
    to = isPast ? time + end : std::max(to, time + end);
    if (!isShown) from = std::max(from, liveMatchTime + oneFrame);
}

// However far the picture would go, it stops where a window starts, if no change has undone that window.
float cMatch::checkHighlightTime(float time) const {
    constexpr float intoWindow = 0.01f;
    const float start = minorityReport.startTime + intoWindow;
    return minorityReport.hasChanges && start < minorityReport.endTime ? std::min(time, start) : time;
}

void cMatch::checkMinorityReport() {
    const MatchPicture& picture = host.picture;
    if (host.switches.noHighlights) return;
    if (engineStateInfo.has(key::aimedAt)) { // whoever aims wants to see what comes of it
        constexpr float goesOn = 4;
        setMinorityReport(0, nextStateTime - time + goesOn);
    }
    const bool isQuick = picture.highlightMode == HighlightMode::NONE;
    if (engineState == GOAL) {
        if (isQuick) return setMinorityReport(-10, picture.quickMatchReplaysEnabled ? 15 : 4);
        setMinorityReport(-15, 10);
    }
    if (isQuick) return;
    if (!markMoment()) markShot();
    markVerdict();
    markExtras();
}

// The rest of an attack after a shot
bool cMatch::keepShotInView() {
    constexpr float gone = 35, nearLine = 50, line = 52;
    if (!highlightShotLock) return false;
    const v3d pos = ball.getPosition(0);
    const cPlayer* holder = ball.getPlayer(0);
    const v3d goal{static_cast<float>(highlightShotLockPos) * line, 0, 0};
    const bool isHeld = holder && holder->isKeeper();
    const bool isOver = isHeld || engineState == GOAL_KICK_PREPARE
                        || (v3d::dist(pos, goal) > gone && std::abs(pos.x) < nearLine);
    if (isHeld) setMinorityReport(-1, 2); // he has it, for all to see
    if (isOver)
        highlightShotLock = false;
    else
        setMinorityReport(-10, 5);
    return !isOver;
}

// What every viewer gets to see; false when a shot may still count
bool cMatch::markMoment() {
    struct Window {
        EngineState state;
        float start, end;
    };
    constexpr std::array now{Window{INJURY_PHYSIO_RUN_ON, -4, 8},   Window{INJURY_PHYSIO_ASSESS, -4, 8},
                             Window{INJURY_NO_WITHDRAWAL, -4, 8},   Window{INJURY_WITHDRAWAL, -4, 8},
                             Window{INJURY_TEMP_WITHDRAWAL, -4, 8}, Window{INJURY_ASSESS, -6, 8},
                             Window{KICKOFF_LINEUP_SHAKE, 0, 45}};
    constexpr std::array soon{Window{PENALTY_PREPARE, -15, 8}, Window{MATCH_END_DEPART, -5, 5},
                              Window{HALF_END_DEPART, -5, 5}, Window{SHOOTOUT_PREPARE, -5, 5}};
    if (engineState == MATCH_FIRST_STATE && halfStart) setMinorityReport(-2, 4);
    keepShotInView();
    if (nextEngineState == KICK_OFF && halfStart) { // the kick-off itself ends `halfStart`
        const float until = nextStateTime - time;
        setMinorityReport(until - 4, until + 4);
    }
    const auto mark = [&](const auto& windows, EngineState state) {
        const auto found = std::ranges::find(windows, state, &Window::state);
        if (found == windows.end()) return false;
        setMinorityReport(found->start, found->end);
        return true;
    };
    if (mark(now, engineState)) return true;
    if (engineState == SUB_START) {
        setMinorityReport(engineStateInfo.get(key::meetTimeMin) - 1,
                          engineStateInfo.get(key::meetTimeMax) + 3);
        return true;
    }
    if (engineState != MATCH_END_DEPART && mark(soon, nextEngineState)) return true;
    if (engineState != PENALTY) return false;
    setMinorityReport(-6, 4);
    return true;
}

void cMatch::markShot() {
    if (action != actions::SHOOT) return;
    const float draw = rand.Float();
    if (draw <= shotChance(host.picture.highlightMode) && nextEngineState != HITTING_POST) return;
    setMinorityReport(-5, 1);
    highlightShotLock = true;
    highlightShotLockPos = ball.getPosition(0).x < 0 ? -1 : 1;
}

bool cMatch::showsMuch() const {
    const HighlightMode mode = host.picture.highlightMode;
    return mode == HighlightMode::FULL || mode == HighlightMode::EXTENDED;
}

void cMatch::markVerdict() {
    constexpr float before = 4; // seconds
    const bool isSerious = nextEngineState == RED_CARD || nextEngineState == SECOND_YELLOW_CARD
                           || engineStateInfo.get(key::kickState) == PENALTY_PREPARE;
    if (engineState == RED_CARD || engineState == SECOND_YELLOW_CARD) setMinorityReport(-9.8f, 6);
    if (engineState == CARD_DECISION && (isSerious || (nextEngineState == YELLOW_CARD && showsMuch()))) {
        const float foul = engineStateInfo.get(key::t) - time; // the referee may have needed ten seconds
        setMinorityReport(foul - before, nextStateTime - time + 3);
    }
    if (engineState == SHOOTOUT_PENALTY || engineState == SHOOTOUT_CELEBRATE) setMinorityReport(-5, 5);
    if (engineState != FREE_KICK || !showsMuch()) return;
    const cPlayer* taker = player({playerOnBall, teamInPlay});
    if (taker && getFreeKickType(ball.getPosition(0), *taker, taker->team.goalDirection) == "direct")
        setMinorityReport(-9.8f, 3);
}

// Now and then a little more of the match
void cMatch::markExtras() {
    constexpr float cornerChance = 0.2f, nearGoal = 13, line = 52;
    const HighlightMode mode = host.picture.highlightMode;
    const float draw = rand.Float();
    if (mode != HighlightMode::FULL && draw <= shotChance(mode)) return;
    if (engineState == CORNER && rand.Float() < cornerChance) return setMinorityReport(-5, 5);
    if (engineState == SUB_END) return setMinorityReport(-5, 5);
    if (!showsMuch() || engineState >= SHOOTOUT_PREPARE) return;
    const cPlayer* holder = player({playerOnBall, teamInPlay});
    if (!holder || holder->isKeeper()) return;
    const v3d pos = ball.getPosition(0);
    if (v3d{line - std::abs(pos.x), pos.y, pos.z}.length() < nearGoal) setMinorityReport(-4, 4);
}
