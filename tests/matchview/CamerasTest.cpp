#include "matchview/CameraDirection.h"

#include <gtest/gtest.h>

using namespace matchview;

namespace {

MatchMoment ballAt(Vec3 place) {
    MatchMoment moment;
    moment.ball = moment.ballAhead = moment.ballNext = place;
    moment.playDirection = PlayDirection::MOVING_LEFT_TO_RIGHT;
    return moment;
}

// Films for a while, and says where the ball then is in the picture.
MatchCamera::ViewportPoint film(CameraDirection& direction, const MatchMoment& moment, int frames) {
    direction.UpdateEvents(moment);
    for (int frame = 0; frame < frames; ++frame) {
        direction.UpdateCamera(moment);
        direction.cameras.update({moment.frameTime, 1, false, true});
    }
    return direction.cameras.currentCam()->viewportPoint(moment.ball);
}

bool isSeen(MatchCamera::ViewportPoint point) {
    return point.x > 0.02f && point.x < 0.98f && point.y > 0.02f && point.y < 0.98f;
}

} // namespace

// Phones, a desktop and tablets
constexpr std::array Screens = {ViewSize{2400, 1080}, ViewSize{2160, 1080}, ViewSize{1920, 1080},
                                ViewSize{1920, 1200}, ViewSize{1920, 1440}};

TEST(Cameras, KeepTheBallInSightWhereverItIs) {
    constexpr std::pair<CameraMode, MatchEvent> Modes[] = {
        {CameraMode::TV, MatchEvent::FREE_PLAY_TV},
        {CameraMode::Panoramic, MatchEvent::FREE_PLAY_PANORAMIC},
        {CameraMode::Overview, MatchEvent::FREE_PLAY_OVERVIEW},
        {CameraMode::Stand, MatchEvent::FREE_PLAY_STAND}};
    for (const auto& [mode, event] : Modes) {
        for (const ViewSize& screen : Screens) {
            CameraDirection direction(mode, 1);
            direction.cameras.FitTo(screen);
            for (const float x : {-50.0f, -25.0f, 0.0f, 25.0f, 50.0f})
                for (const float z : {-37.0f, 0.0f, 37.0f}) {
                    MatchMoment moment = ballAt({x, 0.11f, z});
                    moment.cameraMode = mode;
                    moment.event = event;
                    EXPECT_TRUE(isSeen(film(direction, moment, 400)))
                        << static_cast<int>(mode) << " at " << x << ", " << z << ", " << screen.shape()
                        << " : 1";
                }
        }
    }
}

TEST(Cameras, AfterACutTheBallIsThereAtOnce) {
    constexpr std::pair<CameraMode, MatchEvent> Modes[] = {
        {CameraMode::TV, MatchEvent::FREE_PLAY_TV}, {CameraMode::Panoramic, MatchEvent::FREE_PLAY_PANORAMIC}};
    for (const auto& [mode, event] : Modes) {
        CameraDirection direction(mode, 1);
        MatchMoment moment = ballAt({-45, 0.11f, 10});
        moment.cameraMode = mode;
        moment.event = event;
        film(direction, moment, 400);
        moment.ball = moment.ballAhead = moment.ballNext = {45, 0.11f, 10};
        direction.TimeJumped();
        EXPECT_TRUE(isSeen(film(direction, moment, 2))) << static_cast<int>(mode);
    }
}

TEST(Cameras, TelevisionHoldsStillWhileTheBallHasRoom) {
    CameraDirection direction(CameraMode::TV, 1);
    film(direction, ballAt({0, 0.11f, 0}), 400);
    const Angles before = direction.cameras.currentCam()->rig.angles;
    film(direction, ballAt({1.5f, 0.11f, 0}), 60);
    EXPECT_NEAR(direction.cameras.currentCam()->rig.angles.yaw, before.yaw, 0.3f);
    film(direction, ballAt({30, 0.11f, 0}), 400);
    EXPECT_LT(direction.cameras.currentCam()->rig.angles.yaw, before.yaw - 10); // to the right
}

TEST(Cameras, TelevisionIsNearToThePlayAndOpensForALongPass) {
    CameraDirection direction(CameraMode::TV, 1);
    MatchMoment moment = ballAt({10, 0.11f, 0});
    film(direction, moment, 400);
    const MatchCamera& camera = *direction.cameras.currentCam();
    const auto heightOf = [&](Vec3 man) {
        return camera.viewportPoint(man + Vec3{0, 1.8f, 0}).y - camera.viewportPoint(man).y;
    };
    EXPECT_GT(heightOf(moment.ball), 0.09f); // a tenth of the picture: he can be told on a phone
    moment.ballNext = {-16, 0, 12};
    moment.ballAhead = {-3, 0, 6};
    EXPECT_FALSE(isSeen(camera.viewportPoint(moment.ballNext)));
    film(direction, moment, 400);
    EXPECT_TRUE(isSeen(camera.viewportPoint(moment.ballNext)));
}

TEST(Cameras, FilmFromTheMainStandWithTheRightEndOnTheRight) {
    CameraDirection direction(CameraMode::TV, 1);
    direction.UpdateEvents(ballAt({}));
    const MatchCamera& camera = *direction.cameras.currentCam();
    EXPECT_GT(camera.shown().position.z, HalfWidth);
    EXPECT_GT(camera.viewportPoint({10, 0, 0}).x, 0.5f);
}

TEST(Cameras, TelevisionLooksCloselyAtTheRefereeAndBackAtThePlay) {
    CameraDirection direction(CameraMode::TV, 1);
    MatchMoment moment = ballAt({10, 0.11f, 0});
    film(direction, moment, 400);
    const MatchCamera& camera = *direction.cameras.currentCam();
    const float wide = camera.shown().fieldOfView;
    moment.incident = Party{{-15, 0, -10}};
    film(direction, moment, 400);
    EXPECT_LT(camera.shown().fieldOfView, wide / 2);
    EXPECT_TRUE(isSeen(camera.viewportPoint(moment.incident->middle + Vec3{0, 1, 0})));
    moment.incident.reset();
    film(direction, moment, 400);
    EXPECT_NEAR(camera.shown().fieldOfView, wide, 0.5f);
}

TEST(Cameras, ReplaysFollowTheBallIntoEitherGoal) {
    for (const bool right : {true, false})
        for (int camera = 0; camera < static_cast<int>(ReplayCamera::NumCameras); ++camera) {
            CameraDirection direction(CameraMode::TV, 1);
            direction.replayPart1Camera = static_cast<ReplayCamera>(camera);
            MatchMoment moment = ballAt({right ? 45.0f : -45.0f, 0.4f, 3});
            moment.event = MatchEvent::REPLAY_PART_1;
            moment.replayGoalRight = right;
            direction.UpdateEvents(moment);
            for (int frame = 0; frame < 300; ++frame) {
                moment.ball.x = (right ? 1.0f : -1.0f) * (36 + static_cast<float>(frame) * 0.05f);
                direction.UpdateCamera(moment);
                direction.cameras.update({moment.frameTime, 1, false, right});
            }
            EXPECT_TRUE(isSeen(direction.cameras.currentCam()->viewportPoint(moment.ball)))
                << "camera " << camera << (right ? " right" : " left");
        }
}

TEST(Cameras, ReplaysBeginWithWhoTakesTheCorner) {
    for (const Vec3 flag : {Vec3{52, 0, 39}, {52, 0, -39}, {-52, 0, 39}, {-52, 0, -39}})
        for (int camera = 0; camera < static_cast<int>(ReplayCamera::NumCameras); ++camera) {
            CameraDirection direction(CameraMode::TV, 1);
            direction.replayPart1Camera = static_cast<ReplayCamera>(camera);
            MatchMoment moment = ballAt(flag);
            moment.event = MatchEvent::REPLAY_PART_1;
            moment.replayGoalRight = flag.x > 0;
            direction.UpdateEvents(moment);
            EXPECT_TRUE(isSeen(direction.cameras.currentCam()->viewportPoint(flag + Vec3{0, 1, 0})))
                << "camera " << camera << " at " << flag.x << ", " << flag.z;
        }
}

TEST(Cameras, BehindAHighBallThereIsStillThePitch) {
    CameraDirection direction(CameraMode::TV, 1);
    direction.replayPart1Camera = ReplayCamera::REPLAY_FOLLOW_BALL;
    MatchMoment moment = ballAt({20, 12, 3});
    moment.event = MatchEvent::REPLAY_PART_1;
    EXPECT_TRUE(isSeen(film(direction, moment, 60)));
    EXPECT_TRUE(isSeen(direction.cameras.currentCam()->viewportPoint({45, 0, 0})));
}

TEST(Cameras, TelevisionGoesNearBeforeACornerAndIsBackForTheKick) {
    for (const Vec3 flag : {Vec3{52, 0, 39}, {52, 0, -39}, {-52, 0, 39}, {-52, 0, -39}}) {
        CameraDirection direction(CameraMode::TV, 1);
        MatchMoment moment = ballAt(flag);
        const float end = flag.x > 0 ? 1 : -1;
        if (end < 0) moment.playDirection = PlayDirection::MOVING_RIGHT_TO_LEFT;
        film(direction, moment, 10);
        moment.setPiece = SetPiece::Corner;
        direction.FilmSetPiece(moment);
        const MatchCamera& near = *direction.cameras.currentCam();
        EXPECT_TRUE(isSeen(near.viewportPoint(flag + Vec3{0, 1.4f, 0}))) << "who takes it";
        EXPECT_TRUE(isSeen(near.viewportPoint({end * 46, 1, 0}))) << "and who waits for it";
        moment.setPiece.reset();
        direction.FilmSetPiece(moment);
        EXPECT_EQ(direction.cameras.currentCamType(), CameraTypes::TV_CAM);
    }
}

TEST(Cameras, TheReplayFromBehindTheGoalStaysWithTheBallInTheNet) {
    CameraDirection direction(CameraMode::TV, 1);
    direction.replayPart1Camera = ReplayCamera::REPLAY_BEHIND_GOAL;
    MatchMoment moment = ballAt({53.6f, 0.11f, -2.5f});
    moment.event = MatchEvent::REPLAY_PART_1;
    moment.state = 2; // a goal
    moment.scorer = Vec3{40, 0, 25};
    EXPECT_TRUE(isSeen(film(direction, moment, 200)));
}

TEST(Cameras, TheReplayFromAboveTheGoalKeepsAShotAlsoWithFewPicturesASecond) {
    CameraDirection direction(CameraMode::TV, 1);
    direction.replayPart1Camera = ReplayCamera::REPLAY_ABOVE_GOAL;
    MatchMoment moment = ballAt({30, 0.4f, 3});
    moment.event = MatchEvent::REPLAY_PART_1;
    moment.frameTime = 1 / 30.0f;
    film(direction, moment, 60);
    for (; moment.ball.x < HalfLength + 1.5f; moment.ball.x += 30 * moment.frameTime) {
        direction.UpdateCamera(moment);
        direction.cameras.update({moment.frameTime, 1, false, true});
        EXPECT_TRUE(isSeen(direction.cameras.currentCam()->viewportPoint(moment.ball))) << moment.ball.x;
    }
}

TEST(Cameras, ReplayAnglesDifferAndSuitTheirPart) {
    CameraDirection direction(CameraMode::TV, 3);
    for (int i = 0; i < 200; ++i) {
        direction.RandomiseReplayCameraAngles();
        ASSERT_NE(direction.replayPart1Camera, ReplayCamera::REPLAY_BEHIND_GOAL);
        ASSERT_NE(direction.replayPart2Camera, ReplayCamera::REPLAY_FOLLOW_BALL);
        ASSERT_NE(direction.replayPart1Camera, direction.replayPart2Camera);
    }
}

TEST(Cameras, ACornerFlagNeverHidesWhoCelebratesBehindIt) {
    CameraDirection direction(CameraMode::TV, 1);
    for (const float end : {-1.0f, 1.0f}) {
        for (const float side : {-1.0f, 1.0f}) {
            const Vec3 flag{end * HalfLength, 1, side * HalfWidth}, hero{end * 48.5f, 1, side * 37};
            direction.SetGoalCutsceneCamPosition({end * 35.8f, 0, side * 29}, flat(hero), hero);
            const MatchCamera& camera = direction.cameras.camera(CameraTypes::GOAL_CUTSCENE);
            const Vec3 toFlag = flat(flag - camera.rig.position), toHero = flat(hero - camera.rig.position);
            EXPECT_LT(dot(matchview::direction(toFlag), matchview::direction(toHero)), 0.996f); // 5 degrees
        }
    }
}

TEST(Cameras, TheSameRequestTwiceChangesNothing) {
    MatchCameraController cameras;
    cameras.AwakenCameras(CameraMode::TV);
    const Anchor target{{1, 2, 3}, {}, {1.5f, 1, 0}}; // a scale of 2 or less keeps the camera's own view
    cameras.SetCameraBehaviour(CameraTypes::STAND_CAM, CameraBehaviour::TV, &target, true);
    EXPECT_EQ(cameras.currentCam()->FOV, cameras.currentCam()->defaultFOV);
    cameras.camera(CameraTypes::STAND_CAM).FOV = 55;
    cameras.SetCameraBehaviour(CameraTypes::STAND_CAM, CameraBehaviour::TV, &target, true);
    EXPECT_EQ(cameras.currentCam()->FOV, 55);
    cameras.inEditorMode = true;
    cameras.SwitchToCamera(CameraTypes::OVERVIEW);
    EXPECT_EQ(cameras.currentCamType(), CameraTypes::STAND_CAM);
}

TEST(Cameras, ShowTheWholePitchAndTheWholeGoalOnEveryScreen) {
    using enum CameraTypes;
    constexpr float Post = 3.7f;
    constexpr std::pair<CameraTypes, std::array<Vec3, 2>> Sights[] = {
        {OVERVIEW, {{{-HalfLength, 0, -HalfWidth}, {HalfLength, 0, HalfWidth}}}},
        {PENALTY_LEFT, {{{HalfLength, 0, -Post}, {HalfLength, 0, Post}}}},
        {PENALTY_RIGHT, {{{-HalfLength, 0, -Post}, {-HalfLength, 0, Post}}}},
        {PENALTY_LEFT_STAND, {{{HalfLength, 0, -Post}, {HalfLength, 0, Post}}}},
        {PENALTY_RIGHT_STAND, {{{-HalfLength, 0, -Post}, {-HalfLength, 0, Post}}}}};
    MatchCameraController cameras;
    cameras.AwakenCameras(CameraMode::TV);
    for (const ViewSize& screen : Screens) { // the window is turned
        cameras.FitTo(screen);
        for (const auto& [type, places] : Sights)
            for (const Vec3 place : places)
                EXPECT_TRUE(cameras.camera(type).shown().sees(place))
                    << static_cast<int>(type) << ", " << place.x << " on " << screen.shape() << " : 1";
    }
}

TEST(Cameras, FromAboveWhoTakesACornerOrComesOnIsBesideNoPanel) {
    constexpr float Score = 0.915f, Buttons = 0.117f; // of the picture's height, from below
    constexpr float High = 2.6f, Radius = 1.6f, Waits = 40.3f, Takes = 40; // metres: a disc, and its place
    MatchCameraController cameras;
    cameras.AwakenCameras(CameraMode::TV);
    const ShownCamera flat = cameras.camera(CameraTypes::MODE_2D).shown();
    EXPECT_LT(flat.pointOf({0, High, -Waits - Radius}).y, Score);
    EXPECT_GT(flat.pointOf({HalfLength, High, Takes + Radius}).y, Buttons);
}

TEST(Cameras, CelebrationsAreFilmedFromTheEdgeOfTheGround) {
    constexpr Vec3 Edge{57.8f, 0, 45};
    EXPECT_EQ(CameraDirection::GetClosestPosToPointOnRect({50, 7, 0}, Edge), (Vec3{57.8f, 0, 0}));
    EXPECT_EQ(CameraDirection::GetClosestPosToPointOnRect({70, 0, -50}, Edge), (Vec3{57.8f, 0, -45}));
    EXPECT_EQ(CameraDirection::GetClosestPosToPointOnRect({0, 0, 0}, Edge), (Vec3{0, 0, -45}));
}

TEST(CameraSettings, BlendByTheCubeOfTheirNearness) {
    MatchCameraSetting near, far;
    near.cameraFOV = 10;
    near.pitchX = 1;
    far.cameraFOV = 20;
    far.pitchX = -5;
    MatchCameraSettingTree tree({near, far}); // and their images at -1 and 5
    tree.UpdateWeights({1, 0, 0});            // exactly on the first
    EXPECT_NEAR(tree.blendedCameraData().cameraFOV, 10, 0.001f);
    tree.UpdateWeights({0, 0, 0}); // 1, 5, 1 and 5 metres away
    EXPECT_NEAR(tree.nodes()[0].weight, 1 / 2.016f, 0.0001f);
    EXPECT_NEAR(tree.nodes()[1].weight, 0.008f / 2.016f, 0.0001f);
}

TEST(CameraSettings, MirroredNodesExchangeMarginsButOnlyTurnTheAim) {
    MatchCameraSetting node;
    node.pitchX = 10;
    node.leftToRightViewportLimits = {0.1f, 0.2f, 0.3f, 0.4f};
    node.rightToLeftViewportLimits = {0.5f, 0.6f, 0.7f, 0.8f};
    node.leftRightTargetOffset = {3, 0, 1};
    const MatchCameraSetting mirrored = MatchCameraSettingTree({node}).nodes()[1];
    EXPECT_EQ(mirrored.pitchX, -10);
    EXPECT_EQ(mirrored.leftToRightViewportLimits.left, 0.6f);
    EXPECT_EQ(mirrored.leftToRightViewportLimits.right, 0.5f);
    EXPECT_EQ(mirrored.leftToRightViewportLimits.bottom, 0.8f);
    EXPECT_EQ(mirrored.leftRightTargetOffset, (Vec3{-3, 0, 1}));
}
