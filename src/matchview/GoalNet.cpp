#include "matchview/GoalNet.h"

namespace matchview {

namespace {
constexpr float HalfGoal = 3.66f, Bar = 2.44f, Radius = 0.11f;
// What a ball in the goal touches of the net: it leans, so the back is nearer above.
GoalNet::Part touched(Vec3 ball) {
    const float deep = std::abs(ball.x) - HalfLength;
    if (deep < 0.1f || deep > 3 || std::abs(ball.z) > HalfGoal + 0.5f || ball.y > Bar + 0.5f)
        return GoalNet::Nothing;
    const float back = mix(2.0f, 1.15f, std::min(ball.y / Bar, 1.0f));
    const bool isPast = std::abs(ball.z) > HalfGoal || ball.y > Bar + Radius;
    if (deep > back - 0.25f && !isPast) return GoalNet::Back;
    const bool grazes = std::abs(ball.z) > HalfGoal - 0.2f || ball.y > Bar - 0.2f;
    return grazes ? GoalNet::SideOrRoof : GoalNet::Nothing;
}
} // namespace

void GoalNet::update(Vec3 ball, float seconds) {
    if (seconds <= 0) return;
    const Vec3 velocity = (ball - before) * (1 / seconds);
    before = ball;
    const Part now = touched(ball);
    if (now > felt && length(velocity) < 60) { // else a replay has moved it
        hit = ball;
        way = direction(velocity);
        speed = std::min(length(velocity), 30.0f) * 0.30f;
    }
    felt = now == Nothing ? Nothing : std::max(felt, now);
    // A slack spring, stepped finely enough for slow frames
    constexpr float Stiffness = 60, Damping = 5;
    for (float left = std::min(seconds, 0.2f); left > 0; left -= 0.01f) {
        const float step = std::min(left, 0.01f);
        speed -= (swing * Stiffness + speed * Damping) * step;
        swing = std::clamp(swing + speed * step, -0.25f, 0.9f);
    }
}

} // namespace matchview
