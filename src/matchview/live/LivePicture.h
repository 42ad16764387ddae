// The picture of a live match: its place, its people, its cameras and the scenes between the play.
#pragma once

#include "matchview/MatchMoment.h"
#include "matchview/live/CutScenesController.h"
#include "matchview/live/MatchPeople.h"

#include <bitset>

struct Fixture;

class LivePicture {
  public:
    LivePicture(LiveMatch& live, const Fixture& fixture); // of a match that has begun
    ~LivePicture();

    void Update(); // after each frame of the match
    void TimeJumped() { people.TimeJumped(), scene.direction.TimeJumped(), isFilmed = false; }
    void ReplayStarts() { scene.direction.RandomiseReplayCameraAngles(); }

    FixtureKitHelper kits;

  private:
    LiveMatch& live;
    matchview::PitchView view;
    matchview::MatchScene scene;
    MatchPeople people;
    CutScenesController cutScenes;
    matchview::MatchMoment moment; // the last one that was filmed
    bool lingers = false;          // on it, while the match fetches a ball
    bool hasCut = false;           // to the restart
    bool isFilmed = false;         // since the last jump in time

    std::optional<std::bitset<MatchPeople::NumRows>> away; // from a shot of those who celebrate

    void clearLens();
    void clearSight();
};
