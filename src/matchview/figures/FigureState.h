// What a person of the match does in one frame: the host of the match fills it from the engine's timelines,
// and the figures make a body of it. Everything here can be set for any moment, also backwards: a replay
// needs no more.
#pragma once

#include "matchview/figures/Turn.h"

#include <optional>

namespace matchview {

// When the match rushes on, bodies go on calmly: a picture that covers more seconds than that shows no steps.
constexpr float Rushes = 0.15f;
inline float calm(float seconds) {
    return seconds > Rushes ? 1 / 40.0f : seconds;
}

// An action of the engine's queue, shown over the run. Two of them at most: the one that fades, and the one
// that counts.
struct FigureAction {
    int clip = -1;            // the record's slot, 0 (a shot) to 47; -1: none
    float time = 0;           // 0 to 1 through the clip
    float weight = 0;         // 0 to 1, from the record's blend curve
    bool mirrored = false;    // with the left foot, to the left side
    float contactTime = 0;    // of the record: when he touches the ball, 0 to 1; 0 when it doesn't say
    std::optional<Vec3> ball; // the middle of the ball when it is touched, in the scene
};

// The engine's angle of a facing, radians, as the scene's
inline float facingFromEngine(float angle) {
    return 180 - angle / Radians;
}

struct FigureState {
    bool shown = true;
    Vec3 position; // on the grass, in the scene: x = engine x, y = height of the model's pivot, z = engine y
    float facing = 0; // degrees; 0 looks along +z, 90 along +x
    float speed = 0;  // forwards, m/s
    float strafe = 0; // to his left side (the scene's +x when he faces +z), m/s
    FigureAction previous, current;
    std::optional<Vec3> lookAt; // where his eyes and head turn to; none: straight ahead
    float lookWeight = 0.8f;
    bool guards = false;            // he keeps his front to the ball while he moves, as defenders do
    bool isAlert = false;           // he stands ready to run
    bool playsBall = false;         // he or nobody else: his front is where the match needs it
    std::optional<float> travels;   // m/s that his way takes him on, less when he soon comes back
    float touchIn = -1;             // seconds until he touches the ball; below 0: not soon
    bool holdsBall = false;         // in his hands: FigureCast::ballInHands tells where the ball then is
    Vec3 takenAt;                   // where it is when his hands take it
    std::optional<Vec3> ballBeside; // nobody holds it, and his body makes room for it

    Vec3 velocity() const { return turnY(facing) * Vec3{strafe, 0, speed}; } // in the scene, m/s
};

} // namespace matchview
