#include "matchview/live/SetPieceTargetController.h"

#include "engine/timeline/cSoccerEngine.h"

#include <algorithm>
#include <cmath>

namespace {
constexpr float pitchEdge = cSoccerEngine::pitchHalfLength;
constexpr float besidePost = 5, overBar = 3.5f; // metres: nobody aims farther from the goal
} // namespace

void SetPieceTargetController::ShowTarget(const v3d& pos, TargetMode mode) {
    currentTargetMode = mode;
    currentJoystickDirection = {};
    SetTargetPosition(pos);
    isShown = true;
}

void SetPieceTargetController::Update(float seconds) {
    if (!isShown) return;
    const Stick& speed = IsInGoalMouth() ? verticalSensitivity : sensitivity;
    v3d next = currentPosition;
    next.x += currentJoystickDirection.x * speed.x * seconds;
    next.y -= currentJoystickDirection.y * speed.y * seconds;
    SetTargetPosition(withinReach(next));
}

// A penalty's circle stays there when it comes down to the grass.
bool SetPieceTargetController::IsInGoalMouth() const {
    return currentTargetMode == GOAL_ONLY || std::abs(currentPosition.x) > pitchEdge;
}

// Where nobody aims at the goal, the pitch ends before the line.
v3d SetPieceTargetController::withinReach(v3d pos) const {
    const float widest = IsInGoalMouth() ? besidePost : cSoccerEngine::pitchHalfWidth;
    pos.y = std::clamp(pos.y, -widest, widest);
    const bool isAtGoal =
        currentTargetMode != PITCH_ONLY && std::abs(pos.y) <= besidePost && pos.x * goal > 0;
    const float farthest = pitchEdge + (isAtGoal ? overBar : -0.5f);
    pos.x = std::clamp(pos.x, -farthest, farthest);
    return pos;
}

void SetPieceTargetController::SetTargetPosition(const v3d& pos) {
    currentPosition = pos;
    const float edge = pos.x > 0 ? pitchEdge : -pitchEdge;
    const float beyond = std::abs(pos.x) - pitchEdge;
    if (currentTargetMode == (beyond < 0 ? GOAL_ONLY : PITCH_ONLY)) currentPosition.x = edge;
    targetPosition = currentPosition;
    if (IsInGoalMouth()) targetPosition = {edge, pos.y, std::max(beyond, 0.0f)};
}
