#include "matchview/live/LiveMatch.h"

#include "engine/timeline/MatchTape.h"
#include "engine/timeline/cMatch.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <limits>

using enum engineStates::Code;

namespace {

constexpr float topSpeed = 800; // of a quick match
constexpr float deadBallSpeed = 25;
constexpr float minute = 60;

// A replay shows a goal twice, and the match goes on where people have finished celebrating.
constexpr float REPLAY_START_DELAY = 3, REPLAY_PART_1_DURATION = 9, REPLAY_PART_2_DURATION = 7;
constexpr float replayWipe = 1, replayPlace = 8;

bool isCardState(int state) {
    return state >= YELLOW_CARD && state <= SECOND_YELLOW_CARD && state != CARD_DECISION;
}

} // namespace

LiveMatch::LiveMatch() = default;
LiveMatch::~LiveMatch() {
    if (running == this) running = nullptr;
}

void LiveMatch::Begin(const SeFixtureInfoData& fixture) {
    tellPicture();
    if (isTaped) tape = std::make_unique<MatchTape>();
    match = std::make_unique<cMatch>(fixture, *this);
    running = this;
}

void LiveMatch::Frame(float seconds) {
    frameTime = std::max(seconds, 0.001f);
    sinceButton += frameTime;
    if (matchPausing && (pauseIn -= frameTime) <= 0) {
        matchPausing = false;
        matchPaused = canRest(); // the last whistle may have gone meanwhile
    }
    if (match->engineState == HALF_END_DEPART_END) match->halfTimeRun = true;
    shootout |= match->currentPeriod == cMatch::Shootout || match->engineState >= SHOOTOUT_PREPARE;
    keepClock();
    followReplays();
    linger();
    chooseTimeScale();
    if (matchFinished) { // what is shown after it can still be skipped
        performSkip();
        offerSkips();
    } else {
        advance();
    }
    completedFirstUpdate = true;
}

void LiveMatch::advance() {
    match->aheadTime = match->engineState >= SHOOTOUT_PREPARE || IsQuick() ? cMatch::AHEAD_TIME_QUICK_PLAY
                                                                           : cMatch::AHEAD_TIME;
    // A long frame doesn't pass the restart that people want to see.
    const bool isAwaited = isDeadBall() && (inDeadballSpeedup || match->isHighlight(time));
    const float latest = isAwaited ? deadUntil() : std::numeric_limits<float>::max();
    time = std::min(time + frameTime * timeScale, latest);
    constexpr float comeBack = 0.2f; // seconds, and a break is over
    if (hasEmptied()) jumpTo(std::max(time, match->nextStateTime + comeBack));
    if (isWalkOn() && match->engineState == KICKOFF_LINEUP_SHAKE)
        time = std::min(time, match->nextStateTime - 0.05f);
    tellPicture();
    if (match->matchRunning) time = match->update(time);
    if (!tacticsOpen) followHighlight(performSkip());
    liveTime = std::max(time - match->time, 0.0f);
    offerSkips();
    startCutScenes();
    checkEnd();
    // isTacticsAllowed is true where a change has to wait
    tacticsAllowed = matchStarted && !IsDecided() && !replayRequested && !IsInReplay()
                     && !cMatch::isSubState(match->engineState)
                     && !cMatch::isTacticsAllowed(match->engineState)
                     && !cMatch::isTacticsAllowed(match->nextEngineState);
    if (wantsTactics && tacticsAllowed) OpenTactics();
    if (!matchFinished) checkForcedTactics();
}

// --- How fast

// A dead ball within a highlight passes so quickly that another view would only flash up.
bool LiveMatch::IsFastForwarding() const {
    return match->highlightState == cMatch::HighlightState::NORMAL_PLAY && match->IsFastForwarding();
}

bool LiveMatch::IsIn(std::initializer_list<int> states) const {
    return std::ranges::find(states, match->engineState) != states.end();
}

bool LiveMatch::IsAtCard() const {
    return IsIn({YELLOW_CARD, RED_CARD, CARD_DECISION, NO_CARD, SECOND_YELLOW_CARD});
}

bool LiveMatch::wantsRealTime() const {
    const bool isWorthIt = IsInReplay() || match->highlightState != cMatch::HighlightState::NORMAL_PLAY;
    return isWorthIt && (!IsRushing() || settings.quickMatchHighlightsEnabled == 1);
}

namespace {

struct Wait { // seconds of a state that are worth seeing: the first ones, and the last ones
    int state;
    float first, last;
};
constexpr Wait waits[] = {{CARD_DECISION, 1, 1},
                          {NO_CARD, 2, 0},
                          {SENDING_OFF, 4, 0},
                          {INJURY_ASSESS, 1.5f, 0},
                          {INJURY_PHYSIO_RUN_ON, 3, 2},
                          {INJURY_PHYSIO_ASSESS, 3, 0},
                          {INJURY_MEDICS_ASSESS, 0, 0},
                          {INJURY_NO_WITHDRAWAL, 1, 0},
                          {SUB_END, 0, 0},
                          {FREE_KICK_BALL_RETURN, 0, 0},
                          {FREE_KICK_PREPARE, 0, 2},
                          {SHOOTOUT_BALL_RETURN, 0, 0},
                          {SHOOTOUT_IN_PLAY, 3, 0},
                          {SHOOTOUT_LOOP, 1, 0}};

} // namespace

// Nobody wants to wait until a ball is fetched, or until people have come together: the engine time at which
// that is over, or 0. A second of it stays before and after the play, and before a free kick of his side
// enough to aim it.
float LiveMatch::deadUntil() const {
    constexpr float toAim = 4; // seconds
    const int state = match->engineState;
    if (ShowsScene() || !ShowsPlayers()) return 0;
    if (match->nextEngineState == SHOOTOUT_IN_PLAY)
        return 0; // off a post or the keeper's hands it may still go in
    const bool isPlayBefore = match->prevEngineState < OUT_OF_PLAY,
               isPlayNext = match->nextEngineState < OUT_OF_PLAY;
    Wait wait{state, isPlayBefore ? 1.0f : 0.0f, isPlayNext ? 1.0f : 0.0f};
    const auto* incident = std::ranges::find(waits, state, &Wait::state);
    if (state == SUB_START)
        wait = {state, match->engineStateInfo.get(key::meetTimeMax) + 2, 0};
    else if (incident != std::end(waits))
        wait = *incident;
    else if (state < OUT_OF_PLAY || state > SHOOTOUT_PREPARE || (state >= YELLOW_CARD && state <= INJURY))
        return 0;
    if (match->canAimSetPiece() && state != CORNER_MOVE_TO_FLAG) wait.last = toAim;
    return time - match->time >= wait.first ? match->nextStateTime - wait.last : 0;
}

bool LiveMatch::isDeadBall() const {
    return debugDeadballSpeedup && !IsQuick() && !IsInReplay() && deadUntil() > time;
}

// From the frame on in which a ball goes dead: in the next one time hurries.
bool LiveMatch::Lingers() const {
    return lingersFor > 0 || inDeadballSpeedup || (timeScale == 1 && isDeadBall());
}

// The match waits for the sides, however fast it will be played.
bool LiveMatch::isWalkOn() const {
    return !matchStarted && ShowsScene();
}

// Everybody has been seen to go in at half-time: nobody looks at the grass until they stand there again.
bool LiveMatch::hasEmptied() const {
    const bool isShown = time >= match->time; // and not only what was played ahead
    const bool isBreak = IsIn({HALF_END_DEPART, HALF_END_DEPART_END});
    return isBreak && isShown && cutScenes && !ShowsScene() && !IsResting();
}

bool LiveMatch::ShowsStatistics() const {
    return IsRushing() || (IsFastForwarding() && !keepsPitch && lingersFor <= 0);
}

// Where the last minutes rush past, the picture cuts to how far they are now and then.
void LiveMatch::linger() {
    constexpr float cutsAfter = 2; // seconds
    constexpr int watchable = 2;   // level of speed: one still makes out who runs where
    if (IsResting() || !ShowsPlayers()) return;
    lingersFor = std::max(lingersFor - frameTime, 0.0f);
    statisticsFor = ShowsStatistics() ? statisticsFor + frameTime : 0;
    const bool isSeen = keepsPitch && !IsRushing() && !wantsRealTime() && !tacticsOpen;
    if (lingersFor > 0 || !isSeen || settings.speedLevel <= watchable) return;
    lingersFor = cutsAfter;
    if (watcher) watcher->TimeJumped();
}

void LiveMatch::chooseTimeScale() {
    if (wantsRealTime()) {
        timeScale = 1;
        quickMatchShowingHighlight = IsQuick();
    } else {
        timeScale = IsQuick() ? topSpeed : MatchSettings::matchSpeeds[settings.speedLevel];
        quickMatchShowingHighlight = false;
    }
    const bool isDead = isDeadBall();
    inDeadballSpeedup = isDead && timeScale == 1 && !debugSpeedThrough && !IsResting();
    if (isDead) timeScale = deadBallSpeed;
    if (isWalkOn()) timeScale = 1;
    if (debugSpeedThrough) timeScale = topSpeed;
    timeScale *= debugGameSpeed;
    if (IsResting() || awaitsHighlight) timeScale = 0;
}

void LiveMatch::tellPicture() {
    InFastMode = IsRushing();
    picture.highlightMode = static_cast<HighlightMode>(settings.highlightMode);
    picture.quickMatchReplaysEnabled = settings.quickMatchReplaysEnabled == 1;
    picture.is3D = settings.currentMatchView == MatchSettings::View_3D;
    picture.highlights2D = settings.currentHighlightView == MatchSettings::View_2D;
    picture.playersVisible = ShowsPlayers();
    picture.speedLevel = settings.speedLevel;
    picture.TimeScale = timeScale;
    picture.currentCameraMode = settings.currentCameraMode;
    picture.currentReplayPhase = static_cast<int>(replayPhase);
    picture.replayEndTime = replayEndTime;
    picture.time = time;
    picture.CurrentTimeThisState = match ? std::abs(match->nextStateTime - time) : 0;
}

// --- The clock

int LiveMatch::ClockMinute() const {
    return static_cast<int>(match->simTimeToMatchTime(time) / minute);
}

void LiveMatch::keepClock() {
    if (!matchStarted) {
        matchStarted = match->engineState == KICK_OFF || match->engineState == PLAYER_IN_CONTROL
                       || match->prevEngineState == KICK_OFF || match->engineState >= SHOOTOUT_PREPARE;
        if (!matchStarted) return;
    }
    if (matchFinished || shootout || IsInReplay() || IsIn({MATCH_END_DEPART, HALF_END_DEPART})) return;
    const int seconds = static_cast<int>(match->simTimeToMatchTime(time));
    clockText = fmt::format("{}:{:02}", seconds / 60, seconds % 60);
}

std::string LiveMatch::ClockText() const {
    return clockText;
}

Side LiveMatch::UserSide() const {
    return match->managedTeam;
}

bool LiveMatch::IsDecided() const {
    return match->nextEngineState == MATCH_END_DEPART || IsIn({MATCH_END_DEPART, SHOOTOUT_CELEBRATE});
}

// Who is at home today was the visitor in the first leg.
std::array<int, 2> LiveMatch::Aggregate() const {
    const auto& [home, away] = match->matchStats.teams;
    const SeFixtureInfoData& info = match->fixtureInfo;
    if (!info.isLeg2) return {home.score, away.score};
    return {home.score + info.leg1Score[AWAY], away.score + info.leg1Score[HOME]};
}

Side LiveMatch::Winner() const {
    const auto& [home, away] = match->matchStats.teams;
    const SeFixtureInfoData& info = match->fixtureInfo;
    const Side winner = cMatch::scoresTied({home.score, away.score}, info.isLeg2, info.leg1Score).winner;
    if (winner != NO_SIDE || home.shootout == away.shootout) return winner;
    return home.shootout > away.shootout ? HOME : AWAY;
}

// --- Pause

bool LiveMatch::canRest() const {
    return !matchFinished && !matchOutroStarted && !ShowsScene();
}

void LiveMatch::PauseGame() {
    constexpr float comesToRest = 0.3f;
    if (matchPausing || matchPaused || !canRest()) return;
    matchPausing = true;
    pauseIn = IsFastForwarding() || InFastMode ? 0 : comesToRest;
}

void LiveMatch::UnPauseGame() {
    if (!matchPausing) matchPaused = false;
}

// --- Highlights: moments that the match has marked are seen as they happen

// None begins while people only come together, or where nobody could have read the statistics before it.
void LiveMatch::followHighlight(bool hasJumped) {
    using State = cMatch::HighlightState;
    constexpr float readable = 1, stays = 1;          // seconds
    const bool isRealTime = settings.speedLevel == 0; // the play just goes on
    awaitsHighlight = false;
    if (currentSkip == SkipReason::REFEREE || currentSkip == SkipReason::REPLAY) return;
    if (match->isHighlight(time) && !hasJumped) {
        if (match->highlightState != State::NORMAL_PLAY || isDeadBall()) return;
        awaitsHighlight = ShowsStatistics() && statisticsFor < readable;
        if (awaitsHighlight) return;
        match->highlightState = State::IN_HIGHLIGHT;
        lingersFor = 0;
        if (watcher && !isRealTime) watcher->TimeJumped();
    } else if (match->highlightState == State::IN_HIGHLIGHT) {
        const int lastCalmMinute = match->currentPeriod < cMatch::ExtraFirstHalf ? 88 : 118;
        match->highlightState = State::NORMAL_PLAY;
        keepsPitch = ClockMinute() > lastCalmMinute;
        lingersFor = isRealTime ? 0 : stays;
    }
}

// --- Replays: the picture goes back to before the goal, and the match keeps what it was

void LiveMatch::followReplays() {
    const int event = static_cast<int>(match->currentEvent);
    const bool isNew = event != lastEvent;
    lastEvent = event;
    const bool isOver = match->currentEvent == MatchEvent::NO_CELEBRATION
                        || match->currentEvent == MatchEvent::GOAL_CELEBRATION_END;
    const bool isWanted =
        IsQuick() ? settings.quickMatchHighlightsEnabled == 1 && settings.quickMatchReplaysEnabled == 1
                  : settings.replaysEnabled == MatchSettings::Enabled;
    if (isNew && isOver && isWanted && goalTime >= 0 && lastReplayTime != goalTime + REPLAY_START_DELAY) {
        PlayReplayCameraTransition();
        replayBeginTime = time + replayWipe;
        replayRequested = true;
    }
    if (replayRequested && time > replayBeginTime) startReplay();
}

void LiveMatch::startReplay() {
    replayRequested = false;
    lingersFor = 0;
    replayResetTime = time + replayPlace;
    replayEndTime = lastReplayTime = goalTime + REPLAY_START_DELAY;
    replayPhase = ReplayPhase::PART_1;
    picture.shownTransitionAnimation = false;
    jumpTo(replayEndTime - REPLAY_PART_1_DURATION);
    ShouldShowSkipButton(SkipReason::REPLAY);
    if (watcher) watcher->ReplayStarts();
}

float LiveMatch::EndReplay() {
    if (replayPhase == ReplayPhase::PART_1) {
        replayPhase = ReplayPhase::PART_2;
        picture.shownTransitionAnimation = false;
        jumpTo(replayEndTime - REPLAY_PART_2_DURATION);
    } else if (replayPhase == ReplayPhase::PART_2) {
        replayPhase = ReplayPhase::NONE;
        jumpTo(replayResetTime);
    }
    tellPicture();
    return time;
}

void LiveMatch::jumpTo(float to) {
    time = to;
    if (watcher) watcher->TimeJumped();
}

void LiveMatch::PlayReplayCameraTransition() {
    if (watcher) watcher->Wipe();
}

// --- Skipping

void LiveMatch::SkipButtonPressed() {
    if (skipButtonPressed) return;
    skipButtonPressed = true;
    skipActionPerformed = false;
    skipButtonShown = false;
    ButtonGone();
}

void LiveMatch::ShouldShowSkipButton(SkipReason reason) {
    const bool isAlways = reason == SkipReason::GOAL_CELEBRATION || reason == SkipReason::REPLAY
                          || reason == SkipReason::PREMATCH_LINEUP || reason == SkipReason::HALFTIME;
    const bool isSlow =
        match->highlightState == cMatch::HighlightState::IN_HIGHLIGHT && settings.speedLevel != 0;
    if (reason == currentSkip || !(isAlways || isSlow)) return;
    currentSkip = reason;
    skipButtonPressed = skipActionPerformed = false;
    skipButtonShown = true;
}

void LiveMatch::EndSkip(SkipReason reason) {
    if (currentSkip != reason) return;
    if (skipButtonShown) ButtonGone();
    currentSkip = SkipReason::NONE;
    skipButtonPressed = skipButtonShown = false;
}

// Officials and substitutes are skipped from state to state, until their business is over.
bool LiveMatch::performSkip() {
    if (!skipButtonPressed || skipActionPerformed) return false;
    skipActionPerformed = true;
    switch (currentSkip) {
    case SkipReason::REFEREE:
    case SkipReason::PHYSIO:
    case SkipReason::SUB:
        skipActionPerformed = isCardState(match->engineState);
        time = match->nextStateTime - (skipActionPerformed ? 1 : 0);
        return true;
    case SkipReason::GOAL_CELEBRATION:
        time = std::max(time, match->nextStateTime - 3);
        break;
    case SkipReason::REPLAY:
        picture.shownTransitionAnimation = true;
        replayPhase = ReplayPhase::PART_2;
        time = match->update(EndReplay()); // or the replay's camera would film what follows
        break;
    case SkipReason::PREMATCH_LINEUP:
    case SkipReason::HALFTIME:
        time = match->nextStateTime;
        [[fallthrough]];
    case SkipReason::POSTMATCH:
    case SkipReason::SUBS:
        if (cutScenes) cutScenes->Stop();
        break;
    case SkipReason::NONE:
        skipActionPerformed = false;
    }
    return false;
}

void LiveMatch::offerSkips() {
    const int state = match->engineState;
    const auto offer = [&](SkipReason reason, bool isOn) {
        isOn ? ShouldShowSkipButton(reason) : EndSkip(reason);
    };
    const bool isVerdict =
        state == YELLOW_CARD || state == RED_CARD || state == CARD_DECISION || state == SECOND_YELLOW_CARD;
    offer(SkipReason::REFEREE, isVerdict || match->referee.refState != refStates::NONE);
    offer(SkipReason::PHYSIO, match->physio.physioState != physioStates::NONE);
    offer(SkipReason::SUB, state == SUB_START);
    offer(SkipReason::GOAL_CELEBRATION, state == GOAL && !IsInReplay());
    offer(SkipReason::REPLAY, IsInReplay());
    if (!cutScenes || ShowsScene()) return;
    for (const SkipReason scene : {SkipReason::PREMATCH_LINEUP, SkipReason::HALFTIME, SkipReason::POSTMATCH})
        EndSkip(scene);
}

// --- What lies between the play

void LiveMatch::StartGameIntro() {
    if (!cutScenes || InFastMode) return;
    cutScenes->Start({CutScenes::Intro});
    currentSkip = SkipReason::PREMATCH_LINEUP;
    skipButtonPressed = false;
    skipButtonShown = true;
}

// After a whistle it depends on what comes next: a break, the shoot-out, or the way home.
void LiveMatch::startCutScenes() {
    if (!cutScenes || IsRushing()) return;
    // A match that runs fast may be past the whistle before anybody sees it.
    const bool isPast = IsIn({HALF_END_DEPART, MATCH_END_DEPART});
    const int state = isPast ? match->prevEngineState : match->engineState;
    const int next = isPast ? match->engineState : match->nextEngineState;
    const bool isWhistle = state >= FIRST_HALF_END && state <= ET_SECOND_HALF_END;
    if (!isWhistle && next != SHOOTOUT_CELEBRATE) return; // which is over at once
    if (std::exchange(sceneOf, state) == state || next == SHOOTOUT_PREPARE) return;
    const bool isBreak = next == HALF_END_DEPART;
    CutScenes::Cue cue = isBreak ? CutScenes::Cue{CutScenes::HalfTime} : celebration();
    cue.delay = 1.5f;
    celebrated = cue.winner;
    cutScenes->Start(cue);
    ShouldShowSkipButton(isBreak ? SkipReason::HALFTIME : SkipReason::POSTMATCH);
}

// Whoever has won a competition lifts its cup.
CutScenes::Cue LiveMatch::celebration() const {
    const Side winner = Winner(), champion = GetTrophyCutSceneTeam();
    const Info& info = match->nextEngineStateInfo;
    if (champion != NO_SIDE) return {CutScenes::TrophyCelebration, champion};
    if (match->nextEngineState == SHOOTOUT_CELEBRATE)
        return {CutScenes::PenaltyShootout, info.get(key::winners, HOME), info.get(key::celebrator)};
    return {winner == NO_SIDE ? CutScenes::PostMatchDraw : CutScenes::PostMatchWin, winner};
}

// People leave the pitch for half a minute before the match counts as over.
void LiveMatch::checkEnd() {
    constexpr float theyLeave = 30;
    if (match->engineState != MATCH_END_DEPART) return;
    if (!matchOutroStarted) matchFinishTime = time + theyLeave;
    matchOutroStarted = true;
    matchFinished = time > matchFinishTime;
}

void LiveMatch::Reaches(const cMatch& match, float time) {
    if (tape) tape->note(match, time);
}

void LiveMatch::liveUpdate(const cState& state) {
    if (!match) return; // it is being made
    if (state.now.engineState == GOAL) {
        goalTime = state.time;
        replayGoalLocation = match->ball.getPositionAbs(state.time).x > 0;
    }
    if (watcher) watcher->StateReached(state);
}

// --- Changes by the person

void LiveMatch::checkForcedTactics() {
    constexpr float seen = 0.5f; // seconds of a page that nobody will answer
    asksFor = tacticsOpen && !tacticsBreak.empty() ? asksFor + frameTime : 0;
    if (debugSpeedThrough && asksFor > seen) return ConfirmTactics(nullptr);
    const bool mustWait = !tacticsAllowed || IsIn({GOAL}); // for the referee's card, or for the cheers
    if (match->tacticsChangeSuggested.empty() || (match->matchRunning && mustWait)) return;
    tacticsBreak = std::exchange(match->tacticsChangeSuggested, {});
    match->forceSub = true;
    OpenTactics();
    if (!tacticsOpen) CloseTactics(); // the match must not wait for a page that can't open
}

void LiveMatch::OpenTactics() {
    wantsTactics = IsRushing() && !tacticsAllowed; // a quick match is past the card before he can press again
    if (!tacticsAllowed || tacticsOpen) return;
    if (currentSkip == SkipReason::HALFTIME && tacticsBreak.empty())
        return SkipButtonPressed(); // he is asked in the break anyway
    tacticsOpen = true;
    PauseGame();
    matchPaused = true;
    matchPausing = false;
    if (watcher) watcher->TacticsOpen();
}

void LiveMatch::CloseTactics() {
    if (cutScenes && !tacticsBreak.empty()) cutScenes->Stop(); // nobody has to skip the way to the break now
    if (IsIn({HALF_END_DEPART_END})) playAgain(); // the break was played on while nobody had ended it
    tacticsBreak = {};
    match->matchRunning = true;
    if (!std::exchange(tacticsOpen, false)) return;
    UnPauseGame();
    if (watcher) watcher->TacticsClosed();
}

void LiveMatch::ConfirmTactics(const cTactics* changes) {
    playAgain();
    if (changes) match->setTeamTactics(*changes, UserSide());
    CloseTactics();
}

void LiveMatch::TakeBackTactics() {
    playAgain();
    match->clearPendingTactics(UserSide());
}

void LiveMatch::Change(const SkillChange& skill) {
    skill.apply(*match);
    if (tape) tape->note(skill);
    playAgain();
}

void LiveMatch::Change(Side side, const cInstructions& inst) {
    match->setTeamTactics({.inst = inst, .lineUp = match->getTeamTactics(side).lineUp}, side);
    playAgain();
}

// The match is played ahead of the picture, and may have made a change that nobody has seen yet.
const cTactics* LiveMatch::changeAhead(Side side) const {
    const cTactics& last = match->squads[side]->latestOrders();
    return last.time > time ? &last : nullptr;
}

bool LiveMatch::AwaitsChange(Side side) const {
    return match->squads[side]->hasPendingInstructions() || changeAhead(side);
}

// What follows the picture is forgotten. A change that was part of it waits for its dead ball again.
void LiveMatch::playAgain() {
    for (const Side side : bothSides) {
        const cTactics* change = changeAhead(side);
        if (change && !match->squads[side]->hasPendingInstructions())
            match->squad(side).setPendingChanges(cTactics(*change));
    }
    match->rollback = true;
}

// --- Set pieces

bool LiveMatch::CanAim() const {
    const bool isSeen = !IsRushing() && !IsInReplay() && !IsFastForwarding() && !tacticsOpen;
    const bool isReady = !IsIn({CORNER_MOVE_TO_FLAG}) || IsCornerSoon();
    return isSeen && !ShowsScene() && isReady && match->canAimSetPiece();
}

bool LiveMatch::IsCornerSoon() const {
    constexpr float soon = 1.1f;
    return IsIn({CORNER_MOVE_TO_FLAG}) && match->nextStateTime - time < soon;
}

void LiveMatch::Aim(const v3d& target) {
    match->aimSetPiece(target);
    playAgain();
}
