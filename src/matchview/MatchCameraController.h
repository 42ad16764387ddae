// All cameras of a match. Exactly one of them films.
#pragma once

#include "matchview/MatchCamera.h"
#include "matchview/MatchMoment.h"

#include <array>

namespace matchview {

enum class CameraTypes {
    TV_CAM,
    OVERVIEW,
    MODE_2D,
    MATCH_EDITOR,
    PENALTY_LEFT,
    PENALTY_RIGHT,
    PENALTY_LEFT_STAND,
    PENALTY_RIGHT_STAND,
    GOAL_CUTSCENE,
    REPLAY_FOLLOW_BALL,
    REPLAY_CROWD,
    REPLAY_CROWD_BEHIND,
    REPLAY_BEHIND_GOAL,
    REPLAY_OPPOSITE_END,
    REPLAY_GOAL_LINE,
    REPLAY_ABOVE_GOAL,
    QUICK_MATCH,
    PANORAMIC_CAM,
    STAND_CAM,
    FAST_FORWARD,
    SET_PIECE,
    NumTypes
};

class MatchCameraController {
  public:
    void AwakenCameras(CameraMode mode);
    void FitTo(ViewSize view); // every frame: a window can be turned

    MatchCamera* GetCameraFromType(CameraTypes type); // null for a type outside the list
    MatchCamera& camera(CameraTypes type) { return cameras.at(static_cast<std::size_t>(type)); }
    const MatchCamera* currentCam() const { return current; }
    CameraTypes currentCamType() const { return currentType; }

    void SwitchToCamera(CameraTypes type); // refused while the editor is open
    // Does nothing when type, behaviour and target are the last ones, so the host may repeat it every frame.
    void SetCameraBehaviour(CameraTypes type, CameraBehaviour behaviour, const Anchor* target, bool snap);
    void SetTVCameraBehaviour(CameraBehaviour behaviour, const Anchor* target, bool snap) {
        SetCameraBehaviour(CameraTypes::TV_CAM, behaviour, target, snap);
    }
    void update(const CameraStep& step);

    static float GetHorizontalFOV(float vertical, float aspect);
    static float GetVertivalFOV(float horizontal, float aspect);
    static CameraTypes cameraOf(CameraMode mode);

    bool inEditorMode = false;

  private:
    std::array<MatchCamera, static_cast<std::size_t>(CameraTypes::NumTypes)> cameras;
    MatchCamera* current = nullptr;
    CameraTypes currentType = CameraTypes::TV_CAM;
    CameraTypes lastCamView = CameraTypes::TV_CAM;
    CameraBehaviour lastBehaviour = CameraBehaviour::STATIC;
};

} // namespace matchview
