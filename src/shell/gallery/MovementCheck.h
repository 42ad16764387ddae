// How well people move in a match: whose feet slip while they stand, whose limbs snap, which keepers miss the
// ball that they dive for.
#pragma once

#include "matchview/PitchView.h"

#include <map>
#include <optional>
#include <string>
#include <vector>

namespace gallery {

class MovementCheck {
  public:
    void watch(matchview::PitchView& view, float time, float seconds); // after each step of so many
    void forget(); // where everybody was, after a jump in time
    void print() const;

  private:
    struct Moment {
        matchview::Vec3 place, feet[2];
        float facing = 0;
        matchview::Pose body;
    };
    struct Slips {
        float stood = 0, slipped = 0; // seconds of all feet
    };
    std::vector<std::optional<Moment>> before; // by row of the cast
    std::array<Slips, 5> slips;                // by pace
    std::map<std::string, int> snaps;          // by what he does
    std::map<int, float> dives;                // by row: how near the ball has come to his hands, metres
    std::array<matchview::Vec3, 4> balls;      // in the last pictures
    matchview::Vec3 ballSpeed;
    float sincePlayed = 9, pushed = 0; // seconds, m/s
    // How far the ball is from the hands that take it: metres, by what he does
    std::map<std::string, std::vector<float>> takes;
    static constexpr int Unknown = -2;
    int holder = Unknown;     // row; -1: nobody
    std::vector<float> saves; // the same, when they are over
    // Moments to look at with the scene "man ROW TIME"
    struct Fault {
        int row;
        float time, size, height; // seconds of the match, metres, and of the ball
        std::string how;
    };
    std::vector<Fault> touches, bruises; // how far he is where the ball turns; how deep it is inside of him
    float time = 0;

    void watchFeet(const Moment& was, const Moment& is, float seconds);
    void watchLimbs(const Moment& was, const Moment& is, float seconds, const matchview::Motion* motion);
    void watchBall(matchview::PitchView& view, float seconds);
    void watchHands(matchview::PitchView& view, int row);
    void watchHolder(matchview::PitchView& view, float seconds);
    Fault nearestTo(matchview::Vec3 ball, const matchview::FigureCast& people) const;
    void watchTrunks(matchview::PitchView& view);
};

} // namespace gallery
