#include "matchview/SetPieceCamera.h"

namespace matchview {

namespace {

ShownCamera looking(Vec3 from, Vec3 to, float fieldOfView) {
    return {from, lookAngles(from, to), fieldOfView};
}

// Beside the line of the kick, on the side that leaves the goal in sight
ShownCamera behindKick(Vec3 ball, Vec3 goal) {
    constexpr float behind = 12, aside = 2.6f, above = 3.6f;
    const Vec3 ahead = direction(flat(goal - ball)), right = cross(ahead, {0, 1, 0});
    const float side = (ball.z < 0) == (goal.x > ball.x) ? -1.0f : 1.0f;
    const Vec3 from = flat(ball) - ahead * behind + right * (aside * side) + Vec3{0, above, 0};
    return looking(from, mix(flat(ball), goal, 0.7f) + Vec3{0, 1, 0}, 36);
}

} // namespace

ShownCamera SetPieceCamera(SetPiece kind, Vec3 ball, float end) {
    const float side = ball.z > 0 ? 1 : -1, half = ball.x > 0 ? 1 : -1;
    switch (kind) {
    case SetPiece::Corner: // from beside the far post: all who wait for it, and behind them who takes it
        return looking({end * 56.5f, 6, side * -22}, {end * 47, 0.5f, side * 6}, 30);
    case SetPiece::AimedCorner: // from above the edge of the box, where all of it lies open
        return looking({end * 19, 13, 0}, {end * HalfLength, 1, 0}, 34);
    case SetPiece::FreeKick:
        return behindKick(ball, {end * HalfLength, 0, 0});
    case SetPiece::Penalty:
        return looking({end * 31, 2.6f, 2.2f}, {end * HalfLength, 1.1f, 0}, 32);
    case SetPiece::GoalKick: // from behind the kicker's goal
        return looking({half * 57, 5.5f, side * 11}, {half * 20, 0, 0}, 40);
    case SetPiece::ThrowIn:
        return looking(flat(ball) + Vec3{0, 3.2f, side * 6}, flat(ball) - Vec3{0, 0, side * 12}, 44);
    default: // a shot, from behind the goal
        return looking({end * 59, 4.5f, 12}, {end * 42, 0.8f, 0}, 42);
    }
}

} // namespace matchview
