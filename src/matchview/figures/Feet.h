// Feet that stay where they stand. Remembers where each foot landed in the scene and holds it there until it
// lifts.
#pragma once

#include "matchview/figures/Gait.h"

namespace matchview {

// Where a person is in the scene
struct Standing {
    Vec3 position;
    float facing = 0; // degrees
    float scale = 1;  // of the modelled height
    float pace = 0;   // m/s

    Vec3 toScene(Vec3 p) const { return position + turnY(facing) * p * scale; }
    Vec3 toPerson(Vec3 p) const { return turnY(-facing) * (p - position) * (1 / scale); }
};

class Feet {
  public:
    void forget() { known = false, sunk = 0; } // after a jump in time or place
    void hold(Pose& pose, const Footfall& footfall, const Standing& standing, float seconds);

  private:
    struct Foot {
        bool stands = false, forced = false; // forced: he had to step before its time
        Vec3 at, behind;                // in the scene: of the ball of the foot; what is left to catch up
        float yaw = 0, yawBehind = 0;   // degrees
        float age = 9, duration = 0.2f; // since it lifted, seconds
    };
    struct Goal {
        Vec3 ball; // in the scene
        float yaw = 0;
        bool placed = false;
    };

    std::array<Foot, 2> feet;
    bool known = false;
    float sunk = 0; // how far his hips have come down so that both feet reach the grass, metres

    Goal follow(int side, const Pose& pose, const Footfall& footfall, const Standing& standing,
                float seconds);
    bool strains(int side, Vec3 wanted, float turned, Vec3 hip, const Standing& standing) const;
};

} // namespace matchview
