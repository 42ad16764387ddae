// The pitch: 104 x 78 m around the centre spot, its named places, the frames of its goals and its walls.
// Pairs are indexed by end: 0 at x = -52, 1 at x = 52.
#pragma once

#include "engine/people/PathBoxes.h"

#include <array>

// Measured from a side's own goal line: x runs from 0 to 104, the goal it attacks
namespace cPitch {
constexpr float PENALTY_AREA_LENGTH = 16.5f;
constexpr float PENALTY_AREA_HALF_WIDTH = 20.15f;
constexpr float SIX_YARD_BOX_LENGTH = 5.5f;
constexpr float SIX_YARD_BOX_WIDTH = 18.3f;
constexpr cRect PENALTY_AREA_RUN_BOUNDS{{87.5f, -12.65f, 0}, {104, 12.65f, 0}};
} // namespace cPitch

struct cPlaces {
    using Ends = std::array<v3d, 2>;

    static constexpr v3d corner{52, 39, 0};
    static constexpr Ends goal{{{-52, 0, 0}, {52, 0, 0}}};
    static constexpr Ends penaltySpot{{{-41, 0, 0}, {41, 0, 0}}};
    static constexpr Ends frontPost{{{-52, -3.66f, 0}, {52, -3.66f, 0}}};
    static constexpr Ends backPost{{{-52, 3.66f, 0}, {52, 3.66f, 0}}};
    static constexpr v3d tunnel{0, -41.7f, 0};
    static constexpr v3d tunnelEnd{0, -56.7f, 0};
    static constexpr Ends subEntrance{{{0, -39, 0}, {0, -39, 0}}};
    static constexpr Ends bench{{{-7, -44, 0}, {7, -44, 0}}};
};

// The frame of a goal as people walk round it
struct cGoal {
    float sign;         // -1 or 1, the end
    AABB goalAABB;      // the inside
    AABB goalAABBwhole; // with frame and nets
    AABB goalAABBback;
    AABB goalAABBside0; // at positive y
    AABB goalAABBside1;

    constexpr explicit cGoal(float sign)
        : sign(sign), goalAABB(behindLine(0, 1.8f, -3.66f, 3.66f)),
          goalAABBwhole(behindLine(0.05f, 2.3f, -4.16f, 4.16f)),
          goalAABBback(behindLine(1.3f, 2.3f, -4.16f, 4.16f)),
          goalAABBside0(behindLine(-0.5f, 2.3f, 3.16f, 4.16f)),
          goalAABBside1(behindLine(-0.5f, 2.3f, -4.16f, -3.16f)) {}

  private:
    constexpr AABB behindLine(float from, float to, float yFrom, float yTo) const {
        return makeAABB({sign * (52 + from), yFrom}, {sign * (52 + to), yTo});
    }
};
inline constexpr std::array<cGoal, 2> goals{cGoal(-1), cGoal(1)};

// Held inside the lines, or the walls, by a margin
[[nodiscard]] v3d clampToPitch(v3d pos, float delta);
[[nodiscard]] v3d clampInsideWalls(v3d pos, float delta);
// The end of a way, drawn back along it to where it leaves the pitch
[[nodiscard]] v3d clampVecToPitch(const v3d& start, const v3d& end, float delta);
// Into the penalty area that a side with that direction attacks; free towards the goal line
[[nodiscard]] v3d clampToPenaltyArea(v3d point, float delta, float goalDirection);
