// Everything that people of the match do besides running, as a handful of poses in time. They are written
// down in resources/match/motions.txt, which explains its own form.
#pragma once

#include "matchview/figures/Pose.h"

#include <string>
#include <string_view>
#include <vector>

namespace matchview {

// What of the body meets the ball, at time 0 of a motion. Feet: the right one.
enum class TouchPart { None, Inside, Laces, Sole, Outside, Heel, Knee, Hip, Breast, Brow, Hands, RightHand };

struct Motion {
    // Angles in degrees, distances in metres, in the order of the file's groups
    enum Channel {
        Lift,
        Lying, // 1: his trunk rests on the grass, and the legs give way
        GoX,
        GoZ,
        HipsYaw,
        HipsPitch,
        HipsRoll,
        HipsSpin, // about his own length: a man who lies rolls over
        BackPitch,
        BackYaw,
        BackRoll,
        HeadPitch,
        HeadYaw,
        HeadRoll,
        ArmL,
        ArmR = ArmL + 6,
        LegL = ArmR + 6,
        LegR = LegL + 5,
        ReachL = LegR + 5,
        ReachR = ReachL + 4, // where a palm goes, from the breastbone's foot, and how surely
        Mouth = ReachR + 4,
        Smile,
        Shut,
        Frown,
        Channels,
    };
    struct Key {
        float time = 0; // seconds, 0 is the touch of the ball
        std::array<float, Channels> channels{};
    };

    std::string name;
    std::vector<Key> keys;
    TouchPart touch = TouchPart::None;
    int stands = -1;       // the foot that carries him: Left, Right, or -1 for both or none
    bool loops = false;    // the last pose is the first
    bool strides = false;  // his legs run on, and one of them touches the ball on its way
    bool absorbed = false; // his eyes do not follow the ball

    float start() const { return keys.front().time; }
    float end() const { return keys.back().time; }
    float length() const { return end() - start(); }
    Pose at(float time) const; // on the grass, or above it by Lift
};

Pose poseOf(const std::array<float, Motion::Channels>& channels); // its root at height 0

class MotionBook {
  public:
    explicit MotionBook(std::string_view text); // throws std::runtime_error with the line
    static const MotionBook& get();             // the game's own

    const Motion& operator[](std::string_view name) const; // throws when there is none
    const std::vector<Motion>& all() const { return motions; }

  private:
    std::vector<Motion> motions;
};

} // namespace matchview
