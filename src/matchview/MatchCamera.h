// One camera of a match: a rig that stands or follows, with the camera on its arm. Every frame it closes a
// fixed share of the way to its target.
#pragma once

#include "matchview/ShownCamera.h"

namespace matchview {

enum class CameraBehaviour {
    STATIC,
    TV,
    EDITOR,
    GOAL_CUTSCENE,
    REPLAY_FOLLOW_BALL,
    REPLAY_CROWD,
    REPLAY_FOLLOW_AND_ZOOM,
    PANORAMIC,
};

// A place to follow. Cameras keep its address: its owner must outlive their interest.
struct Anchor {
    Vec3 position;
    Angles angles;
    Vec3 scale{1, 1, 1}; // of a direction target: x is the wanted field of view, z the way along the view
};

struct CameraStep {
    float frameTime = 1 / 60.0f; // real seconds
    float timeScale = 1;
    bool tacticsOpen = false;
    bool replayGoalLocation = true; // the goal that is replayed stands at the right end
};

class MatchCamera {
  public:
    struct RotationLimits { // degrees, of the rig that follows and zooms
        float minHorizontalTilt = -180, maxHorizontalTilt = 180;
        float defaultVerticalTilt = 0, minVerticalTilt = 0, maxVerticalTilt = 0;
    };
    // How the scene sets a rig up
    struct Setup {
        Vec3 position;
        Angles angles;
        float fieldOfView = 22;
        RotationLimits limits;
        float closeZoomFOV = 30, farZoomFOV = 12;
        float closeObjectDistance = 15, farObjectDistance = 80;
        bool preventRotationDuringGoal = false;
    };

    void SetupCamera(const Setup& setup);
    void SetBehaviour(const Anchor* target, CameraBehaviour behaviour, bool snap);
    void SnapTo(const Anchor& object);
    void UpdateFollowAndZoomCamera(bool useSmoothing, const CameraStep& step);
    void update(const CameraStep& step); // every frame, for the enabled rig

    ShownCamera shown() const;
    using ViewportPoint = ShownCamera::Point;
    ViewportPoint viewportPoint(Vec3 place) const { return shown().pointOf(place); }

    Anchor rig;
    Angles head; // the camera's own, on top of the rig's
    Vec3 arm;    // from the rig to the camera, turned with the rig
    float FOV = 22;
    ViewSize view;
    float targetFOV = 22, defaultFOV = 22;
    float cameraMaxSpeed = 5; // of the television camera's turning, degrees a second
    const Anchor* target = nullptr;
    const Anchor* target2 = nullptr; // where a replayed shot goes
    CameraBehaviour behaviour = CameraBehaviour::STATIC;
    float shotTime = 0; // since the camera's own movement began
    float editorFOV = 0, editorZoom = 0, editorTilt = 0, editorRotation = 0; // sliders of the editor

  private:
    void followView(const CameraStep& step);
    void celebrate(const CameraStep& step);
    float viewOfScorer() const;
    void edit();
    void followBall(const CameraStep& step, bool snap);

    Setup setup;
    Vec3 smoothingVector, smoothingVectorZoom;
    Angles smoothingVectorRot;
    float smoothingFloat = 0;
    float lastSmoothingMagnitude = 0;
    float previousTilt = 0, tiltSmoothing = 0;
};

} // namespace matchview
