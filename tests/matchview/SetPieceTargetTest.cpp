#include "matchview/live/SetPieceTargetController.h"

#include <gtest/gtest.h>

TEST(SetPieceTarget, LiesOnTheGrassOrStandsInTheGoal) {
    using enum SetPieceTargetController::TargetMode;
    struct Case {
        SetPieceTargetController::TargetMode mode;
        float aimed, x, height;
        bool inGoal;
    };
    const Case cases[] = {{NO_CONSTRAINT, 55, 52, 3, true},
                          {NO_CONSTRAINT, 40, 40, 0, false},
                          {GOAL_ONLY, -30, -52, 0, true},
                          {PITCH_ONLY, 60, 52, 0, false},
                          {NO_CONSTRAINT, -54, -52, 2, true}};
    for (const Case& each : cases) {
        SetPieceTargetController target;
        target.ShowTarget({each.aimed, 0, 0}, each.mode);
        EXPECT_EQ(target.MarkerPosition().x, each.x) << each.aimed;
        EXPECT_EQ(target.MarkerPosition().z, each.height) << each.aimed;
        EXPECT_EQ(target.IsInGoalMouth(), each.inGoal) << each.aimed;
    }
}

TEST(SetPieceTarget, IsSlowerInTheAirAndEndsBesideTheGoal) {
    SetPieceTargetController target;
    target.ShowTarget({51, 0, 0}, SetPieceTargetController::NO_CONSTRAINT);
    target.currentJoystickDirection = {1, 0};
    target.Update(0.04f);
    EXPECT_FLOAT_EQ(target.SetPieceTargetPoint().x, 53); // 50 metres a second
    target.Update(0.1f);
    EXPECT_FLOAT_EQ(target.SetPieceTargetPoint().x, 54.5f); // 15
    target.ShowTarget({51, 20, 0}, SetPieceTargetController::NO_CONSTRAINT);
    target.currentJoystickDirection = {1, 0};
    for (int frame = 0; frame < 60; ++frame) target.Update(0.02f);
    EXPECT_FALSE(target.IsInGoalMouth());
    EXPECT_LT(target.MarkerPosition().x, 52);
    target.ShowTarget({0, 0, 0}, SetPieceTargetController::NO_CONSTRAINT);
    target.currentJoystickDirection = {-1, 0}; // to his own goal
    for (int frame = 0; frame < 120; ++frame) target.Update(0.02f);
    EXPECT_FALSE(target.IsInGoalMouth());
    EXPECT_GT(target.MarkerPosition().x, -52);
    target.ShowTarget({53, 0, 0}, SetPieceTargetController::GOAL_ONLY);
    target.currentJoystickDirection = {-1, -1}; // low into the corner
    for (int frame = 0; frame < 60; ++frame) target.Update(0.02f);
    EXPECT_FLOAT_EQ(target.MarkerPosition().y, 5);
}
