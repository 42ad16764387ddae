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
    void watch(matchview::PitchView& view, float seconds); // after each step of so many
    void forget();                                         // where everybody was, after a jump in time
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
    matchview::Vec3 ball, ballSpeed;
    float sincePlayed = 9; // seconds
    // How far the ball is from the hands that take it: metres, by what he does
    std::map<std::string, std::vector<float>> takes;
    static constexpr int Unknown = -2;
    int holder = Unknown;                              // row; -1: nobody
    std::map<std::string, std::vector<float>> touches; // metres between ball and body, by what he does
    std::vector<float> saves;                          // the same, when they are over

    void watchFeet(const Moment& was, const Moment& is, float seconds);
    void watchLimbs(const Moment& was, const Moment& is, float seconds, const matchview::Motion* motion);
    void watchBall(matchview::PitchView& view, float seconds);
    void watchHands(matchview::PitchView& view, int row);
    void watchHolder(matchview::PitchView& view, float seconds);
};

} // namespace gallery
