#include "matchview/CameraDirection.h"

#include "engine/timeline/engineStates.h"
#include "matchview/SetPieceCamera.h"

#include <utility>

using enum engineStates::Code;

namespace matchview {

namespace {

// What has a view of its own
constexpr std::array KickOffStates = {HALF_END_DEPART_END, KICK_OFF, KICK_OFF_PREPARE, KICK_OFF_DECISION};
constexpr std::array PenaltyStates = {PENALTY_RUN_DOWN, PENALTY_RUN_UP, PENALTY_PREPARE, PENALTY_BALL_RETURN};

bool isOneOf(int state, const auto& states) {
    return std::ranges::find(states, state) != states.end();
}

constexpr ViewportLimits Centred{0.5f, 0.5f, 0.5f, 0.5f};

} // namespace

CameraDirection::CameraDirection(CameraMode mode, unsigned seed) : globalRand(seed) {
    cameras.AwakenCameras(mode);
    const auto aimed = [this](CameraTypes type) {
        const ShownCamera camera = cameras.camera(type).shown();
        return Anchor{camera.position, camera.angles, {camera.fieldOfView, 1, 0}};
    };
    tvTarget = aimed(CameraTypes::TV_CAM);
    standTarget = aimed(CameraTypes::STAND_CAM);
    panoramicTarget = aimed(CameraTypes::PANORAMIC_CAM);
}

void CameraDirection::film(const MatchMoment& moment, CameraMode mode) {
    UpdateCamera(moment); // the direction targets are in place before a camera jumps to them
    switch (mode) {
    case CameraMode::Panoramic:
        return cameras.SetCameraBehaviour(CameraTypes::PANORAMIC_CAM, CameraBehaviour::PANORAMIC,
                                          &panoramicTarget, true);
    case CameraMode::Overview:
        return cameras.SetCameraBehaviour(CameraTypes::OVERVIEW, CameraBehaviour::STATIC, nullptr, true);
    case CameraMode::Stand:
        return cameras.SetCameraBehaviour(CameraTypes::STAND_CAM, CameraBehaviour::TV, &standTarget, true);
    default:
        return cameras.SetTVCameraBehaviour(CameraBehaviour::TV, &tvTarget, true);
    }
}

void CameraDirection::UpdateEvents(const MatchMoment& moment) {
    ball.position = replayed.position = moment.ball;
    const MatchEvent event = moment.event;
    if (event != MatchEvent::NO_CELEBRATION && event != MatchEvent::GOAL_CELEBRATION_END)
        cameraRoofShown = event == MatchEvent::FAST_FORWARD;
    switch (event) {
    case MatchEvent::FREE_PLAY_PANORAMIC:
        film(moment, CameraMode::Panoramic);
        break;
    case MatchEvent::FREE_PLAY_OVERVIEW:
        film(moment, CameraMode::Overview);
        break;
    case MatchEvent::FREE_PLAY_STAND:
        film(moment, CameraMode::Stand);
        break;
    case MatchEvent::FAST_FORWARD:
        cameras.SetCameraBehaviour(moment.quickMode ? CameraTypes::QUICK_MATCH : CameraTypes::FAST_FORWARD,
                                   CameraBehaviour::STATIC, nullptr, true);
        break;
    case MatchEvent::FAST_FORWARD_2D:
    case MatchEvent::NORMAL_2D:
        cameras.SetCameraBehaviour(CameraTypes::MODE_2D, CameraBehaviour::STATIC, nullptr, true);
        break;
    case MatchEvent::NO_CELEBRATION:
        break;
    case MatchEvent::GOAL_CELEBRATION:
    case MatchEvent::GOAL_CELEBRATION_END:
        celebrate(moment);
        break;
    case MatchEvent::REPLAY_PART_1:
        SwitchToReplayCamera(replayPart1Camera, moment.replayGoalRight);
        break;
    case MatchEvent::REPLAY_PART_2:
        SwitchToReplayCamera(replayPart2Camera, moment.replayGoalRight);
        break;
    default:
        film(moment, CameraMode::TV);
    }
    lastEvent = event;
}

void CameraDirection::FilmSetPiece(const MatchMoment& moment) {
    const CameraTypes films = cameras.currentCamType();
    const bool isWanted = moment.setPiece && moment.cameraMode == CameraMode::TV;
    if (isWanted && films == CameraTypes::TV_CAM) {
        const float end = moment.playDirection == PlayDirection::MOVING_RIGHT_TO_LEFT ? -1 : 1;
        const ShownCamera place = SetPieceCamera(*moment.setPiece, moment.ball, end);
        MatchCamera& camera = cameras.camera(CameraTypes::SET_PIECE);
        camera.SnapTo({place.position, place.angles});
        camera.FOV = place.fieldOfView;
        cameras.SetCameraBehaviour(CameraTypes::SET_PIECE, CameraBehaviour::STATIC, nullptr, true);
        cameraRoofShown = true;
    } else if (!isWanted && films == CameraTypes::SET_PIECE) {
        film(moment, CameraMode::TV);
        cameraRoofShown = false;
    }
}

void CameraDirection::celebrate(const MatchMoment& moment) {
    if (moment.event == lastEvent || lastEvent == MatchEvent::GOAL_CELEBRATION) return;
    const bool endsShootout = moment.nextState == SHOOTOUT_CELEBRATE;
    const Vec3 hero = (endsShootout ? moment.celebrator : moment.scorer).value_or(moment.ball);
    celebrator.position = hero;
    const Vec3 place = moment.celebration.value_or(hero);
    const Vec3 edge = SetGoalCutsceneCamPosition(moment.runStart.value_or(Vec3{}), place, hero);
    const float aside = draw(), deep = draw(), luck = draw();
    crowdLookTarget = edge + Vec3{5 * aside, 3, 5 * deep};
    // Television always has somebody by the pitch; from the other places the person sometimes keeps his view.
    const bool isNear = endsShootout || moment.cameraMode == CameraMode::TV || luck <= 0.5f;
    cameraRoofShown = isNear;
    if (isNear)
        cameras.SetCameraBehaviour(CameraTypes::GOAL_CUTSCENE, CameraBehaviour::GOAL_CUTSCENE, &celebrator,
                                   false);
    else
        film(moment, moment.cameraMode);
}

namespace {

// A corner flag right before the lens would hide him: then the camera stands a little aside.
Vec3 besideFlag(Vec3 camera, Vec3 hero) {
    constexpr float clear = 2.5f; // metres
    const Vec3 flag{std::copysign(HalfLength, camera.x), 0, std::copysign(HalfWidth, camera.z)};
    const Vec3 way = direction(flat(hero - camera)), across{way.z, 0, -way.x}, toFlag = flag - camera;
    const float ahead = dot(toFlag, way), aside = dot(toFlag, across);
    if (ahead < 0 || ahead > length(hero - camera) || std::abs(aside) > clear) return camera;
    return camera + across * (aside - std::copysign(clear, aside));
}

} // namespace

Vec3 CameraDirection::SetGoalCutsceneCamPosition(Vec3 runStart, Vec3 celebration, Vec3 lookAt) {
    constexpr Vec3 Edge{57.8f, 0, 45};
    const Vec3 place = flat(celebration), way = place - flat(runStart);
    const Vec3 position = GetClosestPosToPointOnRect(place + direction(way) * 10, Edge);
    MatchCamera& camera = cameras.camera(CameraTypes::GOAL_CUTSCENE);
    camera.rig.position = besideFlag(position, flat(lookAt)) + Vec3{0, 1.45f, 0};
    camera.rig.angles = lookAngles(camera.rig.position, flat(lookAt) + Vec3{0, 1.2f, 0});
    camera.shotTime = 0;
    return position;
}

Vec3 CameraDirection::GetClosestPosToPointOnRect(Vec3 point, Vec3 bounds) {
    const auto [x, y, z] = point;
    if (std::abs(x) >= bounds.x || std::abs(z) >= bounds.z)
        return {std::clamp(x, -bounds.x, bounds.x), 0, std::clamp(z, -bounds.z, bounds.z)};
    // +z here is the near touchline; ties go to the right, the left, the far and the near edge.
    const std::array gaps = {bounds.x - x, bounds.x + x, bounds.z + z, bounds.z - z};
    const std::array<Vec3, 4> edges = {
        Vec3{bounds.x, 0, z}, {-bounds.x, 0, z}, {x, 0, -bounds.z}, {x, 0, bounds.z}};
    return edges[static_cast<std::size_t>(std::ranges::min_element(gaps) - gaps.begin())];
}

void CameraDirection::RandomiseReplayCameraAngles() {
    const auto any = [this] {
        return static_cast<ReplayCamera>(globalRand() % static_cast<unsigned>(ReplayCamera::NumCameras));
    };
    do replayPart1Camera = any();
    while (replayPart1Camera == ReplayCamera::REPLAY_BEHIND_GOAL);
    do replayPart2Camera = any();
    while (replayPart2Camera == ReplayCamera::REPLAY_FOLLOW_BALL || replayPart2Camera == replayPart1Camera);
}

// Rigs are set up for the right end; the others are their mirror images.
void CameraDirection::SwitchToReplayCamera(ReplayCamera replay, bool goalRight) {
    const auto type = static_cast<CameraTypes>(static_cast<int>(CameraTypes::REPLAY_FOLLOW_BALL)
                                               + static_cast<int>(replay));
    MatchCamera& camera = cameras.camera(type);
    cameraRoofShown = replay != ReplayCamera::REPLAY_CROWD; // which stands below it
    const float end = goalRight ? 1 : -1;
    if (replay == ReplayCamera::REPLAY_FOLLOW_BALL) {
        replayAim.position = {end * (HalfLength + 1), 1, 0};
        camera.target2 = &replayAim;
        cameras.SetCameraBehaviour(type, CameraBehaviour::REPLAY_FOLLOW_BALL, &ball, true);
        return;
    }
    const float side = replay == ReplayCamera::REPLAY_OPPOSITE_END ? -end : end;
    camera.rig.position.x = std::abs(camera.rig.position.x) * side;
    if (replay == ReplayCamera::REPLAY_GOAL_LINE) // a corner right beside it would be out of its sight
        camera.rig.position.z = std::copysign(camera.rig.position.z, -replayed.position.z);
    cameras.SetCameraBehaviour(type, CameraBehaviour::REPLAY_FOLLOW_AND_ZOOM, &replayed, false);
    camera.UpdateFollowAndZoomCamera(false, {.replayGoalLocation = goalRight}); // it begins with the play
}

// Once the ball has come to rest in the net, the eyes go to him who has put it there; those right before the
// net stay with the ball.
void CameraDirection::followReplay(const MatchMoment& moment) {
    constexpr float rests = 0.5f, found = 1.6f; // seconds after the goal
    const CameraTypes films = cameras.currentCamType();
    const bool isAtNet = films == CameraTypes::REPLAY_BEHIND_GOAL || films == CameraTypes::REPLAY_ABOVE_GOAL;
    const bool isGoal = moment.state == GOAL && moment.scorer && !isAtNet;
    sinceGoal = isGoal ? sinceGoal + moment.frameTime * moment.timeScale : 0;
    replayed.position =
        isGoal ? mix(moment.ball, *moment.scorer, smoothStep(rests, found, sinceGoal)) : moment.ball;
}

CameraDirection::Framing CameraDirection::frame(const MatchMoment& moment) const {
    const MatchCameraSetting& setting = settings.blendedCameraData();
    Framing framing{setting.leftToRightViewportLimits, {}, 0, 0, moment.ballAhead};
    if (moment.playDirection == PlayDirection::MOVING_RIGHT_TO_LEFT)
        framing = {setting.rightToLeftViewportLimits,
                   setting.rightLeftTargetOffset,
                   setting.rightLeftZoomOffset,
                   setting.rightLeftFOVOffset,
                   {}};
    if (moment.playDirection == PlayDirection::MOVING_LEFT_TO_RIGHT)
        framing = {setting.leftToRightViewportLimits,
                   setting.leftRightTargetOffset,
                   setting.leftRightZoomOffset,
                   setting.leftRightFOVOffset,
                   {}};

    constexpr float Person = 6, Crowd = 9, Restart = 12; // metres
    const auto watch = [&](Vec3 place, float height = 0) {
        framing.offset = {};
        framing.target = place;
        framing.height = height;
    };
    const Vec3 ahead = moment.ballAhead + framing.offset;
    framing.target = {std::clamp(ahead.x, -HalfLength, HalfLength), ahead.y,
                      std::clamp(ahead.z, -HalfWidth, HalfWidth)};
    if (moment.state == GOAL && moment.scorer) {
        watch(*moment.scorer, moment.scoringSide >= 0 ? Crowd : 0);
        framing.limits = Centred;
    } else if (isOneOf(moment.state, KickOffStates)) {
        watch({});
        framing.limits = {0.5f, 0.5f, 0.4f, 0.4f};
    } else if (moment.nextState == SHOOTOUT_CELEBRATE && moment.celebrator) {
        watch(*moment.celebrator, Crowd);
        framing.limits = Centred;
    } else if (moment.restart) { // from nearer than before: else people would seem to jump about
        watch(*moment.restart, Restart);
        framing.limits = Centred;
    } else if (moment.state == THROW_IN || moment.nextState == THROW_IN) {
        framing.target.z =
            std::clamp(ahead.z - 5, -HalfWidth, HalfWidth); // away from the line, into the pitch's depth
        framing.limits = Centred;
    } else if (moment.incident) {
        watch(moment.incident->middle, std::max(Person, 2 + 1.4f * moment.incident->apart));
        framing.limits = Centred;
    }
    return framing;
}

bool CameraDirection::takePenaltyCamera(const MatchMoment& moment, Anchor& aim) {
    const bool inStand = moment.cameraMode == CameraMode::Stand;
    const bool isPenalty = isOneOf(moment.state, PenaltyStates)
                           || (moment.state >= SHOOTOUT_PREPARE && moment.nextState != SHOOTOUT_CELEBRATE);
    if (!isPenalty || (!inStand && moment.cameraMode != CameraMode::TV)) return false;
    if (moment.penaltyDirection != 0) penDir = static_cast<float>(moment.penaltyDirection);
    const CameraTypes type = penDir < 0
                                 ? inStand ? CameraTypes::PENALTY_RIGHT_STAND : CameraTypes::PENALTY_RIGHT
                             : inStand ? CameraTypes::PENALTY_LEFT_STAND
                                       : CameraTypes::PENALTY_LEFT;
    const MatchCamera& penalty = cameras.camera(type);
    aim.angles = penalty.rig.angles;
    aim.scale = {penalty.FOV, 1, 0};
    return true;
}

namespace {

// How far a place lies outside of the picture's margins, squared
float beyond(MatchCamera::ViewportPoint place, const ViewportLimits& limits) {
    const float across = std::max({limits.left - place.x, place.x - 1 + limits.right, 0.0f});
    const float upwards = std::max({limits.bottom - place.y, place.y - 1 + limits.top, 0.0f});
    return across * across + upwards * upwards;
}

// How wide a camera must see to have all these places well within its picture, as far as it can
float viewFor(const MatchCamera& camera, std::initializer_list<Vec3> places) {
    constexpr float Across = 0.37f,
                    Upwards = 0.34f; // of the picture, from its middle: below stand the buttons
    constexpr float Widest = 26;     // degrees
    float reach = 0;
    for (const Vec3 place : places) {
        const auto [x, y] = camera.viewportPoint(place);
        reach = std::max({reach, std::abs(x - 0.5f) / Across, std::abs(y - 0.5f) / Upwards});
    }
    const float half = std::tan(camera.FOV * Radians / 2);
    return std::min(2 * std::atan(half * reach) / Radians, Widest);
}

} // namespace

void CameraDirection::UpdateCamera(const MatchMoment& moment) {
    ball.position = moment.ball;
    followReplay(moment);
    if (const auto hero = moment.nextState == SHOOTOUT_CELEBRATE ? moment.celebrator : moment.scorer)
        celebrator.position = *hero;
    settings.UpdateWeights(moment.ballAhead);
    const Framing framing = frame(moment);
    const bool inStand = moment.cameraMode == CameraMode::Stand;
    MatchCamera& camera = cameras.camera(inStand ? CameraTypes::STAND_CAM : CameraTypes::TV_CAM);
    Anchor& aim = inStand ? standTarget : tvTarget;
    const bool films = cameras.currentCam() == &camera;
    const bool hasLost = moment.timeScale > 1 && framing.height == 0
                         && beyond(camera.viewportPoint(moment.ball), {}) > 0; // while a dead ball is fetched
    constexpr float Close = 7; // degrees: between two close looks there are only boards
    const bool isElsewhere =
        framing.height > 0 && camera.FOV < Close && beyond(camera.viewportPoint(framing.target), {}) > 0.25f;
    const bool jumps = std::exchange(hasJumped, false);
    const bool isCut = jumps || hasLost || isElsewhere || !films;
    aimAt(framing, moment, isCut, camera, aim);
    const bool isPenalty = takePenaltyCamera(moment, aim);
    if (isCut && films) camera.SetBehaviour(&aim, CameraBehaviour::TV, true); // it doesn't swing round
    keepPace(framing, moment, isPenalty, camera);

    const float along = framing.target.x, side = along < 0 ? -1 : 1;
    panoramicTarget.position.x = side * std::pow(std::min(1.0f, std::abs(along) / 47), 1.2f) * 32;
    if (jumps) cameras.camera(CameraTypes::PANORAMIC_CAM).SnapTo(panoramicTarget);
}

// Where the camera would look, and how closely
void CameraDirection::aimAt(const Framing& framing, const MatchMoment& moment, bool isCut,
                            const MatchCamera& camera, Anchor& aim) const {
    const MatchCameraSetting& setting = settings.blendedCameraData();
    const bool inStand = moment.cameraMode == CameraMode::Stand;
    const bool isCloseUp = framing.height > 0;
    aim.position = camera.rig.position;
    aim.angles = lookAngles(camera.rig.position, framing.target + Vec3{0, isCloseUp ? 1.0f : 0.0f, 0});
    const float wider = inStand ? 1.25f : 1.0f; // a seat is nearer to the pitch
    aim.scale = {(setting.cameraFOV + framing.fieldOfView) * wider, 1,
                 inStand ? 0 : setting.cameraZoom + framing.zoom};
    constexpr float Lower = 0.07f; // of the picture: from a seat half of it would be sky
    if (inStand && !isCloseUp) aim.angles.pitch -= Lower * aim.scale.x;
    if (isCloseUp) {
        constexpr float Closest = 4; // degrees
        const float far = length(framing.target - camera.shown().position);
        aim.scale.x = std::clamp(2 * std::atan(framing.height / 2 / far) / Radians, Closest, aim.scale.x);
    } else { // near to the play, but a long pass takes its receiver along
        MatchCamera view = camera;
        if (isCut) view.SetBehaviour(&aim, CameraBehaviour::TV, true);
        aim.scale.x = std::max(aim.scale.x, viewFor(view, {moment.ball, moment.ballNext}));
    }
}

// The farther its target lies outside of the margins, the faster the camera may turn.
void CameraDirection::keepPace(const Framing& framing, const MatchMoment& moment, bool isPenalty,
                               MatchCamera& camera) {
    constexpr ViewportLimits Edge{0.15f, 0.15f, 0.1f, 0.16f}; // where a ball would soon be lost
    constexpr float Calm = 5, SpeedSmoothing = 3;             // degrees a second, and frames
    safeZone = framing.limits;
    float outside = beyond(camera.viewportPoint(framing.target), framing.limits);
    if (framing.height == 0) outside = std::max(outside, beyond(camera.viewportPoint(moment.ball), Edge));
    cameraTargetSpeed = isPenalty     ? Calm
                        : outside > 0 ? std::clamp(std::sqrt(std::max(outside, 0.01f)) * 250, 0.3f, 45.0f)
                                      : 0;
    const float step = std::max(moment.frameTime, 0.001f);
    camera.cameraMaxSpeed = std::max(0.001f, smoothDamp(camera.cameraMaxSpeed, cameraTargetSpeed,
                                                        cameraSpeedChange, SpeedSmoothing * step, step));
}

} // namespace matchview
