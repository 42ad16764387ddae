#include "matchview/MatchCamera.h"

namespace matchview {

namespace {

// In frames: what each smoothing takes
constexpr float FOV_SMOOTHING = 50;
constexpr float MIN_ROTATION_SMOOTHING = 10, MAX_ROTATION_SMOOTHING = 30;
constexpr float CUTSCENE_FOV_SMOOTHING = 20, PANORAMIC_SMOOTHING = 70;

// The camera behind the ball rises and swings round while it follows.
constexpr Vec3 ArmBefore{-2.6f, 1.5f, 7.5f}, ArmAfter{2.8f, 2.9f, 9.5f};
constexpr float ArmTime = 8;

bool isBeyondGoalLine(const Anchor& anchor) {
    return std::abs(anchor.position.x) >= HalfLength;
}
float yawTo(Vec3 from, Vec3 to) {
    return lookAngles(flat(from), flat(to)).yaw;
}

} // namespace

void MatchCamera::SetupCamera(const Setup& scene) {
    setup = scene;
    rig = {scene.position, scene.angles, {1, 1, 1}};
    FOV = defaultFOV = targetFOV = scene.fieldOfView;
    previousTilt = scene.limits.defaultVerticalTilt;
}

void MatchCamera::SnapTo(const Anchor& object) {
    rig.position = object.position;
    rig.angles = object.angles;
    smoothingVector = {};
}

void MatchCamera::SetBehaviour(const Anchor* newTarget, CameraBehaviour newBehaviour, bool snap) {
    behaviour = newBehaviour;
    target = newTarget;
    shotTime = 0;
    if (target) targetFOV = target->scale.x > 2 ? target->scale.x : defaultFOV;
    if (target && snap) {
        if (behaviour == CameraBehaviour::TV) { // it stays in its place, and looks
            rig.angles = target->angles;
            arm = {0, 0, -target->scale.z};
            smoothingVectorRot = {};
        } else {
            SnapTo(*target);
        }
        FOV = targetFOV;
        smoothingFloat = 0;
        smoothingVectorZoom = {};
    }
    if (behaviour == CameraBehaviour::GOAL_CUTSCENE) FOV = viewOfScorer();
    if (behaviour == CameraBehaviour::REPLAY_FOLLOW_BALL) followBall({}, true);
    if (behaviour == CameraBehaviour::REPLAY_FOLLOW_AND_ZOOM) UpdateFollowAndZoomCamera(false, {});
}

void MatchCamera::update(const CameraStep& step) {
    shotTime += step.frameTime * std::min(step.timeScale, 1.0f);
    switch (behaviour) {
    case CameraBehaviour::TV:
        return followView(step);
    case CameraBehaviour::EDITOR:
        return edit();
    case CameraBehaviour::REPLAY_FOLLOW_BALL:
        return followBall(step, false);
    case CameraBehaviour::REPLAY_FOLLOW_AND_ZOOM:
        return UpdateFollowAndZoomCamera(true, step);
    case CameraBehaviour::GOAL_CUTSCENE:
        return celebrate(step);
    case CameraBehaviour::PANORAMIC:
        if (target && step.timeScale > 0)
            rig.position = smoothDamp(rig.position, target->position, smoothingVector,
                                      PANORAMIC_SMOOTHING * step.frameTime, step.frameTime);
        return;
    default:
        return;
    }
}

// Steady turning is smoothed much, a sudden change of speed little.
void MatchCamera::followView(const CameraStep& step) {
    if (!target || step.frameTime <= 0.001f || step.tacticsOpen) return;
    const float speed = std::hypot(smoothingVectorRot.pitch, smoothingVectorRot.yaw);
    const float change = std::abs(lastSmoothingMagnitude - speed);
    lastSmoothingMagnitude = speed;
    const float frames = change < 10 ? (1 - change / 10) * MAX_ROTATION_SMOOTHING + MIN_ROTATION_SMOOTHING
                                     : MIN_ROTATION_SMOOTHING;
    const auto turn = [&](float& angle, float wanted, float& velocity) {
        if (angle == wanted)
            velocity = 0;
        else
            angle = smoothDampAngle(angle, wanted, velocity, frames * step.frameTime, step.frameTime,
                                    cameraMaxSpeed);
    };
    turn(rig.angles.pitch, target->angles.pitch, smoothingVectorRot.pitch);
    turn(rig.angles.yaw, target->angles.yaw, smoothingVectorRot.yaw);
    FOV = smoothDamp(FOV, target->scale.x, smoothingFloat, FOV_SMOOTHING * step.frameTime, step.frameTime);
    arm = smoothDamp(arm, {0, 0, -target->scale.z}, smoothingVectorZoom, FOV_SMOOTHING * step.frameTime,
                     step.frameTime);
}

// First he runs among the others, at the end he stands before them with his arms spread.
float MatchCamera::viewOfScorer() const {
    constexpr float Run = 6.5f, Man = 4, Time = 6; // metres of the picture's height, and seconds
    constexpr float Wide = 32, Close = 7;          // degrees
    const float far = target ? length(target->position - rig.position) : 20;
    const float shown = mix(Run, Man, smoothStep(0, Time, shotTime));
    return std::clamp(2 * std::atan(shown / 2 / far) / Radians, Close, Wide);
}

void MatchCamera::celebrate(const CameraStep& step) {
    constexpr float Chest = 1.25f, Smoothing = 10; // metres, and frames
    if (target) {
        const Angles wanted = lookAngles(rig.position, flat(target->position) + Vec3{0, Chest, 0});
        const float share = std::min(1.0f, 4 * step.frameTime);
        rig.angles.pitch += turnTo(rig.angles.pitch, wanted.pitch) * share;
        rig.angles.yaw += turnTo(rig.angles.yaw, wanted.yaw) * share;
    }
    FOV = smoothDamp(FOV, viewOfScorer(), smoothingFloat, Smoothing * step.frameTime, step.frameTime);
}

void MatchCamera::edit() {
    constexpr float FOVChange = 15, ZoomChange = 25, TiltChange = 30; // for a slider's whole way
    if (target) rig.position = target->position;
    FOV = defaultFOV + FOVChange * editorFOV;
    arm = {0, 0, -ZoomChange * editorZoom};
    rig.angles = {TiltChange * editorTilt, editorRotation};
}

void MatchCamera::followBall(const CameraStep& step, bool snap) {
    if (!target) return;
    rig.position = target->position;
    if (target2 && (snap || !isBeyondGoalLine(*target))) {
        const float wanted = yawTo(rig.position, target2->position);
        rig.angles = {0, snap ? wanted
                              : rig.angles.yaw
                                    + turnTo(rig.angles.yaw, wanted) * std::min(1.0f, step.frameTime)};
    }
    arm = mix(ArmBefore, ArmAfter, smoothStep(0, ArmTime, shotTime));
    // Behind a high ball it looks down on the pitch: else there would only be trees.
    constexpr float headHigh = 2, most = 6;
    arm.y += std::clamp((rig.position.y - headHigh) * 0.5f, 0.0f, most);
    const Angles look = lookAngles(rig.position + turned(arm, rig.angles.yaw), rig.position);
    head = {look.pitch, look.yaw - rig.angles.yaw};
}

void MatchCamera::UpdateFollowAndZoomCamera(bool useSmoothing, const CameraStep& step) {
    if (!target) return;
    const float distance = length(target->position - rig.position);
    const float closeness = std::clamp((distance - setup.closeObjectDistance)
                                           / (setup.farObjectDistance - setup.closeObjectDistance),
                                       0.0f, 1.0f);
    targetFOV = mix(setup.closeZoomFOV, setup.farZoomFOV, closeness);
    constexpr float time = CUTSCENE_FOV_SMOOTHING / 60; // seconds: few pictures a second don't lose a shot
    FOV = useSmoothing ? smoothDamp(FOV, targetFOV, smoothingFloat, time, step.frameTime) : targetFOV;

    const auto& limits = setup.limits;
    constexpr float KeepsUp = 5; // of the way to the ball in a second: a shot takes no longer
    Vec3 seen = target->position;
    if (setup.preventRotationDuringGoal) // it rests on the goal, not on a ball behind it
        seen.x = std::clamp(seen.x, -HalfLength, HalfLength);
    const float wanted = yawTo(rig.position, seen);
    const float share = useSmoothing ? std::min(1.0f, KeepsUp * step.frameTime) : 1.0f;
    const float yaw = turnTo(0, rig.angles.yaw + turnTo(rig.angles.yaw, wanted) * share);
    rig.angles.yaw = step.replayGoalLocation
                         ? std::clamp(yaw, limits.minHorizontalTilt, limits.maxHorizontalTilt)
                         : std::clamp(yaw, -limits.maxHorizontalTilt, -limits.minHorizontalTilt);
    head = {limits.defaultVerticalTilt, 0};
    const float high = std::clamp(viewportPoint(target->position).y, 0.0f, 1.0f);
    float tilt = limits.defaultVerticalTilt;
    if (high < 0.4f) tilt = mix(tilt, limits.maxVerticalTilt, (0.4f - high) / 0.4f);
    if (high > 0.6f) tilt = mix(tilt, limits.minVerticalTilt, (high - 0.6f) / 0.4f);
    if (useSmoothing) tilt = smoothDamp(previousTilt, tilt, tiltSmoothing, time, step.frameTime);
    head.pitch = previousTilt = tilt;
}

ShownCamera MatchCamera::shown() const {
    // The arm follows the view up and down where it reaches forward, and lies level behind a ball.
    const Vec3 reach = arm.x == 0 && arm.y == 0 ? forward(rig.angles) * -arm.z : turned(arm, rig.angles.yaw);
    const Angles looks{rig.angles.pitch + head.pitch, rig.angles.yaw + head.yaw};
    return ShownCamera{rig.position + reach, looks, FOV}.in(view);
}

} // namespace matchview
