// Physics, the simulation's step and the walls around the pitch.
#pragma once

#include <array>
#include <string_view>

namespace meConst {

constexpr float BALL_GRAVITY = 9.81f;
constexpr float BALL_FRICTION = 0.2f;     // rolling
constexpr float BALL_AIR_FRICTION = 0.1f; // flying
constexpr float BALL_MASS = 0.4f;         // kg

// From the lines to the walls, which hold ball and people; benches and tunnel lie at negative y
constexpr float SIDE_WALL_X = 3.7f;
constexpr float SIDE_WALL_Y = 3.7f;
constexpr float SIDE_WALL_LARGE_Y = 8.3f;

constexpr float gTimeStep = 0.0333333f; // searches along a path of the ball advance by it
constexpr float gBackTime = 30;         // seconds that are kept behind the picture

constexpr float DEG_TO_RAD = 0.017453292f;

// How much higher a player reaches who has so many steps to jump
constexpr std::array<float, 13> JUMP_HEIGHT_LIST = {0,     0,     0,     0,     0.1f,  0.2f, 0.24f,
                                                    0.31f, 0.36f, 0.41f, 0.45f, 0.48f, 0.5f};

// Who moves slower looks at the ball, who moves faster looks where he goes
constexpr float FACE_BALL_THRESHOLD = 4.2f;
constexpr float FACE_BALL_THRESHOLD_SQRD = FACE_BALL_THRESHOLD * FACE_BALL_THRESHOLD;

// What a ball hit: the posts at negative and positive y, the bar
constexpr int KEY_postsL = 0;
constexpr int KEY_postsR = 1;
constexpr int KEY_postsBar = 2;

} // namespace meConst
