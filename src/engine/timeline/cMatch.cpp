#include "engine/timeline/cMatch.h"

#include <algorithm>
#include <cmath>

using enum engineStates::Code;

namespace {

constexpr float FIRST_STATE_LENGTH = 0.1f;
constexpr float TRACKS_KEPT = 50; // seconds behind the picture

float averageRating(const SeFixtureInfoTeamData& team) {
    float sum = 0;
    for (const auto& player : team.players) sum += player ? static_cast<float>(player->rating) : 0;
    return sum / cMatchSetup::NUM_STARTING_PLAYERS;
}

} // namespace

// The players enter themselves among the people before the officials do.
cMatch::cMatch(const SeFixtureInfoData& fixture, MatchHost& host)
    : fixtureInfo(fixture), host(host), managedTeam(fixture.teams[HOME].isAI ? AWAY : HOME),
      squads{std::make_unique<cSquad>(*this, HOME, fixtureInfo.teams[HOME]),
             std::make_unique<cSquad>(*this, AWAY, fixtureInfo.teams[AWAY])},
      teams{std::make_unique<cTeam>(*this, HOME, fixtureInfo.teams[HOME], *squads[HOME]),
            std::make_unique<cTeam>(*this, AWAY, fixtureInfo.teams[AWAY], *squads[AWAY])} {
    teams[HOME]->otherTeam = teams[AWAY].get();
    teams[AWAY]->otherTeam = teams[HOME].get();
    rand.setSeed(fixture.seed);
    initTiming();
    initState();
    for (const Side side : bothSides)
        team(side).returnPlayersToKickOffPositions(
            {.teamInPlay = teamInPlay, .keepUnmoved = true, .faceBall = true});
    runToNewRun(0, 0.5f);
}

cMatch::~cMatch() = default;

void cMatch::initState() {
    engineState = MATCH_FIRST_STATE;
    engineStateInfo = {{key::type, "kickOffPrepare"}, {key::phase, 0}};
    ball.initState();
    kickoffTeam = rand.list({HOME, AWAY});
    teamInPlay = nextTeamInPlay = prevTeamInPlay = kickoffTeam;
    referee.initState();
    physio.initState();
    medics.initState();
    const int homeDirection = rand.list({-1, 1});
    team(HOME).initState(homeDirection);
    team(AWAY).initState(-homeDirection);
    for (cLinesman& linesman : linesmen) linesman.initState();
    for (const Side side : bothSides) teamAvgRatings[side] = averageRating(fixtureInfo.teams[side]);

    nextStateTime = FIRST_STATE_LENGTH;
    nextEngineState = MATCH_FIRST_STATE;
    saveState();
    updater.add(nextStateTime, cEvent::MATCH);
    doLiveUpdates(historyLength() - 1);
    if (!host.InFastMode) setMinorityReport(0, 4);
}

cPlayer* cMatch::player(cPlayerID id) {
    return id.team == NO_SIDE ? nullptr : team(id.team).players.find(id.playerNum);
}

float cMatch::update(float time) {
    MatchPicture& picture = host.picture;
    if (picture.IsInReplay()) { // from whatever camera
        if (!picture.shownTransitionAnimation && picture.replayEndTime - picture.time < 1) {
            host.PlayReplayCameraTransition();
            picture.shownTransitionAnimation = true;
        }
        if (picture.time > picture.replayEndTime) time = host.EndReplay();
    }
    host.Reaches(*this, time);
    if (rollback) rollBack();
    time = newGenerateStatesToTime(time);
    simTime = this->time;
    liveMatchTime = time;
    if (!stateLoadedForTime(time)) loadStateFromHistory(time);
    chooseCameraEvent(time);
    return time;
}

// The match stands where the picture was last: whatever follows that state is played again, unless the
// whistle that ends the period is part of it.
void cMatch::rollBack() {
    rollback = false;
    if (periods[currentPeriod][END_MARK] != 0) return;
    chopHistory(nextStateTime);
    minorityReport.endTime = std::min(minorityReport.endTime, nextStateTime);
    updater.removeType(cEvent::MATCH);
    updater.add(nextStateTime, cEvent::MATCH);
    for (const Side side : bothSides) team(side).RemoveEndAnimations();
    for (const Side side : bothSides) squad(side).invalidateFuture(nextStateTime);
    referee.invalidateFuture(nextStateTime);
    ball.chopEnd(std::nextafter(nextStateTime, 0.0f));
    ball.setPlayer(ball.getPlayerAbs(nextStateTime));
    cPerson::syncPersonsToTime(*this, nextStateTime);
    simTime = time;
    runToNewRun(time, nextStateTime); // some of it was cut
    std::erase_if(gatheredData, [&](const auto& look) { return look.second.madeAt >= nextStateTime; });
}

void cMatch::chooseCameraEvent(float time) {
    const MatchPicture& picture = host.picture;
    const bool isReplay = picture.IsInReplay();
    const bool isHighlighted = isReplay || highlightState != HighlightState::NORMAL_PLAY;
    const float shown = time - this->time;
    if (IsFastForwarding() || host.InFastMode) {
        currentEvent = picture.is3D ? MatchEvent::FAST_FORWARD : MatchEvent::FAST_FORWARD_2D;
    } else if (isHighlighted ? picture.highlights2D : !picture.is3D) {
        currentEvent = MatchEvent::NORMAL_2D;
    } else if (!isReplay && (engineState == GOAL || nextEngineState == SHOOTOUT_CELEBRATE) && shown > 1.5f
               && nextEngineStateInfo.has(key::celebPoint) && !nextEngineStateInfo.has(key::owngoal)) {
        currentEvent =
            nextStateTime - time > 2 ? MatchEvent::GOAL_CELEBRATION : MatchEvent::GOAL_CELEBRATION_END;
    } else if (!isReplay && engineState == GOAL && !engineStateInfo.get(key::celebrate, true)
               && shown > 1.5f) {
        currentEvent = MatchEvent::NO_CELEBRATION;
    } else if (isReplay) {
        currentEvent =
            picture.currentReplayPhase == 2 ? MatchEvent::REPLAY_PART_2 : MatchEvent::REPLAY_PART_1;
    } else {
        constexpr std::array cameras{MatchEvent::FREE_PLAY_TV, MatchEvent::FREE_PLAY_PANORAMIC,
                                     MatchEvent::FREE_PLAY_OVERVIEW, MatchEvent::FREE_PLAY_STAND};
        const auto mode = static_cast<std::size_t>(picture.currentCameraMode);
        currentEvent = cameras[mode < cameras.size() ? mode : 0];
    }
}

float cMatch::newGenerateStatesToTime(float time) {
    if (currentState != stateHistory.back().get()) loadState(*stateHistory.back());
    const bool isBreak = stateHistory.back()->prev.engineState == HALF_END_DEPART_END;
    float shown = checkHighlightTime(time);
    while (updater.nextEventTime() < shown + aheadTime && !(isBreak && !halfTimeRun)) {
        updater.updateOne(shown + aheadTime);
        shown = checkHighlightTime(shown);
    }
    if (isBreak && !halfTimeRun)
        shown = std::min(shown, std::nextafter(stateHistory.back()->nextStateTime, 0.0f));
    if (isHighlight(shown)) minorityReport.hasChanges = false;

    for (int i = 1; i < historyLength() && stateAt(i).time <= shown; ++i) {
        if (!stateAt(i).liveUpdated) doLiveUpdates(i);
    }
    removeOldSections(shown - TRACKS_KEPT);
    return shown;
}

void cMatch::generateState() {
    if (currentState != stateHistory.back().get()) loadState(*stateHistory.back());
    simTime = time;
    prepareNextState();
    simTime = time;
    runState();
    saveState();
    checkMinorityReport();
    runToNewRun(time, nextStateTime);
    if (engineState != MATCH_END_DEPART) trimHistory();
}

// The picture may go back for a replay. It lags behind where a state is longer than what is played ahead.
void cMatch::trimHistory() {
    if (host.switches.keepsAll) return;
    const float limit = std::min(nextStateTime - aheadTime, liveMatchTime) - meConst::gBackTime;
    while (historyLength() > 2 && stateAt(1).nextStateTime < limit)
        stateHistory.erase(stateHistory.begin() + 1);
}

void cMatch::runToNewRun(float time, float nextTime) {
    for (cPerson* person : persons) {
        if (cPlayer* player = person->asPlayer()) player->runToNewRun(time, nextTime);
    }
}

void cMatch::removeOldSections(float time) {
    constexpr float worthIt = 10; // seconds at once
    if (time < tracksStart + worthIt || host.switches.keepsAll) return;
    tracksStart = time;
    ball.chopStart(time);
    for (cPerson* person : persons) {
        person->newRun.chopStart(time);
        person->newRot.chopStart(time);
    }
}

bool cMatch::IsFastForwarding() const {
    const MatchPicture& picture = host.picture;
    if (picture.IsInReplay() || !picture.playersVisible || IsCutsceneState()) return false;
    return highlightState == HighlightState::NORMAL_PLAY ? picture.speedLevel != 0 : picture.TimeScale > 8;
}
