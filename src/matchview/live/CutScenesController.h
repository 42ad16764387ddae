// Plays the cut-scenes of a match with the people of the match itself: they walk on, line up, go off,
// rejoice.
#pragma once

#include "matchview/MatchScene.h"
#include "matchview/PitchView.h"
#include "matchview/live/CutScenes.h"
#include "matchview/live/SceneScript.h"

#include <optional>
#include <vector>

class LiveMatch;
class MatchWatcher;

class CutScenesController : public CutScenes {
  public:
    CutScenesController(LiveMatch& live, matchview::MatchScene& scene, matchview::PitchView& view);

    void Start(const Cue& cue) override;
    void Stop() override;
    bool IsPlaying() const override { return playing || waiting; } // also when it is about to
    bool SidesComeOut() const override { return playing && sequence.front().isEntrance; }
    bool PlayersVisible() const override { return playersVisible; }

    void Update(float seconds); // real seconds; nothing moves while the match is paused

  private:
    LiveMatch& live;
    matchview::MatchScene& scene;
    matchview::PitchView& view;

    std::optional<Cue> waiting;
    std::vector<matchview::SceneScript> sequence; // what is still to be shown, the present one first
    float time = 0;                               // in the present one
    bool playing = false;
    bool playersVisible = true;
    bool comeBack = true; // the players, when it is over
    bool wiped = false;

    void begin(const Cue& cue);
    void finish();
};
