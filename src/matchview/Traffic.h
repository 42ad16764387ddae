// Cars on the four lanes of the club's map. Each lane sends three, one after the other, and three more when
// its first has arrived.
#pragma once

#include "matchview/Vector.h"

#include <array>
#include <random>
#include <vector>

namespace matchview {

class Traffic {
  public:
    static constexpr int Kinds = 12; // three for each lane

    struct Car {
        int kind = 0;
        int lane = 0;
        int leg = 0; // the corner it drives to
        Vec3 position;
        float yaw = 0; // degrees; 0 drives towards +z
    };

    void update(float seconds);
    const std::vector<Car>& cars() const { return driving; }

  private:
    struct Lane {
        bool isOpen = true;
        int sent = 0;
        int next = 0; // of its three kinds
        float timer = 0;
    };
    void send(int lane);
    void step();

    std::array<Lane, 4> lanes;
    std::vector<Car> driving;
    float rest = 0; // seconds not yet driven
};

} // namespace matchview
