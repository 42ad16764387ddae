// What is shown between the play: the sides walk on, leave, lift a cup. The match tells the moment; whoever
// shows it decides how it looks. Without a picture there are none.
#pragma once

#include "engine/timeline/Side.h"

class CutScenes {
  public:
    enum Scene { Intro, HalfTime, PostMatchWin, PostMatchDraw, TrophyCelebration, PenaltyShootout };
    struct Cue {
        Scene scene = Intro;
        Side winner = NO_SIDE;
        int player = 0;  // squad number of the man in the middle, 0 for nobody
        float delay = 0; // seconds until it begins
    };

    virtual ~CutScenes() = default;
    virtual void Start(const Cue&) {}
    virtual void Stop() {}
    virtual bool IsPlaying() const { return false; }
    virtual bool SidesComeOut() const { return false; }  // of the tunnel, before the match
    virtual bool PlayersVisible() const { return true; } // those who play
};
