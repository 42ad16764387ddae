#include "matchview/live/MatchAudio.h"

#include "engine/timeline/InfoKeys.h"
#include "engine/timeline/cSoccerEngine.h"
#include "platform/Sound.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <string>

using enum engineStates::Code;

namespace {

constexpr float VOLUME_BALL = 1, VOLUME_WHISTLE = 0.5f, VOLUME_ROAR = 0.7f, VOLUME_JEER = 0.7f;
constexpr float SOFTEST = 0.05f;                 // touches below it only cut the last kick short
constexpr float AWAY_FANS = 0.7f, REPLAY = 0.7f; // how much of a reaction is left

constexpr std::array<const char*, 10> clips{"whistle", "ball", "crowd", "goal", "miss",
                                            "farmiss", "roar", "jeer",  "boo",  "clapping"};
std::string resourceOf(MatchAudio::MatchAudioClip clip) {
    return std::string("Sounds/match/") + clips[clip] + ".wav";
}

bool isPeriodEnd(EngineState state) {
    return (state >= FIRST_HALF_END && state <= ET_SECOND_HALF_END) || state == SHOOTOUT_CELEBRATE;
}

} // namespace

void MatchAudio::UpdateSound(float time, bool isOver) {
    if (playedMatchOutroSound) return;
    if (isOver) return playOutro();
    if (soundEnabled) {
        SoundUnPause();
        if (!std::exchange(crowdOn, true)) PlaySound(CROWD, 1, true);
        if (!std::exchange(roarOn, true)) PlaySound(ROAR, 0.18f, true);
    }
    playDue(time);
    if (hint.startTime != soundTime || hint.forcedByReplay) hearState(time);
    if (soundEnabled && hint.startTime >= 0) Sound::SetVolume(resourceOf(ROAR), roarVolume(time));
}

void MatchAudio::playOutro() {
    playedMatchOutroSound = true;
    PlaySound(WHISTLE, VOLUME_WHISTLE);
    Sound::Stop(resourceOf(CROWD));
    cheer(GOAL, 1);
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
    const float volume =
        (hint.teamInPlay == AWAY ? AWAY_FANS : 1) * (std::exchange(hint.forcedByReplay, false) ? REPLAY : 1);
    if (const float struck = hint.ballVel.lengthSquared() / 1000 * VOLUME_BALL; struck > SOFTEST)
        PlaySound(BALL, std::min(1.0f, struck));
    hearWhistle(time, volume);
    react(volume);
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
    if (isPeriodEnd(state)) PlaySound(WHISTLE, VOLUME_WHISTLE);
}

void MatchAudio::react(float volume) {
    const EngineState state = hint.engineState;
    if (state == NO_STATE || state == KICK_OFF_PREPARE || isPeriodEnd(state)) return;
    if (state == KEEPER_MAKING_SAVE || hint.action == actions::PUNCH_BALL
        || hint.engineStateInfo.get(key::shotBlocked))
        return cheer(FAR_MISS, volume);
    if (state == engineStates::GOAL) cheer(GOAL, volume);
    if (state == HITTING_POST) cheer(MISS, volume);
    if (state == OUT_OF_PLAY) reactToLostBall();
    if (state == SHOOTOUT_IN_PLAY) reactToPenalty();
}

// A ball off the post or the keeper may still have something to tell.
void MatchAudio::reactToPenalty() {
    if (hint.engineStateInfo.get(key::state) == engineStates::GOAL)
        cheer(GOAL, 1);
    else if (hint.prevEngineState == SHOOTOUT_PENALTY)
        cheer(MISS, 1);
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
    for (const MatchAudioClip clip : {CLAPPING, GOAL, MISS, FAR_MISS}) Sound::Stop(resourceOf(clip));
}

// Loudest with the ball in a goal, nothing 70 m away from both
float MatchAudio::roarVolume(float time) const {
    constexpr float reach = 70;
    const float length = hint.endTime - hint.startTime;
    const float share = length > 0 ? std::clamp((time - soundStart) / length, 0.0f, 1.0f) : 0;
    v3d ball = v3d::Lerp(hint.ballStartPos, hint.ballEndPos, share);
    ball.x = cSoccerEngine::pitchHalfLength - std::abs(ball.x);
    return std::clamp(VOLUME_ROAR * (1 - ball.length() / reach), 0.0f, 1.0f);
}

void MatchAudio::PlaySound(MatchAudioClip clip, float volume, bool loop) {
    if (!soundEnabled) return;
    loop ? Sound::Loop(resourceOf(clip), volume) : Sound::PlayOnce(resourceOf(clip), volume);
}

void MatchAudio::SoundPause() {
    if (std::exchange(soundPaused, true)) return;
    SoundStop();
}

void MatchAudio::SoundUnPause() {
    soundPaused = false;
}

void MatchAudio::SoundStop() {
    for (std::size_t clip = 0; clip < clips.size(); ++clip)
        Sound::Stop(resourceOf(static_cast<MatchAudioClip>(clip)));
    crowdOn = roarOn = false;
}

void MatchAudio::SoundEnabled(bool enabled) {
    soundEnabled = enabled;
    enabled ? SoundUnPause() : SoundPause();
}
