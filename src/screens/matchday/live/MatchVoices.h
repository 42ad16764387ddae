// What is said and heard during a live match: the commentator's line below the picture, and the stadium.
#pragma once

#include "commentary/CommentaryBar.h"
#include "matchview/live/MatchAudio.h"

class FixtureKitHelper;
class LiveMatch;
namespace ui {
class Element;
}

class MatchVoices {
  public:
    MatchVoices(ui::Element& line, const LiveMatch& live, const FixtureKitHelper& kits);

    void StateReached(const cState& state);
    void Update(float seconds); // after each frame of the match
    bool HasSound() const { return audio.SoundEnabled(); }
    void ToggleSound() { audio.SoundEnabled(!audio.SoundEnabled()); }

  private:
    ui::Element& line;
    const LiveMatch& live;
    cCommentary commentary;
    CommentaryBar bar;
    MatchAudio audio{commentary.soundData};

    cCommentaryRes latest; // about what is going on, whether anybody could read it or not
    bool wasSeen = false;
    float seenUntil = 0;                        // time of the picture
    float kicksHeardUntil = 0;                  // the same
    bool wasScene = false, wasEntrance = false; // in the last frame

    void hearKicks();
    void applaud();
    bool isWatched() const;
    bool isReadable() const;
    std::optional<cCommentaryRes> listen(); // none: the last line stays
    void speak(float seconds);
};
