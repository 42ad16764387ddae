// What is heard of a live match: whistle and ball, the crowd that never rests, a roar that swells as the ball
// nears a goal, and what people make of shots and fouls. It goes by the state of play that the picture has
// reached; a sound for a later moment waits in a queue.
//
//     MatchAudio audio(commentary.soundData);
//     audio.UpdateSound(live.time, live.matchOutroStarted, live.Winner()); // every frame that isn't paused
#pragma once

#include "commentary/cSoundData.h"
#include "engine/cRand.h"

#include <array>
#include <deque>

class MatchAudio {
  public:
    enum MatchAudioClip {
        WHISTLE,
        BALL,
        CROWD,
        GOAL,
        MISS,
        FAR_MISS,
        ROAR,
        JEER,
        BOO,
        CLAPPING,
        AWAY_GOAL,
        RHYTHM,
        LEAVING
    };

    explicit MatchAudio(cSoundData& hint) : hint(hint) {}
    ~MatchAudio() { SoundStop(); }
    MatchAudio(const MatchAudio&) = delete; // there is one loudspeaker

    // Time of the picture, in seconds; who has won counts when it is over
    void UpdateSound(float time, bool isOver, Side winner = NO_SIDE);
    void PlaySound(MatchAudioClip clip, float volume, bool loop = false);
    void HearKick(float speed); // of the ball, m/s
    void SoundPause();
    void SoundUnPause(); // the crowd comes back with the next update
    void SoundStop();
    void HalfTime(); // people sit down and talk, while the match waits
    void CupIsLifted(bool isLifted) { isCupLifted = isLifted; } // after this match

    bool SoundEnabled() const { return soundEnabled; }
    void SoundEnabled(bool enabled);

  private:
    struct cMatchSound {
        float time = 0; // of the picture, when it is due
        MatchAudioClip id = WHISTLE;
        float volume = 1;
    };

    cSoundData& hint;
    cRand dice{1};                       // the match has its own
    std::deque<cMatchSound> matchSounds; // in the order in which they were ordered
    float soundTime = -1;                // of the state that was last heard
    float soundStart = 0;                // when it was, in time of the picture
    bool soundEnabled = true;
    bool soundPaused = false;
    bool crowdOn = false;
    bool roarOn = false;
    bool playedMatchOutroSound = false;
    bool isHalfTime = false;
    bool isCupLifted = false;
    bool isReplay = false;                    // what was heard last has been seen before
    bool isWhistledOff = false;               // until somebody kicks off again
    std::array<int, LEAVING + 1> lastTakes{}; // nobody hears the same one twice running

    void playOutro(Side winner);
    int nextTake(MatchAudioClip clip);
    void playDue(float time);
    void hearState(float time);
    void hearWhistle(float time, float volume);
    void react(float volume);
    void cheerGoal(float volume);
    void reactToLostBall();
    void reactToPenalty();
    void cheer(MatchAudioClip clip, float volume); // in place of what people shouted before
    void StopCrowd();
    float roarVolume(float time) const;
};
