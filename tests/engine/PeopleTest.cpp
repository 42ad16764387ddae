// Runs, facings, orders, the way round the goals, and who reaches a point.
#include "BareMatch.h"

TEST(Run, ArrivesWithTheSpeedsHeMayHave) {
    const struct {
        v3d from, to, vel;
        float speed;
    } cases[] = {
        {{0, 0, 0}, {30, 0, 0}, {0, 0, 0}, 9},  {{0, 0, 0}, {30, 10, 0}, {2, 5, 0}, 6},
        {{0, 0, 0}, {-20, 5, 0}, {6, 3, 0}, 8}, {{0, 0, 0}, {1, 0, 0}, {0, 0, 0}, 9},
        {{5, 5, 0}, {25, 5, 0}, {8, -1, 0}, 4},
    };
    for (auto [from, to, vel, speed] : cases) {
        const cRun run = cRun::moveTo(from, to, vel, speed, 9);
        EXPECT_AT(run.position(run.stop), (to));
        EXPECT_LE(run.velocity(run.stop).length(), speed * 1.02f);
        const cRun timed = cRun::moveToTime(from, to, vel, 6, 9);
        EXPECT_AT(timed.position(6), (to));
    }
    v3d standing;
    cRun::moveTo({}, {0, 10, 0}, standing, 6, 9);
    EXPECT_AT(standing, {0, 1, 0});
    v3d still;
    EXPECT_FLOAT_EQ(cRun::moveTo({1, 1, 0}, {1, 1, 0}, still, 6, 9).stop, 0.01f);
}

TEST(Run, EndsRestsAndIsCut) {
    v3d vel{1, 0, 0};
    cRun run = cRun::moveTo({}, {30, 0, 0}, vel, 6, 9);
    const float arrival = run.stop;
    EXPECT_TRUE(run.stopAtEnd(6));
    EXPECT_NEAR(run.stop, arrival + 0.5f, 1e-4);
    EXPECT_AT(run.position(run.stop + 5), {30, 0, 0});
    EXPECT_AT(run.velocity(run.stop + 5), {0, 0, 0});
    EXPECT_NEAR(run.getLimit(1, 0), 30, 0.01f);
    EXPECT_NEAR(run.getLimit(-1, 0), 0, 0.01f);

    const v3d middle = run.position(3);
    EXPECT_TRUE(run.chopStart(2));
    EXPECT_AT(run.position(1), (middle));
    EXPECT_FALSE(run.chopStart(run.stop));
    run.chopEnd(1);
    EXPECT_AT(run.position(4), (middle));
    run.scale(2);
    EXPECT_EQ(run.stop, 2);
    EXPECT_AT(run.position(2), (middle));

    EXPECT_AT(cRun({}, {1, 0, 0}).position(100), {100, 0, 0}); // no end
    EXPECT_FALSE(cRun({}, {1, 0, 0}).stopAtEnd(9));
    cRun stopped = cRun::runToStop({}, {6, 0, 0}, 3);
    EXPECT_AT(stopped.position(9), {6, 0, 0});
    stopped.offsetFromPos({6, 1, 0}, 3, 0.5f, 9);
    EXPECT_GT(stopped.stop, 2);
}

TEST(NewRun, ArrivesWithTheEndSpeed) {
    const struct {
        v3d to, vel;
        float endSpeed;
    } cases[] = {
        {{30, 0, 0}, {0, 0, 0}, 0},   {{30, 5, 0}, {3, 3, 0}, 2},  {{1, 0, 0}, {0, 0, 0}, 0},
        {{0.5f, 0, 0}, {6, 0, 0}, 0}, {{-10, 0, 0}, {6, 1, 0}, 0},
    };
    for (const auto& [to, vel, endSpeed] : cases) {
        EngineClock clock{100};
        cNewRun track(clock);
        track.stop = 99;
        track.addSection(1, -vel, vel);
        const float time = track.moveToX(to, endSpeed, 9, 9);
        EXPECT_NEAR(track.stop, 100 + time, 1e-3);
        clock.simTime = 99.999f + time;
        EXPECT_NEAR(v3d::dist(track.position(0), to), 0, 0.02f) << to.ToString();
        EXPECT_NEAR(track.velocity(0).length(), endSpeed, 0.1f) << to.ToString();
    }
}

TEST(NewRun, IsCutAndGoesOnStraight) {
    EngineClock clock;
    cNewRun track(clock);
    EXPECT_AT(track.position(7), {0, 0, 0});
    EXPECT_FLOAT_EQ(track.moveToX({}, 0, 9, 9), 0.01f); // he is there
    track.teleport({5, 0, 0}, {2, 0, 0}, 10);
    track.addSection(10, {25, 0, 0}, {0, 1, 0});
    clock.simTime = 8;
    EXPECT_FALSE(track.syncToLiveTime(8));
    EXPECT_EQ(track.stop, 8);
    clock.simTime = 12;
    EXPECT_TRUE(track.syncToLiveTime(12));
    EXPECT_NEAR(track.position(0).x, 28.98f, 0.01f);
    EXPECT_TRUE(track.chopStart(11));
    EXPECT_FALSE(track.chopStart(12));
    EXPECT_NEAR(track.position(0).x, 28.98f, 0.01f);
}

TEST(NewRun, GoesAlongTheBoardsNotThroughThem) {
    BareMatch match;
    cNewRun run(match);
    run.addInsideWalls(4, {54, 0, 0}, {4, 3, 0}, {-2, 0, 0}); // he brakes too late, and comes back
    run.addInsideWalls(1, {54, 12, 0}, {-4, 3, 0}, {});
    EXPECT_AT(run.position(2), {55.7f, 6, 0});
    EXPECT_AT(run.velocity(2), {0, 3, 0});
    EXPECT_AT(run.position(4), {54, 12, 0});
    EXPECT_AT(run.position(4.5f), {52, 13.5f, 0});
    run.addInsideWalls(4, {33, 5, 0}, {6, 0, 0}, {}); // after somebody who fetches the ball there
    EXPECT_AT(run.position(9), {55.7f, 5, 0});
}

TEST(Facing, TurnsToTheAngleEitherWay) {
    for (float target : {0.5f, -0.5f, 3.0f, -3.0f, 0.05f}) {
        for (float spin : {0.0f, 4.0f, -4.0f}) {
            const cRot turn = cRot::moveTo(0, target, spin, 0, 0, 6, 60);
            EXPECT_NEAR(cRot::clamp(turn.angle(turn.stop) - target), 0, 0.01f) << target << " with " << spin;
            EXPECT_NEAR(turn.angvel(turn.stop), 0, 0.05f);
            const cRot timed = cRot::moveToTime(0, target, spin, 2, 0, 60, 120);
            EXPECT_NEAR(cRot::clamp(timed.angle(2) - target), 0, 0.02f) << target << " with " << spin;
        }
        EXPECT_NEAR(cRot::turnTime(0, target, 0, 6, 60, 0), cRot::turnTime(0, -target, 0, 6, 60, 0), 1e-5);
    }
    EXPECT_EQ(cRot::moveTo(1, 1, 0, 0, 0, 6, 60).flag, 0);
    EXPECT_NEAR(cRot::slowToStop(0, 3, 60).angle(5), 0.075f, 1e-4);
}

TEST(Facing, ArcsMayCrossTheBack) {
    constexpr float PI = 3.1415927f;
    EXPECT_NEAR(cRot::clamp(1.5f * PI), -PI / 2, 1e-5);
    EXPECT_TRUE(cRot::insideArc(PI, 3, -3));
    EXPECT_FALSE(cRot::insideArc(0, 3, -3));
    const Arc left = cRot::getKickArc(0.5f, -1);
    EXPECT_NEAR(left[0], -PI / 2 - 0.5f, 1e-5);
    Arc arc{0, 2};
    EXPECT_TRUE(cRot::arcIntersection(arc, {1, 3}));
    EXPECT_EQ(arc, (Arc{1, 2}));
    EXPECT_FALSE(cRot::arcIntersection(arc, {-2, -1}));
    float target = 9;
    EXPECT_EQ(cRot::turnTimeArc(1.5f, 1, 2, 0, target, 6, 60), 0);
    EXPECT_EQ(target, 1.5f);
    EXPECT_GT(cRot::turnTimeArc(2.5f, 1, 2, 0, target, 6, 60), 0);
    EXPECT_EQ(target, 2);
    const cRot along = cRot::rotFromRun(cRun({}, {3, 0, 0}, 4), 0, 5);
    EXPECT_NEAR(along.angle(2), PI / 2, 0.01f);
    EXPECT_EQ(cRot::rotFromRun(cRun({}, {}, 4), 0.7f, 5).angle(2), 0.7f);
}

TEST(Person, OnlyTheFirstOrderOfAStateCounts) {
    BareMatch match;
    cPerson person(match);
    EXPECT_GT(person.move({10, 0, 0}, 1, 6, 0), 1);
    EXPECT_EQ(person.move({0, 10, 0}, 1, 6, 0), 0);
    EXPECT_AT(person.run.endPosition(), {10, 0, 0});
    EXPECT_NEAR(person.effort, 6 / 9.1f, 1e-5);
    person.removeRun();
    EXPECT_FLOAT_EQ(person.move({0, 10, 0}, 0, 6, 0), 0.1f);
    EXPECT_AT(person.startPosition, {0, 10, 0});

    person.effort = 0;
    person.moveTo({20, 0, 0}, 9.1f);
    person.moveTo({0, 0, 0}, 4.55f);
    EXPECT_EQ(person.effort, 1);
}

TEST(Person, GoesRoundTheGoals) {
    const struct {
        v3d from, to, end;
    } cases[] = {
        {{45, 10, 0}, {53.7f, 3.5f, 0}, {53.2f, 3.06f, 0}}, // into the goal, but not into its net
        {{-45, -10, 0}, {-53.7f, -3.5f, 0}, {-53.2f, -3.06f, 0}},
        {{-53, 1, 0}, {0, 0, 0}, {0, 0, 0}},
        {{54.9f, 8, 0}, {54, -8, 0}, {54, -8, 0}},
        {{55, 0, 0}, {40, 0, 0}, {40, 0, 0}},
        {{-55, 0, 0}, {-53, 0, 0}, {-53, 0, 0}},
    };
    for (const auto& [from, to, end] : cases) {
        BareMatch match;
        cPerson person(match);
        person.startPosition = from;
        EXPECT_NEAR(person.move(to, 2, 0, 12), 12, 0.01f);
        EXPECT_AT(person.run.position(12), (end));
        for (float t = 0; t < 12; t += 0.05f) {
            const v3d at = person.run.position(t);
            const float depth = std::abs(at.x) - 52;
            const bool inSideNet = depth > 0 && depth < 1.8f && std::abs(std::abs(at.y) - 3.66f) < 0.1f;
            const bool inBackNet = std::abs(depth - 1.8f) < 0.1f && std::abs(at.y) < 3.66f;
            EXPECT_FALSE(inSideNet || inBackNet) << from.ToString() << " -> " << at.ToString();
        }
    }
}

TEST(Person, ReachesAPointInTimeAndIsNotCarriedPast) {
    BareMatch match;
    cPerson person(match);
    const v3d sprint{9.1f, 0, 0};
    EXPECT_TRUE(person.interceptPoint({0, 0, 1}, 0.1f, 0, {}, {}));
    EXPECT_FALSE(person.interceptPoint({10, 0, 0}, 1, 0, {}, sprint));
    EXPECT_TRUE(person.interceptPoint({9, 0, 0}, 1, 0, {}, sprint));
    EXPECT_FALSE(person.interceptPoint({2, 0, 0}, 1, 0.5f, {}, sprint));
    EXPECT_TRUE(person.interceptPoint({2, 0, 0}, 1, 3, {}, sprint));
    person.run = cRun::standStill({}, 2);
    person.setIndependent(indyTypes::FALLING, 0, 0);
    EXPECT_FALSE(person.interceptPoint({1, 0, 0}, 1.9f, 1, 0));
    EXPECT_TRUE(person.interceptPoint({1, 0, 0}, 3, 1, 0));
    EXPECT_TRUE(person.isIndependent(1.9f));
    EXPECT_FALSE(person.isIndependent(2));
}

TEST(Collisions, ThePictureKeepsPeopleApart) {
    BareMatch match;
    cPerson a(match), b(match);
    a.livePosition = {0, 0.1f, 0};
    b.livePosition = {0.3f, 0, 0};
    cPlayerCollision collision;
    collision.addPerson(b);
    collision.addPerson(a);
    collision.update(0);
    const auto drawn = [](const cPerson& who) { return who.livePosition + who.collisionInfo.offset; };
    EXPECT_NEAR(v3d::dist(drawn(a), drawn(b)), 0.5f, 1e-4) << "they stand";

    a.newRun.addSection(1, {}, {2, 0, 0});
    b.newRun.addSection(1, {}, {-2, 0, 0});
    collision.update(0);
    EXPECT_NEAR(v3d::dist(drawn(a), drawn(b)), 0.5f, 1e-4);
    EXPECT_GT(drawn(a).y, drawn(b).y) << "pushed on, not through each other";
    a.livePosition.y = -0.1f; // a bit further on the other side: he stays where he was pushed
    collision.update(0);
    EXPECT_NEAR(v3d::dist(drawn(a), drawn(b)), 0.5f, 1e-4);
    EXPECT_GT(drawn(a).y, drawn(b).y);
}
