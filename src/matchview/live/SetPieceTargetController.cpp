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
    vertical = isBeyondLine(pos);
    SetTargetPosition(pos);
    isShown = true;
}

void SetPieceTargetController::Update(float seconds) {
    if (!isShown) return;
    vertical = isBeyondLine(currentPosition);
    const Stick& speed = vertical ? verticalSensitivity : sensitivity;
    v3d next = currentPosition;
    next.x += currentJoystickDirection.x * speed.x * seconds;
    next.y -= currentJoystickDirection.y * speed.y * seconds;
    next = withinReach(next);
    vertical = isBeyondLine(next);
    SetTargetPosition(next);
}

// A penalty's circle stays in the goal mouth when it comes down to the grass.
bool SetPieceTargetController::isBeyondLine(const v3d& pos) const {
    return currentTargetMode == GOAL_ONLY || std::abs(pos.x) > pitchEdge;
}

// Where nobody aims at the goal, the pitch ends before the line.
v3d SetPieceTargetController::withinReach(v3d pos) const {
    const float widest = vertical ? besidePost : cSoccerEngine::pitchHalfWidth;
    pos.y = std::clamp(pos.y, -widest, widest);
    const bool isAtGoal =
        currentTargetMode != PITCH_ONLY && std::abs(pos.y) <= besidePost && pos.x * goal > 0;
    const float farthest = pitchEdge + (isAtGoal ? overBar : -0.5f);
    pos.x = std::clamp(pos.x, -farthest, farthest);
    return pos;
}

void SetPieceTargetController::SetTargetPosition(const v3d& pos) {
    currentPosition = pos;
    const float edge = currentPosition.x > 0 ? pitchEdge : -pitchEdge;
    if (currentTargetMode == GOAL_ONLY && std::abs(currentPosition.x) < pitchEdge) {
        currentPosition.x = edge;
        vertical = true;
    }
    if (currentTargetMode == PITCH_ONLY && std::abs(currentPosition.x) > pitchEdge) {
        currentPosition.x = edge;
        vertical = false;
    }
    targetPosition = currentPosition;
    inGoalMouth = vertical || currentTargetMode == GOAL_ONLY;
    if (!inGoalMouth) return;
    targetPosition.z = std::max(std::abs(currentPosition.x) - pitchEdge, 0.0f);
    targetPosition.x = edge;
}
