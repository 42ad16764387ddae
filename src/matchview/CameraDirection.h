// Decides which camera films the match and what it follows.
#pragma once

#include "matchview/MatchCameraController.h"
#include "matchview/MatchCameraSettingTree.h"

#include <random>

namespace matchview {

enum class ReplayCamera {
    REPLAY_FOLLOW_BALL,
    REPLAY_CROWD,
    REPLAY_CROWD_BEHIND,
    REPLAY_BEHIND_GOAL,
    REPLAY_OPPOSITE_END,
    REPLAY_GOAL_LINE,
    REPLAY_ABOVE_GOAL,
    NumCameras
};

class CameraDirection {
  public:
    // The seed only decides what is shown, never what is played.
    explicit CameraDirection(CameraMode mode, unsigned seed = std::random_device{}());

    void UpdateEvents(const MatchMoment& moment); // when the event to film has changed
    void UpdateCamera(const MatchMoment& moment); // every frame
    void FilmSetPiece(const MatchMoment& moment); // television goes near, and is back for the kick
    void TimeJumped() { hasJumped = true; }       // the next picture shows another moment
    void RandomiseReplayCameraAngles();           // before each replay

    // 10 m beyond the celebration along the scorer's run, at the edge of the ground
    Vec3 SetGoalCutsceneCamPosition(Vec3 runStart, Vec3 celebration, Vec3 lookAt);
    static Vec3 GetClosestPosToPointOnRect(Vec3 point, Vec3 bounds);

    MatchCameraController cameras;
    Vec3 crowdLookTarget; // what a scorer looks at
    ReplayCamera replayPart1Camera = ReplayCamera::REPLAY_FOLLOW_BALL;
    ReplayCamera replayPart2Camera = ReplayCamera::REPLAY_GOAL_LINE;
    bool cameraRoofShown = false; // of the main stand, through which the match is filmed
    // The edges of the picture that the point of interest keeps free, as shares of it
    const ViewportLimits& SafeZone() const { return safeZone; }

  private:
    struct Framing {
        ViewportLimits limits;
        Vec3 offset;
        float zoom = 0, fieldOfView = 0;
        Vec3 target;
        float height = 0; // metres that the picture shows around a person; 0 shows the play
    };
    Framing frame(const MatchMoment& moment) const;
    void film(const MatchMoment& moment, CameraMode mode);
    void celebrate(const MatchMoment& moment);
    void SwitchToReplayCamera(ReplayCamera camera, bool goalRight);
    void followReplay(const MatchMoment& moment);
    void aimAt(const Framing& framing, const MatchMoment& moment, bool isCut, const MatchCamera& camera,
               Anchor& aim) const;
    void keepPace(const Framing& framing, const MatchMoment& moment, bool isPenalty, MatchCamera& camera);
    bool takePenaltyCamera(const MatchMoment& moment, Anchor& aim);
    float draw() { return std::uniform_real_distribution<float>(0, 1)(globalRand); }

    ViewportLimits safeZone;
    MatchCameraSettingTree settings{MatchCameraSettingTree::television()};
    std::mt19937 globalRand;
    Anchor tvTarget, standTarget, panoramicTarget, ball, celebrator;
    Anchor replayAim, replayed; // where the ball goes, and who matters in a replay
    float sinceGoal = 0;        // seconds of the replay
    bool hasJumped = false;
    MatchEvent lastEvent = MatchEvent::NONE;
    float penDir = 1;
    float cameraTargetSpeed = 0, cameraSpeedChange = 0;
};

} // namespace matchview
