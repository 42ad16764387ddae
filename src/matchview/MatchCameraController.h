// All cameras of a match. Exactly one of them films.
#pragma once

#include "matchview/MatchCamera.h"
#include "matchview/MatchMoment.h"

#include <array>

namespace matchview {

enum class CameraTypes {
    CUSTOM_CAM,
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
    NumTypes
};

class MatchCameraController {
  public:
    enum cornerDir { NE, SE, SW, NW };
    enum goalDir { E, W };

    void AwakenCameras(CameraMode mode, float aspect);

    MatchCamera* GetCameraFromType(CameraTypes type); // null for a type outside the list
    MatchCamera& camera(CameraTypes type) { return cameras.at(static_cast<std::size_t>(type)); }
    const MatchCamera* currentCam() const { return current; }
    CameraTypes currentCamType() const { return currentType; }

    void SwitchToCamera(CameraTypes type, bool isDebug = false); // refused while the editor is open
    // Does nothing when type, behaviour and target are the last ones, so the host may repeat it every frame.
    void SetCameraBehaviour(CameraTypes type, CameraBehaviour behaviour, const Anchor* target, bool snap);
    void SetTVCameraBehaviour(CameraBehaviour behaviour, const Anchor* target, bool snap) {
        SetCameraBehaviour(CameraTypes::TV_CAM, behaviour, target, snap);
    }
    void EnableCurrentCam(bool enable) { isEnabled = enable; } // a cut-scene has a camera of its own
    bool enabled() const { return isEnabled && current; }
    void NextDebugCamera(); // on, and off again
    void update(const CameraStep& step);

    static float GetHorizontalFOV(float vertical, float aspect);
    static float GetVertivalFOV(float horizontal, float aspect);
    static CameraTypes cameraOf(CameraMode mode);

    // Places for set pieces, by a place on the pitch
    const Anchor& WorkOutCornerCam(Vec3 place);
    const Anchor& WorkOutPenCam(Vec3 place, bool yourSideTaking);
    const Anchor& WorkOutGKCam(Vec3 place, bool yourSideTaking);
    const Anchor& SetupFKCamPosition(Vec3 kick, Vec3 target, bool yourSideTaking);
    const Anchor& GetShotCamGimbal(Vec3 goal);
    const Anchor& SetupThrowCamPosition(Vec3 place);

    bool inEditorMode = false;
    cornerDir corner = NE; // last worked out
    goalDir goal = E;

  private:
    void workOutCorner(Vec3 place);
    const Anchor& put(Vec3 position, Vec3 lookAt, float fieldOfView);

    std::array<MatchCamera, static_cast<std::size_t>(CameraTypes::NumTypes)> cameras;
    MatchCamera* current = nullptr;
    MatchCamera* debugCam = nullptr;
    CameraTypes currentType = CameraTypes::TV_CAM;
    CameraTypes lastCamView = CameraTypes::TV_CAM;
    CameraBehaviour lastBehaviour = CameraBehaviour::STATIC;
    bool isEnabled = true;
    Anchor setPiece; // the place last worked out
};

} // namespace matchview
