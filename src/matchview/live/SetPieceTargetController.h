// Where a set piece is aimed. The target lies on the grass; once it passes the goal line it becomes a circle
// in the goal mouth, and what lies beyond the line is its height: one stick aims along the ground and up.
#pragma once

#include "engine/ball/v3d.h"

class SetPieceTargetController {
  public:
    enum TargetMode { NO_CONSTRAINT, PITCH_ONLY, GOAL_ONLY };
    struct Stick {
        float x = 0, y = 0; // -1 to 1: along the pitch, and across it
    };

    Stick sensitivity{50, 50}; // metres a second of the full stick
    Stick verticalSensitivity{15, 15};
    Stick currentJoystickDirection;
    float goal = 1; // the end that his side attacks, 1 or -1: nobody aims at his own

    void ShowTarget(const v3d& pos, TargetMode mode);
    void HideTarget() { isShown = false; }
    void Update(float seconds); // every frame
    void SetTargetPosition(const v3d& pos);

    bool IsShown() const { return isShown; }
    bool IsInGoalMouth() const; // the circle is shown, not the target on the grass
    v3d SetPieceTargetPoint() const { return currentPosition; }
    v3d MarkerPosition() const { return targetPosition; }

  private:
    v3d currentPosition, targetPosition;
    TargetMode currentTargetMode = NO_CONSTRAINT;
    bool isShown = false;

    v3d withinReach(v3d pos) const;
};
