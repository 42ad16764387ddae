// Puts people on show: line-ups, faces, every motion as a row of moments, and a match or one of its players.
#pragma once

#include "shell/gallery/WatchedMatch.h"

#include <memory>
#include <string>

namespace gallery {

struct Shot {
    matchview::Vec3 from, to;
    float fieldOfView = 24; // vertical, degrees
};

class Stage {
  public:
    matchview::FigureCast& cast() { return match ? match->view.people : people; }
    std::vector<matchview::Vec3> balls;
    Shot shot;

    //   lineup  faces  backs  officials
    //   gait SPEED [STRAFE]
    //   motion NAME [FACING]    of resources/match/motions.txt
    //   clip SLOT               as the match engine numbers them
    //   match [TIME]            after so many seconds of engine time; kick-off is at about 50
    //   near [TIME] [ROW]       the same from beside the ball, or beside this man
    //   man ROW TIME [STEP]     one of the match at nine moments; home 0 to 17, away 18 to 35, referee 36
    //   deed NUMBER [COUNT]     the same of whoever does this for the COUNTth time: PlayerAnimation.h
    explicit Stage(const std::string& scene);
    void step(float seconds); // only a match goes on

  private:
    matchview::FigureCast people;
    std::unique_ptr<WatchedMatch> match;
    bool isNear = false;
    int watched = -1;

    void show(int row, const matchview::FigureState& state, float seconds);
    void lineup(bool backs);
    void faces(int row);
    void officials();
    void gait(float speed, float strafe);
    void motion(const std::string& name, float facing);
    void clip(int slot);
    void follow(WatchedMatch& match, int row, float step);
    void film();
    int enter(int person, int side, matchview::Vec3 place, float facing);
};

// A made-up player: side 0 home, 1 away, 2 and 3 their keepers, 4 referee, 5 linesman, 6 physio
matchview::FigureLook somebody(int person, int side);

} // namespace gallery
