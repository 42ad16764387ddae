#include "matchview/live/MatchAudio.h"

#include "engine/timeline/InfoKeys.h"
#include "engine/timeline/cSoccerEngine.h"
#include "matchview/live/MatchSounds.h"
#include "platform/Sound.h"

#include <algorithm>
#include <cmath>
#include <string>

using enum engineStates::Code;

namespace {

constexpr float VOLUME_BALL = 1, VOLUME_WHISTLE = 0.5f, VOLUME_ROAR = 0.7f, VOLUME_JEER = 0.7f;
constexpr float VOLUME_CALM = 0.18f;             // of the roar when there is nothing to see
constexpr float SOFTEST = 0.05f;                 // touches below it only cut the last kick short
constexpr float AWAY_FANS = 0.7f, REPLAY = 0.7f; // how much of a reaction is left

std::string resourceOf(MatchAudio::MatchAudioClip clip, int take = 0) {
    return "Sounds/match/" + MatchSounds::all[clip].File(take);
}

void stopAll(MatchAudio::MatchAudioClip clip) {
    for (int take = 0; take < MatchSounds::all[clip].takes; ++take) Sound::Stop(resourceOf(clip, take));
}

// Who scores an own goal belongs to the others.
Side scoringSide(const cSoundData& goal) {
    const Info& info = goal.engineStateInfo;
    if (!info.has(key::players)) return goal.teamInPlay;
    const Side scorer = info.get(key::players)[0].team;
    return info.get(key::goalType) == goalTypes::OWN_GOAL ? otherTeam(scorer) : scorer;
}

bool isPeriodEnd(EngineState state) {
    return (state >= FIRST_HALF_END && state <= ET_SECOND_HALF_END) || state == SHOOTOUT_CELEBRATE;
}

} // namespace

void MatchAudio::UpdateSound(float time, bool isOver, Side winner) {
    if (soundEnabled) SoundUnPause();
    if (isOver) return playOutro(winner);
    if (soundEnabled) {
        isHalfTime = false;
        if (!std::exchange(crowdOn, true)) PlaySound(CROWD, 1, true);
        if (!std::exchange(roarOn, true)) PlaySound(ROAR, VOLUME_CALM, true);
    }
    playDue(time);
    if (hint.startTime != soundTime || hint.forcedByReplay) hearState(time);
    if (soundEnabled && hint.startTime >= 0) Sound::SetVolume(resourceOf(ROAR), roarVolume(time));
}

// The visitors' supporters are few, and far away. Who claps already goes on. While a cup is lifted, nobody
// leaves, and the stadium roars.
void MatchAudio::playOutro(Side winner) {
    if (!std::exchange(playedMatchOutroSound, true)) {
        if (!isWhistledOff) PlaySound(WHISTLE, VOLUME_WHISTLE);
        for (const MatchAudioClip clip : {CROWD, ROAR, MISS, FAR_MISS}) stopAll(clip);
        PlaySound(winner == HOME ? GOAL : winner == AWAY ? AWAY_GOAL : CLAPPING, 1);
        if (!isCupLifted) PlaySound(LEAVING, 1);
        roarOn = false;
    }
    if (isCupLifted && soundEnabled && !std::exchange(roarOn, true)) PlaySound(ROAR, VOLUME_ROAR, true);
}

// The first in the queue holds back the others, even when it is due later.
void MatchAudio::playDue(float time) {
    while (!matchSounds.empty() && matchSounds.front().time <= time) {
        PlaySound(matchSounds.front().id, matchSounds.front().volume);
        matchSounds.pop_front();
    }
}

void MatchAudio::hearState(float time) {
    soundStart = time;
    soundTime = hint.startTime;
    isReplay = std::exchange(hint.forcedByReplay, false);
    const Side side = hint.engineState == engineStates::GOAL ? scoringSide(hint) : hint.teamInPlay;
    const float volume = (side == AWAY ? AWAY_FANS : 1) * (isReplay ? REPLAY : 1);
    hearWhistle(time, volume);
    react(volume);
}

void MatchAudio::HearKick(float speed) {
    const float volume = speed * speed / 1000 * VOLUME_BALL;
    if (volume > SOFTEST) PlaySound(BALL, std::min(1.0f, volume));
}

void MatchAudio::hearWhistle(float time, float volume) {
    constexpr float reaction = 0.3f, untilKickOff = 2.5f;
    const EngineState state = hint.engineState;
    const bool isFoul = hint.action == actions::FOUL;
    if (isFoul || (state == FREE_KICK_PLAYER_SELECT && hint.prevEngineState <= OUT_OF_PLAY))
        matchSounds.push_back({time + reaction, WHISTLE, VOLUME_WHISTLE});
    if (isFoul) PlaySound(dice.Float() >= 0.5f ? JEER : BOO, volume * VOLUME_JEER);
    if (state == NO_STATE || state == KICK_OFF_PREPARE)
        matchSounds.push_back({hint.startTime + untilKickOff, WHISTLE, VOLUME_WHISTLE});
    isWhistledOff = isPeriodEnd(state) || (isWhistledOff && state != KICK_OFF_PREPARE);
    if (isPeriodEnd(state)) PlaySound(WHISTLE, VOLUME_WHISTLE);
    const bool isTheirCorner = state == CORNER_PREPARE && hint.teamInPlay == HOME;
    if (isTheirCorner && dice.Float() >= 0.5f) cheer(RHYTHM, 1);
}

void MatchAudio::react(float volume) {
    const EngineState state = hint.engineState;
    if (state == NO_STATE || state == KICK_OFF_PREPARE || isPeriodEnd(state)) return;
    if (isReplay && state != engineStates::GOAL) return; // everybody knows how it ends
    if (state == KEEPER_MAKING_SAVE || hint.action == actions::PUNCH_BALL
        || hint.engineStateInfo.get(key::shotBlocked))
        return cheer(FAR_MISS, volume);
    if (state == engineStates::GOAL) cheerGoal(volume);
    if (state == HITTING_POST) cheer(MISS, volume);
    if (state == OUT_OF_PLAY) reactToLostBall();
    if (state == SHOOTOUT_IN_PLAY) reactToPenalty();
}

// Whoever sees a goal of his side again claps; nobody wants to see the other one.
void MatchAudio::cheerGoal(float volume) {
    const bool isTheirs = scoringSide(hint) != AWAY;
    if (!isReplay) return cheer(isTheirs ? GOAL : AWAY_GOAL, volume);
    StopCrowd();
    if (isTheirs) PlaySound(CLAPPING, volume);
}

// A ball off the post or the keeper may still have something to tell.
void MatchAudio::reactToPenalty() {
    const bool isVisitor = hint.teamInPlay == AWAY;
    if (hint.engineStateInfo.get(key::state) == engineStates::GOAL)
        cheer(isVisitor ? AWAY_GOAL : GOAL, 1);
    else if (hint.prevEngineState == SHOOTOUT_PENALTY)
        cheer(isVisitor ? GOAL : MISS, 1);
}

// Metres from the line between the two goals: who shoots wide is forgiven more loudly than a bad cross.
void MatchAudio::reactToLostBall() {
    constexpr float nearGoal = 12, farFromGoal = 20;
    const float beside = std::abs(hint.ballStartPos.y);
    if (beside < farFromGoal) cheer(beside < nearGoal ? MISS : FAR_MISS, 1);
}

void MatchAudio::cheer(MatchAudioClip clip, float volume) {
    StopCrowd();
    PlaySound(clip, volume);
}

void MatchAudio::StopCrowd() {
    for (const MatchAudioClip clip : {CLAPPING, GOAL, AWAY_GOAL, MISS, FAR_MISS, RHYTHM}) stopAll(clip);
}

// Loudest with the ball in a goal, nothing 70 m away from both. When the play goes on and nobody sees it,
// people calm down; so they do in the breaks, and when the visitors have scored.
float MatchAudio::roarVolume(float time) const {
    constexpr float reach = 70, forgotten = 3; // metres; seconds
    const bool isAwayGoal = hint.engineState == engineStates::GOAL && scoringSide(hint) == AWAY;
    if (isAwayGoal || isPeriodEnd(hint.engineState) || time > hint.endTime + forgotten) return VOLUME_CALM;
    const float length = hint.endTime - hint.startTime;
    const float share = length > 0 ? std::clamp((time - soundStart) / length, 0.0f, 1.0f) : 0;
    v3d ball = v3d::Lerp(hint.ballStartPos, hint.ballEndPos, share);
    ball.x = cSoccerEngine::pitchHalfLength - std::abs(ball.x);
    return std::clamp((isReplay ? REPLAY : 1) * VOLUME_ROAR * (1 - ball.length() / reach), 0.0f, 1.0f);
}

void MatchAudio::PlaySound(MatchAudioClip clip, float volume, bool loop) {
    if (!soundEnabled) return;
    loop ? Sound::Loop(resourceOf(clip), volume) : Sound::PlayOnce(resourceOf(clip, nextTake(clip)), volume);
}

int MatchAudio::nextTake(MatchAudioClip clip) {
    const int takes = MatchSounds::all[clip].takes;
    const int others = takes > 1 ? dice.Next() % (takes - 1) + 1 : 0;
    return lastTakes[clip] = (lastTakes[clip] + others) % takes;
}

void MatchAudio::SoundPause() {
    if (std::exchange(soundPaused, true)) return;
    SoundStop();
}

void MatchAudio::SoundUnPause() {
    soundPaused = false;
}

void MatchAudio::SoundStop() {
    for (std::size_t clip = 0; clip < MatchSounds::all.size(); ++clip)
        stopAll(static_cast<MatchAudioClip>(clip));
    crowdOn = roarOn = isHalfTime = false;
}

void MatchAudio::HalfTime() {
    constexpr float murmur = 1.3f;
    if (!soundEnabled || std::exchange(isHalfTime, true)) return;
    stopAll(ROAR);
    PlaySound(CROWD, murmur, true);
    crowdOn = roarOn = soundPaused = false;
}

void MatchAudio::SoundEnabled(bool enabled) {
    soundEnabled = enabled;
    enabled ? SoundUnPause() : SoundPause();
}
