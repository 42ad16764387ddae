// Vectors, curves, boxes, dice and the places of the pitch.
#include "BareMatch.h"

#include "core/PlayerConstants.h"
#include "engine/cGameutil.h"
#include "engine/cMatchSetup.h"
#include "engine/pitch/CornerRoutines.h"

TEST(Vector, WithoutLengthItHasNoDirection) {
    EXPECT_EQ(v3d::normalize({}), v3d{});
    EXPECT_TRUE(std::isnan(v3d::angleTo({}, {1, 0, 0})));
    EXPECT_NEAR(v3d::directionXY({0, -1, 0}), 4.712389, 1e-5);
    EXPECT_NEAR(v3d::CompareDirection({1, 1, 0}, {2, 1, 0}, {5, 1, 0}), 1, 1e-6);
    EXPECT_NEAR(v3d::CompareDirection({1, 1, 0}, {2, 1, 0}, {-5, 1, 0}), 0, 1e-6);
    EXPECT_AT(v3d::rotateZ({3, 4, 0}, 3.1415927f / 2), {0, 0, 5});
}

TEST(Vector, ThePointOfASegmentNearestToAnother) {
    const v3d a{0, 0, 0}, b{10, 0, 0};
    EXPECT_AT(v3d::nearestPoint(a, b, {4, 3, 0}), {4, 0, 0});
    EXPECT_AT(v3d::nearestPoint(a, b, {14, 3, 0}), {10, 0, 0});
    EXPECT_EQ(v3d::sqDistPointLineSeg(a, b, {13, 4, 0}), 25);
    EXPECT_EQ(v3d::sqDistPointLineSeg(a, b, {5, 4, 0}), 16);

    EXPECT_EQ(v3d::minPathToLine({14, 3, 0}, a, b).intType, cMinPath::END);
    EXPECT_EQ(v3d::minPathToLine({14, 3, 0}, a, b).dPointToIntercept, 5);
    EXPECT_FALSE(v3d::minPathToLine({14, 3, 0}, a, b, true).success);
    EXPECT_EQ(v3d::minPathToLine({-3, 4, 0}, a, b).dPointToIntercept, 5);
    EXPECT_AT(v3d::minPathToLine({4, 3, 0}, a, b).vPointToIntercept, {0, -3, 0});
}

TEST(Curves, GoOnBeyondTheirEndsAndScoresDoNot) {
    using namespace cGameutil;
    const float curve[] = {0, 0, 10, 1, 20, 3};
    for (auto [t, score] : {std::pair{5.0f, 0.5f}, {15, 2}, {30, 5}, {-10, -1}}) {
        EXPECT_NEAR(scoreFromArray(t, curve), score, 1e-6) << t;
    }
    EXPECT_EQ(scoreFromArraySqrd(25, {0, 0, 10, 1}), 0.25f);
    EXPECT_EQ(limitRange(15, 20, 10), 0.5f);
    EXPECT_EQ(limitRange(5, 20, 10), 1);
    EXPECT_EQ(GetScoreBetweenLimits(5, 5, 5, 10), 0);
    EXPECT_EQ(GetScoreBetweenLimits(3, 5, 4, 10), -1);
    EXPECT_EQ(GetScoreBetweenLimits(7.5f, 5, 0, 10), 0.5f);
    EXPECT_EQ(GetScoreBetweenLimits(2.5f, 5, 0, 10), -0.5f);
    EXPECT_EQ(safeSqrt(-4), 0);
}

TEST(MatchDice, DrawWithinTheirRange) {
    cRand rand(1);
    EXPECT_FLOAT_EQ(rand.Float(), 0.016807f);
    int ends = 0;
    for (int i = 0; i < 1000; ++i) {
        const float pace = cRun::randSpeed(rand, "jog");
        EXPECT_TRUE(pace >= 4 && pace < 9);
        EXPECT_NEAR(rand.randXY(3).length(), 3, 1e-5);
        ends += rand.list({-1, 1});
        const v2d point = rand.randPointInMesh(std::array<v2d, 4>{{{0, 0}, {0, 1}, {1, 0}, {1, 1}}});
        EXPECT_TRUE(point.x >= 0 && point.x <= 1 && point.y >= 0 && point.y <= 1);
    }
    EXPECT_LT(std::abs(ends), 150);

    const int seed = rand.getSeed();
    EXPECT_EQ(cRun::randSpeed(rand, "swim"), 4);
    EXPECT_EQ(rand.getSeed(), seed);
}

TEST(PathBoxes, AWayThatOnlyTouchesIsFree) {
    const AABB box = makeAABB({4, 1}, {0, 3});
    EXPECT_EQ(box.max, (v2d{4, 3}));
    EXPECT_TRUE(lineSegVAABB({-1, 2, 0}, {5, 2, 0}, box));
    EXPECT_FALSE(lineSegVAABB({-1, 3, 0}, {5, 3, 0}, box));
    EXPECT_FALSE(lineSegVAABB({-1, 0, 0}, {1, -5, 0}, box));
    EXPECT_FALSE(pointInsideAABB({4, 2, 0}, box));
    EXPECT_AT(projectPointOutOfAABB({3.9f, 1.2f, 0}, box), {4.05f, 1.2f, 0});
    EXPECT_EQ(projectPointOutOfAABB({4, 2, 0}, box), (v3d{4, 2, 0}));
    EXPECT_EQ(getAABBAngle({0, 0}, {1, 0}), 0);
}

TEST(Pitch, HoldsWhatLeavesIt) {
    EXPECT_AT(clampToPitch({60, -45, 0}, 1), {51, -38, 0});
    EXPECT_AT(clampInsideWalls({0, -47, 0}, 0), {0, -47, 0});
    EXPECT_AT(clampInsideWalls({0, 45, 0}, 0), {0, 42.7f, 0});
    EXPECT_AT(clampVecToPitch({0, 0, 0}, {104, 0, 0}, 0), {52, 0, 0});
    EXPECT_AT(clampVecToPitch({0, 0, 0}, {104, 40, 0}, 0), {52, 20, 0});
    EXPECT_AT(clampToPenaltyArea({-30, 25, 0}, 1, -1), {-36.5f, 19.15f, 0});
}

TEST(Corners, OneTableServesAllFlags) {
    const cCornerPos nearPost = cornerDefencePos[0];
    EXPECT_AT(nearPost.target(1, {52, 39, 0}, 1), {51.5f, 3.91f, 0});
    EXPECT_AT(nearPost.target(-1, {-52, -39, 0}, 1), {-51.5f, -3.91f, 0});
    EXPECT_AT(corners[0].of(3)[0].target(1, {52, 39, 0}, 1), {15, -2, 0});
    EXPECT_AT(corners[0].of(2)[0].target(-1, {-52, 39, 0}, -1), {0, -5, 0});
}

TEST(DecisionWeights, FollowTheRole) {
    using cMatchSetup::ModDecisionWeights;
    const DecisionWeights stopper = ModDecisionWeights(Constants::CONST_POSITION_DESC_STOPPER);
    EXPECT_FLOAT_EQ(stopper.clear, 621.5f);
    EXPECT_EQ(stopper.standOff, 300);
    EXPECT_EQ(ModDecisionWeights(Constants::CONST_POSITION_DESC_TARGET_MAN).hold, 24000);
    EXPECT_EQ(ModDecisionWeights(26).standOff, 200); // nobody's role
}
