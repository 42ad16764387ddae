#include "engine/timeline/MatchHost.h"
#include "matchview/MatchMoment.h"
#include "matchview/figures/ClipMotions.h"
#include "matchview/figures/FigureCast.h"
#include "matchview/figures/Touch.h"
#include "tools/ClipEditor.h"

#include <gtest/gtest.h>

#include <fmt/format.h>

namespace matchview {

namespace {

float angleBetween(const Turn& a, const Turn& b) { // degrees
    const float trace = dot(a.x, b.x) + dot(a.y, b.y) + dot(a.z, b.z);
    return std::acos(std::clamp((trace - 1) / 2, -1.0f, 1.0f)) / Radians;
}

void play(FigureAnimator& animator, float seconds) {
    for (float time = 0; time < seconds; time += 0.02f) animator.Update(0.02f);
}

} // namespace

TEST(Figures, NobodySinksIntoTheGrassOrTwitches) {
    for (const Motion& motion : MotionBook::get().all()) {
        SCOPED_TRACE(motion.name);
        constexpr float Step = 0.01f;
        for (float time = motion.start(); time + Step < motion.end(); time += Step) {
            const Pose pose = motion.at(time), next = motion.at(time + Step);
            EXPECT_GT(lowestOfBody(pose), -0.06f) << time;
            for (int bone = 0; bone < ShoulderL; ++bone) { // from 1,500 degrees a second on a trunk flickers
                EXPECT_LT(angleBetween(pose.turn[bone], next.turn[bone]), 15) << bone << " at " << time;
            }
            if (HasFailure()) return;
        }
    }
}

TEST(Figures, TheBallIsMetWhereItIs) {
    for (int slot = 0; slot < ClipSlots; ++slot) {
        const Motion& motion = MotionOfClip(slot);
        if (motion.touch == TouchPart::None) continue;
        SCOPED_TRACE(fmt::format("{} {}", slot, motion.name));
        Vec3 usual = TouchPoint(motion.at(0), motion.touch);
        usual.y = std::max(usual.y, BallRadius); // no ball lies deeper
        for (const Vec3 off : {Vec3{0.10f, 0, 0}, Vec3{-0.06f, 0.04f, 0.08f}}) {
            const Vec3 ball = usual + off;
            EXPECT_LT(length(TouchPoint(Meeting(motion, 0, ball), motion.touch) - ball), 0.03f);
        }
        if (motion.touch == TouchPart::Brow || motion.touch == TouchPart::Hands) { // for a high one he jumps
            const Vec3 high = usual + Vec3{0, 0.35f, 0};
            EXPECT_LT(length(TouchPoint(Meeting(motion, 0, high), motion.touch) - high), 0.03f);
        }
        EXPECT_FLOAT_EQ(MotionTime(slot, 0.3f, 0.3f), 0); // whatever moment the record gives to the touch
        EXPECT_FLOAT_EQ(MotionTime(slot, 1, 0.3f), motion.end());
    }
}

TEST(Figures, TheMatchReckonsWithWhatTheyDo) {
    const Finding differences = ClipEditor::Check();
    EXPECT_TRUE(differences.passed) << Printed(differences);
}

// The match counts to the right of a man who is seen in 3D, whose own frame has x to his left.
TEST(Figures, TheBallLiesBesideTheFootThatPlaysIt) {
    const ClipData& pass = *MatchHost::Clips().GetClipDataReference(PlayerAnimation::PASS_SHORT);
    for (const float angle : {0.0f, 1.5f, -2.5f}) {
        for (const Foot foot : {Foot::LEFT, Foot::RIGHT}) {
            const v3d way = pass.offsetFromBall(angle, foot);
            const Vec3 ball = turnY(-facingFromEngine(angle)) * fromPitch(way.x, way.y, 0);
            EXPECT_NEAR(ball.x, foot == Foot::LEFT ? pass.right : -pass.right, 0.01f) << angle;
            EXPECT_NEAR(ball.z, pass.ahead, 0.01f) << angle;
        }
    }
}

TEST(Figures, StandingFeetStay) {
    FigureCast cast;
    const int row = cast.add({});
    FigureState state;
    float slipped = 0, stood = 0;
    Vec3 before[2];
    for (int frame = 0; frame < 1200; ++frame) { // he runs, turns and stops for 20 seconds
        constexpr float Step = 1 / 60.0f;
        const float time = frame * Step;
        state.speed = std::max(0.0f, 3.2f + 3 * std::sin(time * 0.9f));
        state.facing += 60 * std::sin(time * 0.7f) * Step;
        state.position += turnY(state.facing) * Vec3{0, 0, state.speed * Step};
        cast.pose(row, state, Step);
        for (const int side : {Left, Right}) {
            const Vec3 ball = cast.ballOfFoot(row, side);
            if (frame > 0 && ball.y < 0.045f && before[side].y < 0.045f) {
                stood += Step;
                if (length(flat(ball - before[side])) > 0.3f * Step) slipped += Step;
            }
            before[side] = ball;
        }
    }
    EXPECT_GT(stood, 5);
    EXPECT_LT(slipped / stood, 0.03f);
}

TEST(Figures, AFootTakesTheBallAlongInItsStride) {
    constexpr int Dribble = 37;
    constexpr float Step = 1 / 60.0f, Every = 0.5f, Pace = 6;
    const ClipFacts facts = FactsOfClip(Dribble);
    FigureCast cast;
    const int row = cast.add({});
    FigureState state;
    state.speed = Pace;
    int touches = 0;
    for (int frame = 0; frame < 600; ++frame) {
        const float time = frame * Step, next = Every * std::ceil(time / Every - 0.3f);
        state.position = {0, 0, Pace * time};
        const float share = facts.contactTime + (time - next) / facts.length;
        const Vec3 ball{0.1f, BallRadius, Pace * next + 0.5f};
        state.touchIn = next > time ? next - time : next + Every - time;
        state.current = {Dribble,           share, share > 0 && share < 1 ? 1.0f : 0.0f, false,
                         facts.contactTime, ball};
        cast.pose(row, state, Step);
        if (time < 2 || std::fabs(next - time) > Step / 2) continue;
        const float left = length(cast.ballOfFoot(row, Left) - ball);
        EXPECT_LT(std::min(left, length(cast.ballOfFoot(row, Right) - ball)), 0.2f) << time;
        ++touches;
    }
    EXPECT_GT(touches, 10);
}

TEST(Figures, WhoHasJumpedFallsNoFasterThanABody) {
    constexpr int Header = 8;
    constexpr float Step = 0.01f;
    FigureCast cast;
    const int row = cast.add({});
    FigureState state;
    const float touch = FactsOfClip(Header).contactTime;
    state.current = {Header, touch, 1, false, touch};
    cast.pose(row, state, Step);
    const float top = lowestOfBody(cast.body(row));
    EXPECT_GT(top, 0.5f);
    state.current = {}; // already he does something else
    const auto heightAfter = [&](int frames) {
        while (frames-- > 0) cast.pose(row, state, Step);
        return lowestOfBody(cast.body(row));
    };
    EXPECT_GT(heightAfter(10), top - 0.15f);
    EXPECT_LT(heightAfter(30), 0.02f);
}

TEST(Figures, NobodyRunsSidewaysOrBackwards) {
    struct Case {
        float speed, strafe; // as the match has him face
        bool guards;
        float most; // degrees between his front and his way
        std::optional<float> travels = {};
    };
    for (const Case& each : {Case{0, 6, false, 0}, Case{-6, 0, true, 0}, Case{0, 1, false, 90},
                             Case{-2, 0, true, 180}, Case{-4, 0, false, 180, 1.0f}}) {
        FigureCast cast;
        const int row = cast.add({});
        FigureState state;
        state.speed = each.speed, state.strafe = each.strafe, state.guards = each.guards;
        state.travels = each.travels;
        const Vec3 way{each.strafe, 0, each.speed};
        for (int frame = 0; frame < 120; ++frame) {
            state.position += way * (1 / 60.0f);
            cast.pose(row, state, 1 / 60.0f);
        }
        const float wayFacing = std::atan2(way.x, way.z) / Radians;
        const float aside = std::fabs(turnTo(wayFacing, cast.facing(row)));
        EXPECT_NEAR(aside, each.most, 6) << each.speed << " " << each.strafe;
    }
}

TEST(Figures, WhoStepsAsideDoesNotCrossHisFeet) {
    for (const float strafe : {-3.0f, 1.2f}) {
        FigureCast cast;
        const int row = cast.add({});
        FigureState state;
        state.strafe = strafe, state.playsBall = true;
        float apart = 1;
        for (int frame = 0; frame < 240; ++frame) {
            state.position.x += strafe / 60;
            cast.pose(row, state, 1 / 60.0f);
            apart = std::min(apart, cast.ballOfFoot(row, Left).x - cast.ballOfFoot(row, Right).x);
        }
        EXPECT_GT(apart, 0.1f) << strafe;
    }
}

TEST(Figures, CardsComeOneAfterTheOther) {
    FigureAnimator referee;
    referee.SetTrigger(FigureAnimator::ShowCard);
    referee.SetTrigger(FigureAnimator::ShowCard2);
    referee.Update(0.02f);
    EXPECT_FALSE(referee.ShowsCard()); // he takes it out of his pocket first
    play(referee, 1);
    EXPECT_TRUE(referee.ShowsCard());
    EXPECT_FALSE(referee.IsTag(FigureAnimator::RedCard));
    play(referee, 2.6f);
    EXPECT_TRUE(referee.ShowsCard());
    EXPECT_TRUE(referee.IsTag(FigureAnimator::RedCard));
    play(referee, 4);
    EXPECT_FALSE(referee.ShowsCard());
}

TEST(Figures, AKeeperGetsUpAfterHisDiveAndAReplayStartsAnew) {
    FigureAnimator keeper;
    keeper.SetFloat(FigureAnimator::BallSaveX, 2);
    keeper.SetFloat(FigureAnimator::BallSaveY, 1.6f);
    keeper.SetTrigger(FigureAnimator::StartDive);
    play(keeper, 0.2f);
    keeper.SetTrigger(FigureAnimator::DoFlourish); // he is glad later
    play(keeper, 0.4f);
    const Pose standing = Running({});
    EXPECT_GT(keeper.Over(standing, 0).turn[Pelvis].y.x, 0.8f); // flat in the air, to his left
    EXPECT_TRUE(keeper.IsTag(FigureAnimator::Uninterrupted));
    play(keeper, 4);
    EXPECT_FALSE(keeper.IsTag(FigureAnimator::Uninterrupted));
    EXPECT_GT(keeper.Over(standing, 0).turn[Pelvis].y.y, 0.95f);
    keeper.SetTrigger(FigureAnimator::StartDive);
    play(keeper, 0.6f);
    keeper.PlayMovement();
    EXPECT_GT(keeper.Over(standing, 0).turn[Pelvis].y.y, 0.95f);
    keeper.SetFloat(FigureAnimator::BallSaveY, 2.5f);
    keeper.SetTrigger(FigureAnimator::StartDive);
    play(keeper, 1.2f);
    EXPECT_GT(keeper.Over(standing, 0).turn[Pelvis].y.x, 0.8f); // he lies before he gets up
}

TEST(Figures, WhoLayHurtGetsUpBeforeHePassesTheTime) {
    FigureAnimator hurt;
    hurt.SetBool(FigureAnimator::Fouled, true);
    play(hurt, 1);
    hurt.SetBool(FigureAnimator::Fouled, false);
    hurt.SetBool(FigureAnimator::PassesTime, true);
    play(hurt, 0.5f);
    EXPECT_LT(hurt.Over(Running({}), 0).root.y, 0.35f); // he sits up on the grass first
    play(hurt, 1.6f);
    EXPECT_GT(hurt.Over(Running({}), 0).root.y, 0.85f);
}

TEST(Figures, WhoHasMissedHoldsHisHeadForAWhile) {
    FigureAnimator shooter;
    shooter.SetTrigger(FigureAnimator::BeUpset);
    play(shooter, 1);
    EXPECT_GT(jointOf(shooter.Over(Running({}), 0), HandR).y, 1.4f);
    play(shooter, 3);
    EXPECT_LT(jointOf(shooter.Over(Running({}), 0), HandR).y, 1.0f);
}

TEST(Figures, WhoRestedOnHisKneesStraightensAsHeSetsOff) {
    constexpr float Step = 1 / 60.0f, SetsOff = 2, Most = 2.5f; // seconds, m/s
    FigureCast cast;
    const int row = cast.add({});
    cast.animator(row).SetFloat(FigureAnimator::PastimeNum, 1);
    FigureState state;
    float lowest = 2;
    Vec3 before = cast.head(row);
    for (float time = 0; time < 4; time += Step) {
        cast.animator(row).SetBool(FigureAnimator::PassesTime, time < SetsOff);
        state.speed = std::clamp(3 * (time - SetsOff), 0.0f, 1.5f);
        cast.animator(row).Update(Step);
        cast.pose(row, state, Step);
        const Vec3 head = cast.head(row);
        if (time > 0) {
            EXPECT_LT(length(head - before), Most * Step) << time;
        }
        lowest = std::min(lowest, head.y), before = head;
    }
    EXPECT_LT(lowest, before.y - 0.15f);
}

TEST(Figures, NobodyHasTheBallInsideHisChest) {
    FigureCast cast;
    const int row = cast.add({});
    FigureState state;
    state.ballBeside = Vec3{0, 1.2f, 0.05f};
    cast.pose(row, state, 1 / 60.0f);
    const Joints joints(cast.body(row));
    const Vec3 spine = mix(joints.at[Pelvis], joints.at[Neck], 0.5f);
    EXPECT_GT(length(flat(*state.ballBeside - spine)), 0.2f);
}

TEST(Figures, OnlyThoseInSightAreDrawnAndFinelyOnlyNearby) {
    FigureCast cast;
    for (const float distance : {3.0f, 4.0f, 10.0f, 18.0f, 25.0f, 45.0f, 80.0f, -5.0f}) {
        FigureState state;
        state.position = {0, 0, -distance};
        cast.pose(cast.add({}), state, 0);
    }
    cast.see({{0, 1.7f, 0}, {}, 26});
    for (int detail = 0; detail < FigureDetails; ++detail) EXPECT_EQ(cast.drawn(detail), std::vector{detail});
}

} // namespace matchview
