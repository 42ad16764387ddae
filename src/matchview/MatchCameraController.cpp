#include "matchview/MatchCameraController.h"

namespace matchview {

namespace {

using Setup = MatchCamera::Setup;

Setup looking(Vec3 from, Vec3 to, float fieldOfView) {
    return {from, lookAngles(from, to), fieldOfView, {}};
}
Setup following(Vec3 from, MatchCamera::RotationLimits limits, float closeFOV, float farFOV, float close,
                float far, bool stopsAtGoal) {
    const float middle = (limits.minHorizontalTilt + limits.maxHorizontalTilt) / 2;
    return {from, {0, middle}, closeFOV, limits, closeFOV, farFOV, close, far, stopsAtGoal};
}

// The main stand is behind the cameras at +z. Those under 30 m must see past the tiers of any stadium, the
// higher ones look in through the opening between the roofs. Cameras of one end stand at the right one;
// replays mirror them.
constexpr Vec3 Television{0, 14.5f, 61.5f}, Seat{-7, 9.6f, 57.5f};
const std::array<Setup, 21> Rigs = {
    looking({0, 30, 70}, {0, 0, 0}, 40),                                           // CUSTOM_CAM
    looking(Television, {0, 0, 0}, 20),                                            // TV_CAM
    looking({0, 66, 62}, {0, 0, 5}, 50),                                           // OVERVIEW
    {{0, 118, 0}, {-90, 0}, 42, {}},                                               // MODE_2D
    looking({0, 12, 30}, {0, 0, 0}, 35),                                           // MATCH_EDITOR
    looking(Television, {45.2f, 0.6f, -0.3f}, 8.3f),                               // PENALTY_LEFT
    looking(Television, {-45.2f, 0.6f, -0.3f}, 8.3f),                              // PENALTY_RIGHT
    looking(Seat, {44.5f, 1, -0.5f}, 13),                                          // PENALTY_LEFT_STAND
    looking(Seat, {-44.5f, 1, -0.5f}, 13),                                         // PENALTY_RIGHT_STAND
    looking({0, 1.5f, 45}, {0, 1, 0}, 24),                                         // GOAL_CUTSCENE
    looking({0, 1, 0}, {52, 1, 0}, 42),                                            // REPLAY_FOLLOW_BALL
    following({33, 8.6f, 56}, {-55, 60, -7, -4, -16}, 24, 9, 25, 70, true),        // REPLAY_CROWD
    following({60, 4.6f, 21}, {20, 128, -6, -2, -15}, 32, 12, 15, 65, true),       // REPLAY_CROWD_BEHIND
    following({56.6f, 1.8f, 0.6f}, {30, 150, -3, -1, -26}, 60, 13, 6, 50, true),   // REPLAY_BEHIND_GOAL
    following({67, 10.5f, -3}, {-112, -68, -5, -2, -10}, 10, 5.2f, 60, 115, true), // REPLAY_OPPOSITE_END
    following({54.2f, 3, 31}, {0, 115, -3, 0, -10}, 20, 11, 30, 60, true),         // REPLAY_GOAL_LINE
    following({57, 7, 9}, {5, 150, -13, -7, -38}, 55, 18, 10, 38, true),           // REPLAY_ABOVE_GOAL
    looking({-40, 58, 44}, {-1, 0, -2}, 60),                                       // QUICK_MATCH
    looking({0, 26, 70}, {0, 0, 6}, 36),                                           // PANORAMIC_CAM
    looking(Seat, {0, 0, 0}, 30),                                                  // STAND_CAM
    looking({42, 58, 44}, {1, 0, -2}, 60),                                         // FAST_FORWARD
};

constexpr float WideScreen = 16 / 9.0f;

} // namespace

float MatchCameraController::GetHorizontalFOV(float vertical, float aspect) {
    return 2 * std::atan(std::tan(vertical * Radians / 2) * aspect) / Radians;
}
float MatchCameraController::GetVertivalFOV(float horizontal, float aspect) {
    return 2 * std::atan(std::tan(horizontal * Radians / 2) / aspect) / Radians;
}

CameraTypes MatchCameraController::cameraOf(CameraMode mode) {
    constexpr CameraTypes Cameras[] = {CameraTypes::TV_CAM, CameraTypes::PANORAMIC_CAM, CameraTypes::OVERVIEW,
                                       CameraTypes::STAND_CAM};
    return Cameras[static_cast<int>(mode)];
}

void MatchCameraController::AwakenCameras(CameraMode mode, float aspect) {
    for (std::size_t i = 0; i < cameras.size(); ++i) {
        cameras[i].SetupCamera(Rigs[i]);
        cameras[i].Aspect = aspect;
    }
    if (aspect - 0.3f < WideScreen) { // a narrow screen still shows both goals
        MatchCamera& overview = camera(CameraTypes::OVERVIEW);
        overview.FOV = GetVertivalFOV(GetHorizontalFOV(overview.FOV, WideScreen), aspect);
    }
    SwitchToCamera(cameraOf(mode));
}

MatchCamera* MatchCameraController::GetCameraFromType(CameraTypes type) {
    const auto index = static_cast<std::size_t>(type);
    return index < cameras.size() ? &cameras[index] : nullptr;
}

void MatchCameraController::SwitchToCamera(CameraTypes type, bool isDebug) {
    if (inEditorMode) return;
    MatchCamera* wanted = GetCameraFromType(type);
    if (isDebug) {
        debugCam = wanted;
    } else {
        current = wanted;
        currentType = type;
    }
}

void MatchCameraController::SetCameraBehaviour(CameraTypes type, CameraBehaviour behaviour,
                                               const Anchor* target, bool snap) {
    MatchCamera* wanted = GetCameraFromType(type);
    if (!wanted || (target == wanted->target && behaviour == lastBehaviour && type == lastCamView)) return;
    SwitchToCamera(type);
    wanted->SetBehaviour(target, behaviour, snap);
    lastBehaviour = behaviour;
    lastCamView = type;
}

void MatchCameraController::NextDebugCamera() {
    if (debugCam)
        debugCam = nullptr;
    else
        SwitchToCamera(CameraTypes::CUSTOM_CAM, true);
}

void MatchCameraController::update(const CameraStep& step) {
    if (MatchCamera* filming = debugCam ? debugCam : current; filming && isEnabled) filming->update(step);
}

const Anchor& MatchCameraController::put(Vec3 position, Vec3 lookAt, float fieldOfView) {
    setPiece = {position, lookAngles(position, lookAt), {fieldOfView, 1, 0}};
    return setPiece;
}

void MatchCameraController::workOutCorner(Vec3 place) {
    corner = place.x > 0 ? place.z > 0 ? SE : NE : place.z > 0 ? SW : NW;
}

namespace {
float alongOf(MatchCameraController::cornerDir corner) {
    return corner == MatchCameraController::NE || corner == MatchCameraController::SE ? 1.0f : -1.0f;
}
float acrossOf(MatchCameraController::cornerDir corner) {
    return corner == MatchCameraController::SE || corner == MatchCameraController::SW ? 1.0f : -1.0f;
}
} // namespace

const Anchor& MatchCameraController::WorkOutCornerCam(Vec3 place) {
    workOutCorner(place);
    const float x = alongOf(corner), z = acrossOf(corner);
    return put({x * 57, 4.2f, z * 43.5f}, {x * 43, 1, z * 4}, 34);
}

const Anchor& MatchCameraController::WorkOutPenCam(Vec3 place, bool yourSideTaking) {
    goal = place.x > 0 ? E : W;
    const float x = goal == E ? 1 : -1;
    return yourSideTaking ? put({x * 31, 2.6f, 2.2f}, {x * HalfLength, 1.1f, 0}, 32)
                          : put({x * 55.5f, 2.7f, 1.6f}, {x * 40, 0.9f, 0}, 38);
}

const Anchor& MatchCameraController::WorkOutGKCam(Vec3 place, bool yourSideTaking) {
    if (yourSideTaking) {
        workOutCorner(place);
        const float x = alongOf(corner), z = acrossOf(corner);
        return put({x * 57, 5.5f, z * 11}, {x * 20, 0, 0}, 40);
    }
    goal = place.x > 0 ? E : W;
    const float x = goal == E ? 1 : -1;
    return put({x * 14, 9, 30}, {x * 42, 0, 0}, 34);
}

// Stands beside the line of the kick, on the side that leaves the goal in sight.
const Anchor& MatchCameraController::SetupFKCamPosition(Vec3 kick, Vec3 target, bool yourSideTaking) {
    const Vec3 ahead = direction(flat(target - kick)), right = cross(ahead, {0, 1, 0});
    const float side = (kick.z < 0) == (target.x > kick.x) ? -1.0f : 1.0f;
    const Vec3 from = yourSideTaking ? kick - ahead * 7.5f + right * (2.6f * side) + Vec3{0, 2.5f, 0}
                                     : target + ahead * 3.5f + right * (4.0f * side) + Vec3{0, 3.4f, 0};
    return put(from, yourSideTaking ? mix(kick, target, 0.7f) + Vec3{0, 1, 0} : kick, 36);
}

const Anchor& MatchCameraController::GetShotCamGimbal(Vec3 goalPlace) {
    goal = goalPlace.x > 0 ? E : W;
    const float x = goal == E ? 1 : -1;
    return put({x * 59, 4.5f, 12}, {x * 42, 0.8f, 0}, 42);
}

const Anchor& MatchCameraController::SetupThrowCamPosition(Vec3 place) {
    const float side = place.z > 0 ? 1 : -1;
    return put(place + Vec3{0, 3.2f, side * 6}, place - Vec3{0, 0, side * 12}, 44);
}

} // namespace matchview
