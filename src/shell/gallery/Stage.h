// Puts people on show, without a match: line-ups, faces, every motion as a row of moments, and a kick-about.
#pragma once

#include "matchview/figures/FigureCast.h"

#include <string>

namespace gallery {

struct Shot {
    matchview::Vec3 from, to;
    float fieldOfView = 24; // vertical, degrees
};

class Stage {
  public:
    matchview::FigureCast cast;
    std::vector<matchview::Vec3> balls;
    Shot shot;

    // "lineup", "faces", "backs", "officials", "gait SPEED [STRAFE]", "motion NAME", "clip SLOT", "match"
    explicit Stage(const std::string& scene);
    void step(float seconds); // only a match goes on

  private:
    struct Runner {
        matchview::Vec3 position, goal;
        float facing = 0, speed = 0, wish = 3;
        float kick = -1; // seconds into a pass; below 0: none
        bool left = false;
        matchview::Vec3 touch;
    };
    std::vector<Runner> runners;
    matchview::Vec3 ball{0, 0.11f, 0}, flight;
    int owner = -1, receiver = -1;
    float held = 0, seconds = 0;

    void show(int row, const matchview::FigureState& state, float seconds);
    void lineup(bool backs);
    void faces(int row);
    void officials();
    void gait(float speed, float strafe);
    void motion(const std::string& name);
    void clip(int slot);
    void match();
    int enter(int person, int side, matchview::Vec3 place, float facing);
    void run(int index, float step);
    void play(float step);
    void showMatch(float step);
};

// A made-up player: side 0 home, 1 away, 2 and 3 their keepers, 4 referee, 5 linesman, 6 physio
matchview::FigureLook somebody(int person, int side);

} // namespace gallery
