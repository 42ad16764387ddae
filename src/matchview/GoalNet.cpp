#include "matchview/GoalNet.h"

namespace matchview {

namespace {
bool isBehindPosts(Vec3 ball) {
    constexpr float HalfGoal = 3.66f, Bar = 2.44f, Near = 0.5f, Deep = 2.3f;
    const float deep = std::abs(ball.x) - HalfLength;
    return deep > Near && deep < Deep && std::abs(ball.z) < HalfGoal + Near && ball.y < Bar + Near;
}
} // namespace

void GoalNet::update(Vec3 ball, float seconds) {
    if (seconds <= 0) return;
    constexpr float Least = 2, Quickest = 60, Rests = 0.1f; // m/s; beyond that a replay has moved it; metres
    const Vec3 was = velocity;
    velocity = flat(ball - before) * (1 / seconds);
    before = ball;
    const float lost = length(was) - length(velocity);
    if (isBehindPosts(ball) && lost > Least && length(was) < Quickest) {
        if (std::abs(swing) < Rests) hit = ball, way = direction(was);
        speed += lost * 0.35f;
    }
    // A slack spring, stepped finely enough for slow frames
    constexpr float Stiffness = 60, Damping = 5;
    for (float left = std::min(seconds, 0.2f); left > 0; left -= 0.01f) {
        const float step = std::min(left, 0.01f);
        speed -= (swing * Stiffness + speed * Damping) * step;
        swing = std::clamp(swing + speed * step, -0.25f, 0.9f);
    }
}

} // namespace matchview
