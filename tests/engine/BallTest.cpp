// Flights, bounces, nets, walls, posts, and who holds the ball.
#include "BareMatch.h"

namespace {

p3d flightOf(const EngineClock& clock, const v3d& pos, const v3d& vel, bool checks = true) {
    p3d flight(clock, pos, vel);
    flight.preCalcSections(checks, checks);
    return flight;
}

} // namespace

TEST(BallFlight, BouncesLowerAndThenRolls) {
    EngineClock clock;
    const p3d drop = flightOf(clock, {0, 0, 1}, {2, 0, 0});
    const float fall = std::sqrt(2 / 9.81f);
    EXPECT_NEAR(drop.section(1).t, fall, 1e-5);
    EXPECT_NEAR(drop.section(1).vel.z, 9.81f * fall / 2, 1e-4);
    EXPECT_NEAR(drop.section(1).vel.x, 2 * std::exp(-0.25f * fall) * 0.9f, 1e-4);
    EXPECT_FALSE(drop.section(2).rolls());
    EXPECT_TRUE(drop.section(3).rolls()); // the third landing
    EXPECT_EQ(drop.position(5).z, 0);
    EXPECT_LT(drop.velocity(60).length(), 0.02f);

    EXPECT_EQ(flightOf(clock, {3, 4, 0}, {}).numSections(), 1); // lies still
    p3d weightless(clock, {0, 0, 1}, {1, 0, 0}, {});
    weightless.preCalcSections(true, true);
    EXPECT_EQ(weightless.numSections(), 1);
}

TEST(BallFlight, NetsCatchTheBallOnBothEnds) {
    EngineClock clock;
    for (float end : {1.0f, -1.0f}) {
        const p3d shot = flightOf(clock, {51.9f * end, 1, 1}, {25 * end, 0, 0});
        EXPECT_NEAR(shot.section(1).pos.x, 53.77f * end, 0.01f);
        EXPECT_LT(std::abs(shot.section(1).vel.x), 0.02f * 25);
        EXPECT_LT(shot.section(1).vel.x * end, 0); // falls back from it
        for (float t = 0; t < 10; t += 0.1f) EXPECT_LT(std::abs(shot.position(t).x), 53.8f);

        const p3d wide = flightOf(clock, {52 * end, 5, 0}, {2 * end, -20, 0});
        for (float t = 0; t < 10; t += 0.1f) EXPECT_GT(wide.position(t).y, 3.6f) << "into the side net";
    }
}

TEST(BallFlight, TheRoofOfTheNetSendsASlowBallBackwards) {
    EngineClock clock;
    const p3d lob = flightOf(clock, {52.1f, 0, 2.45f}, {1, 0, 0});
    const v3d before = lob.velocity(lob.section(1).t - 0.0001f);
    const v3d after = lob.section(1).vel;
    const v3d tilt{0.1736f, 0, 0.9848f};
    EXPECT_NEAR(lob.section(1).pos.z, 2.44f, 0.01f);
    EXPECT_NEAR(v3d::dot(after, tilt), v3d::dot(before, tilt) * -0.5f, 0.01f);
    EXPECT_GT(after.x, before.x);
    EXPECT_NEAR(flightOf(clock, {52, 0, 6}, {15, 0, 0}).section(1).pos.x, 55.7f, 0.01f) << "over the bar";
    const p3d cross = flightOf(clock, {49.31f, 16, 0}, {4.47f, -18.55f, 7.18f});
    EXPECT_NEAR(cross.position(9).z, 2.44f, 0.02f) << "it lies there, and doesn't fall through";
}

TEST(BallFlight, WallsKeepItInTheStadium) {
    EngineClock clock;
    for (auto [start, speed, wall] : {std::tuple{38.9f, 20.0f, 42.7f}, {-38.9f, -20, -47.3f}}) {
        const p3d out =
            flightOf(clock, {0, start, 0}, {0, speed, 0}, false); // leaves the pitch: checked anyway
        EXPECT_NEAR(out.section(1).pos.y, wall, 0.01f);
        EXPECT_NEAR(out.section(1).vel.y, out.velocity(out.section(1).t - 0.001f).y * -0.2f, 0.01f);
    }
    p3d curled(clock, {28, -15.6f, 0}, {17.7f, 30.3f, 8.3f}); // just past the goal
    curled.addForce({16.4f, -20.1f, 0});
    curled.preCalcSections(false, true);
    EXPECT_NEAR(curled.section(1).pos.x, 55.7f, 0.01f) << "and nothing stops it before";
}

TEST(BallFlight, BesideTheGoalOnlyTheBoardsStopIt) {
    EngineClock clock;
    for (float end : {1.0f, -1.0f}) {
        const p3d wide = flightOf(clock, {52.5f * end, 20, 0}, {8 * end, 0, 0});
        EXPECT_GT(wide.position(0.4f).x * end, 55) << "there is no net";
        for (float t = 0; t < 20; t += 0.1f) EXPECT_LT(wide.position(t).x * end, 55.71f);
    }
}

TEST(BallFlight, OverTheBarIsNoGoalFromWhereverItComes) {
    EngineClock clock;
    for (float end : {1.0f, -1.0f}) {
        const p3d over = flightOf(clock, {36 * end, 3, 0}, {22 * end, 0, 9});
        EXPECT_GT(over.position(20).x * end, 54);
        const p3d under = flightOf(clock, {36 * end, 3, 0}, {30 * end, 0, 3});
        EXPECT_LT(under.position(20).x * end, 54);
    }
}

TEST(BallFlight, SamplesAreItsPositions) {
    BareMatch match;
    p3d flight(match, {0, 0, 0}, {15, 3, 9});
    flight.addForce({0, 2, 0});
    flight.preCalcSections(false, false);
    flight.genPoints(match.ball, 6, meConst::gTimeStep, true);
    ASSERT_EQ(match.ball.posListLength, 182);
    for (int i = 0; i < match.ball.posListLength; ++i) {
        EXPECT_AT(match.ball.posList[i], (flight.position(static_cast<float>(i) * meConst::gTimeStep)));
    }
    for (int i : p3d::prunePoints(match.ball, 182, true)) EXPECT_LT(match.ball.posList[i].z, 2.1f);

    p3d(match, {50, 0, 3}, {20, 0, 5}).genPoints(match.ball, 1, meConst::gTimeStep);
    EXPECT_GT(match.ball.posList[match.ball.posListLength - 1].x, 52)
        << "ends with the first one off the pitch";
    EXPECT_EQ(p3d::prunePoints(match.ball, match.ball.posListLength), std::vector{0});
}

TEST(BallPath, WhatItMeetsFirst) {
    using enum cCollisionInfo::Line;
    const struct {
        v3d pos, vel;
        int post, line, side;
    } cases[] = {
        {{48, 0, 0.1f}, {20, 0, 0}, -1, GOAL, 1},
        {{-48, 0, 0.1f}, {-20, 0, 0}, -1, GOAL, 0},
        {{48, 8, 0.1f}, {20, 0, 0}, -1, GOAL_LINE, 1},
        {{0, -36, 0.1f}, {0, -20, 0}, -1, TOUCHLINE, 0},
        {{48, 3.56f, 1}, {20, 0, 0}, meConst::KEY_postsR, 0, 0},
        {{-48, -3.56f, 1}, {-20, 0, 0}, meConst::KEY_postsL, 0, 0},
        {{48, 0, 2.45f}, {40, 0, 0.5f}, meConst::KEY_postsBar, 0, 0},
    };
    BareMatch match;
    for (const auto& [pos, vel, post, line, side] : cases) {
        match.ball.kickP3d(pos, vel, false, false);
        match.ball.currentP3d.genPoints(match.ball, 2, meConst::gTimeStep);
        const auto hit =
            p3d::collidePoints(match.ball, match.ball.posListLength, true, meConst::gTimeStep, 0);
        ASSERT_TRUE(hit) << pos.ToString();
        EXPECT_EQ(hit->postIndex, post) << pos.ToString();
        EXPECT_EQ(hit->hitBoundary, post < 0);
        EXPECT_EQ(hit->boundaryInfo.line, line) << pos.ToString();
        EXPECT_EQ(hit->boundaryInfo.side, side) << pos.ToString();
        EXPECT_NEAR(v3d::dist(hit->pPos, match.ball.getPosition(hit->t)), 0, 0.02f);
        EXPECT_NEAR(hit->pVel.length(), hit->vel.length() * (post < 0 ? 1 : 0.5f), 0.01f);
    }
}

TEST(Ball, AKickReplacesWhatWasPlannedAfterIt) {
    BareMatch match;
    auto kickAt = [&](float time, const v3d& pos) {
        match.simTime = time;
        match.ball.move(pos);
    };
    kickAt(10, {1, 0, 0});
    kickAt(10.5f, {2, 0, 0});
    kickAt(12, {3, 0, 0});
    EXPECT_AT(match.ball.getPositionAbs(11), {2, 0, 0});
    match.ball.chopEnd(11);
    EXPECT_AT(match.ball.currentP3d.kickPosition, {2, 0, 0});
    kickAt(10, {4, 0, 0});
    EXPECT_AT(match.ball.getPositionAbs(13), {4, 0, 0});
    EXPECT_AT(match.ball.getPositionAbs(5), {0, 0, 0});
    EXPECT_TRUE(match.ball.chopStart(20));
    EXPECT_FALSE(match.ball.chopStart(20)) << "the last one stays";
    EXPECT_AT(match.ball.getPosition(0), {4, 0, 0});

    match.ball.kickP3d({0, 0, 3}, {5, 0, 0}, false, false);
    match.simTime = 10.2f;
    match.ball.stop();
    EXPECT_NEAR(match.ball.getPosition(1).x, 0.98f, 0.01f);
    EXPECT_EQ(match.ball.getPosition(1).z, 0);
}

TEST(Ball, RollsThroughNoBoardsWhoeverKicksIt) {
    BareMatch match;
    for (const v3d& vel : {v3d{30, 0, 0}, {-30, 2, 6}, {3, 30, 0}, {0, -35, 8}}) {
        p3d pass(match, {}, vel);
        pass.preCalcSections(false, false); // as a player reckons with it
        match.ball.kick(pass, false, false);
        for (float time = 0; time < 20; time += 0.5f) {
            const v3d at = match.ball.getPosition(time);
            EXPECT_LT(std::abs(at.x), 55.8f);
            EXPECT_LT(at.y, 42.8f);
            EXPECT_GT(at.y, -47.4f);
        }
    }
}

TEST(Ball, WhoHoldsItCarriesIt) {
    BareMatch match;
    cPerson keeper(match);
    keeper.newRun.addSection(10, {-50, 2, 0}, {1, 0, 0});
    match.ball.setPlayer(&keeper);
    match.ball.move({-50, 2, 1.5f});
    EXPECT_AT(match.ball.getPosition(2), {-48, 2, 1});
    EXPECT_AT(match.ball.getVelocity(2), {1, 0, 0});
    match.simTime = 3;
    match.ball.setPlayer(nullptr);
    match.ball.kickP3d(match.ball.getPosition(0), {20, 0, 5}, false, false);
    EXPECT_GT(match.ball.getPosition(1).x, -40);
    EXPECT_AT(match.ball.getPosition(-1), {-48, 2, 1});
}
