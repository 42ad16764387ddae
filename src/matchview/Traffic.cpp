#include "matchview/Traffic.h"

#include "matchview/MapPlan.h"

namespace matchview {

namespace {
constexpr float Step = 1 / 60.0f;
constexpr float Speeds[] = {0.275f, 0.200f, 0.250f, 0.225f}; // metres a step, by lane
constexpr float FirstPause = 1, NextPause = 10;              // seconds before a car
} // namespace

void Traffic::update(float seconds) {
    for (rest += std::min(seconds, 0.25f); rest >= Step; rest -= Step) step();
}

void Traffic::send(int which) {
    Lane& lane = lanes[static_cast<std::size_t>(which)];
    const auto& way = MapLanes[static_cast<std::size_t>(which)];
    driving.push_back({which * 3 + lane.next, which, 1, way[0], 0});
    ++lane.sent;
    lane.timer = 0;
    lane.next = (lane.next + 1) % 3;
    if (lane.next == 0) lane.isOpen = false; // until the first arrives
}

void Traffic::step() {
    for (int which = 0; which < 4; ++which) {
        Lane& lane = lanes[static_cast<std::size_t>(which)];
        lane.timer += Step;
        if (lane.isOpen && lane.sent <= 3 && lane.timer >= (lane.next == 0 ? FirstPause : NextPause))
            send(which);
    }
    std::erase_if(driving, [this](Car& car) {
        const auto& way = MapLanes[static_cast<std::size_t>(car.lane)];
        const Vec3 gap = way[static_cast<std::size_t>(car.leg)] - car.position;
        const float speed = Speeds[car.lane];
        if (length(gap) > speed) {
            car.position += direction(gap) * speed;
            car.yaw = std::atan2(gap.x, gap.z) / Radians;
            return false;
        }
        car.position = way[static_cast<std::size_t>(car.leg)];
        if (++car.leg < static_cast<int>(way.size())) return false;
        if (car.kind % 3 == 0) lanes[static_cast<std::size_t>(car.lane)] = {};
        return true;
    });
}

} // namespace matchview
