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
// higher ones look in through the opening between the roofs; the panoramic one has both touchlines between
// the score and the buttons. Cameras of one end stand at the right one; replays mirror them.
constexpr Vec3 Television{0, 14.5f, 61.5f}, Seat{-7, 9.6f, 57.5f};
const std::array<Setup, 21> Rigs = {
    looking(Television, {0, 0, 0}, 20),               // TV_CAM
    looking({0, 66, 62}, {0, 0, 10}, 50),             // OVERVIEW: the pitch between the score and the buttons
    {{0, 126, 1.1f}, {-90, 0}, 46.8f, {}},            // MODE_2D: as well
    looking({0, 12, 30}, {0, 0, 0}, 29.8f),           // MATCH_EDITOR: 35 in its picture, which is narrower
    looking(Television, {45.2f, 0.6f, -0.3f}, 8.3f),  // PENALTY_LEFT
    looking(Television, {-45.2f, 0.6f, -0.3f}, 8.3f), // PENALTY_RIGHT
    looking(Seat, {44.5f, 1, -0.5f}, 13),             // PENALTY_LEFT_STAND
    looking(Seat, {-44.5f, 1, -0.5f}, 13),            // PENALTY_RIGHT_STAND
    looking({0, 1.5f, 45}, {0, 1, 0}, 24),            // GOAL_CUTSCENE
    looking({0, 1, 0}, {52, 1, 0}, 42),               // REPLAY_FOLLOW_BALL
    following({33, 8.6f, 56}, {-55, 60, -7, -4, -16}, 24, 9, 25, 70, true),        // REPLAY_CROWD
    following({60, 4.6f, 21}, {7, 157, -6, -2, -15}, 32, 12, 15, 65, true),        // REPLAY_CROWD_BEHIND
    following({56.6f, 1.8f, 0.6f}, {6, 174, -3, -1, -26}, 60, 13, 6, 50, true),    // REPLAY_BEHIND_GOAL
    following({67, 10.5f, -3}, {-150, -30, -5, -2, -10}, 10, 5.2f, 60, 115, true), // REPLAY_OPPOSITE_END
    following({54.2f, 3, 31}, {0, 180, -3, 0, -10}, 20, 11, 30, 60, true),         // REPLAY_GOAL_LINE
    following({57, 7, 9}, {5, 171, -13, -7, -38}, 55, 18, 10, 38, true),           // REPLAY_ABOVE_GOAL
    looking({-40, 58, 44}, {-1, 0, -2}, 60),                                       // QUICK_MATCH
    looking({0, 26, 70}, {0, 0, 16.5f}, 36),                                       // PANORAMIC_CAM
    looking(Seat, {0, 0, 0}, 30),                                                  // STAND_CAM
    looking({42, 58, 44}, {1, 0, -2}, 60),                                         // FAST_FORWARD
    {}, // SET_PIECE: its place is another one each time
};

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

void MatchCameraController::AwakenCameras(CameraMode mode) {
    for (std::size_t i = 0; i < cameras.size(); ++i) cameras[i].SetupCamera(Rigs[i]);
    SwitchToCamera(cameraOf(mode));
}

void MatchCameraController::FitTo(ViewSize view) {
    for (MatchCamera& each : cameras) each.view = view;
    // On a screen that is hardly wider the overview is filled by the pitch, too.
    const float designed = ViewSize().shape(), shape = std::max(view.shape(), designed);
    MatchCamera& overview = camera(CameraTypes::OVERVIEW);
    overview.FOV = shape - 0.3f < designed
                       ? GetVertivalFOV(GetHorizontalFOV(overview.defaultFOV, designed), shape)
                       : overview.defaultFOV;
}

MatchCamera* MatchCameraController::GetCameraFromType(CameraTypes type) {
    const auto index = static_cast<std::size_t>(type);
    return index < cameras.size() ? &cameras[index] : nullptr;
}

void MatchCameraController::SwitchToCamera(CameraTypes type) {
    if (inEditorMode) return;
    current = GetCameraFromType(type);
    currentType = type;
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

void MatchCameraController::update(const CameraStep& step) {
    if (current) current->update(step);
}

} // namespace matchview
