#include "screens/matchday/live/MatchVoices.h"

#include "matchview/FixtureKitHelper.h"
#include "matchview/live/LiveMatch.h"
#include "platform/Preferences.h"
#include "ui/Element.h"

#include <utility>

using enum engineStates::Code;

namespace {

// What can be told from far away, when minutes pass in seconds
bool isHeardFromAfar(const PlayState& now) {
    constexpr int afterGoal = 4;
    const EngineState state = now.engineState;
    const bool isNewHalf = state == KICK_OFF_PREPARE && now.engineStateInfo.get(key::phase) != afterGoal;
    return isNewHalf || state == GOAL || (state >= FIRST_HALF_END && state <= ET_SECOND_HALF_END)
           || state == SHOOTOUT_CELEBRATE;
}

// The ball's speed after a boot or a head, and what a post takes from it. Out of somebody's hands it makes no
// sound, nor when it is fetched: the picture stays with the people meanwhile.
float struckAt(const cMatch& match, const cState& state) {
    constexpr float moment = 0.01f, felt = 2;
    const EngineState play = state.now.engineState;
    const v3d before = match.ball.getVelocity(state.time - moment - match.simTime);
    const v3d after = match.ball.getVelocity(state.time + moment - match.simTime);
    const float push = v3d::dist(before, after);
    const bool isFetched = play > OUT_OF_PLAY && play < SHOOTOUT_PENALTY;
    if (isFetched || match.ball.getPlayerAbs(state.time - moment) || push < felt) return 0;
    return play == HITTING_POST ? push : after.length();
}

} // namespace

MatchVoices::MatchVoices(ui::Element& line, const LiveMatch& live, const FixtureKitHelper& kits)
    : line(line), live(live), commentary(*live.match, {kits.First(HOME), kits.First(AWAY)}) {
    audio.SoundEnabled(Preferences::GetInt("SFX") == 0);
    line.shown(false);
}

void MatchVoices::StateReached(const cState& state) {
    if (!isWatched() && !isHeardFromAfar(state.now)) return;
    commentary.setSoundData(state);
    if (!live.IsResting()) // another state may follow within the frame: off the post, and in
        audio.UpdateSound(live.time, live.matchOutroStarted, live.Winner());
}

void MatchVoices::Update(float seconds) {
    speak(seconds);
    applaud();
    if (!live.IsResting()) {
        audio.UpdateSound(live.time, live.matchOutroStarted, live.Winner());
        hearKicks();
    } else if (live.tacticsOpen && live.IsIn({HALF_END_DEPART_END})) {
        audio.HalfTime();
        bar = {}; // nobody reads afterwards that it is half-time
    } else {
        audio.SoundPause();
    }
}

// Each state of play begins with a touch of the ball. A loudspeaker takes a moment: it is told before, or
// right after where the picture has just come upon it.
void MatchVoices::hearKicks() {
    constexpr float moment = 0.12f; // seconds
    const cMatch& match = *live.match;
    const float until = live.time + moment;
    const float since = std::clamp(std::exchange(kicksHeardUntil, until), live.time - moment, until);
    if (!isWatched()) return;
    for (int i = match.historyLength() - 1; i > 0 && match.stateAt(i).time > since; --i)
        if (match.stateAt(i).time <= until) audio.HearKick(struckAt(match, match.stateAt(i)));
}

// For the sides as they come out, and for their own when it has won
void MatchVoices::applaud() {
    const bool isScene = live.ShowsScene();
    const bool isEntrance = isScene && live.cutScenes->SidesComeOut();
    const bool begins = !std::exchange(wasScene, isScene) && isScene;
    const bool comeOut = !std::exchange(wasEntrance, isEntrance) && isEntrance;
    const bool isEnd = begins && live.matchStarted && live.match->engineState >= SECOND_HALF_END;
    if (isEnd) audio.CupIsLifted(live.GetTrophyCutSceneTeam() != NO_SIDE);
    if (comeOut || (isEnd && live.Winner() == HOME)) audio.PlaySound(MatchAudio::CLAPPING, 1);
}

bool MatchVoices::isWatched() const {
    return !live.IsRushing() && !live.IsFastForwarding();
}

// Nobody reads while the match runs fast. A lost ball is fetched so quickly that it makes no pause.
bool MatchVoices::isReadable() const {
    constexpr float readable = 2; // match seconds in a real one
    return isWatched()
           && (live.timeScale <= readable || live.settings.speedLevel == 0
               || live.match->highlightState != cMatch::HighlightState::NORMAL_PLAY);
}

// The commentator begins with what the picture comes upon. News that come as it rushes away are still heard.
std::optional<cCommentaryRes> MatchVoices::listen() {
    constexpr float justGone = 3; // match seconds
    const cMatch& match = *live.match;
    const bool isOver = match.engineState == MATCH_END || match.engineState == MATCH_END_DEPART;
    auto said = live.IsRushing() || isOver ? std::nullopt : commentary.updateCommentary();
    if (said) latest = *said;
    const bool isSeen = isReadable() && !isOver;
    const bool comesBack = isSeen && !wasSeen;
    wasSeen = isSeen;
    if (isSeen) {
        seenUntil = live.time;
        return comesBack ? latest : said;
    }
    const bool isNews = said && said->weight == Weight::News && match.time - seenUntil < justGone;
    return isNews ? said : cCommentaryRes{};
}

void MatchVoices::speak(float seconds) {
    const std::optional<cCommentaryRes> said = listen();
    const bool hasChanged = bar.Update(said, live.IsResting() ? 0 : seconds);
    const cCommentaryRes& shown = bar.Shown();
    line.shown(!shown.text.empty() && !live.tacticsOpen);
    if (hasChanged && !shown.text.empty())
        line.text(shown.text).colour(shown.colours[0]).set("flashing", shown.flashing);
}
