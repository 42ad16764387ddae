#include "tools/MatchStudy.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>

namespace {

float FirstDifference(const MatchStudy& one, const MatchStudy& other) {
    const auto isSame = [](const MatchStudy::Frame& a, const MatchStudy::Frame& b) {
        return a.time == b.time && a.ball == b.ball;
    };
    const auto [at, there] = std::ranges::mismatch(one.frames, other.frames, isSame);
    return at == one.frames.end() ? -1 : at->time;
}

// The editor promises: nothing is different before the change, and the match goes on from there.
TEST(MatchStudyTest, AChangeCountsFromItsMomentOn) {
    MatchStudy before;
    before.seed = 7;
    before.Play();
    ASSERT_TRUE(before.error.empty()) << before.error;
    ASSERT_GT(before.frames.back().clock, 90 * 60);

    MatchStudy after;
    after.seed = 7;
    const float when = before.frames[before.frames.size() / 2].time;
    for (int number = 2; number <= 11; ++number) after.changes.push_back({when, 0, number, "Passing", 0});
    after.Play();
    EXPECT_GE(FirstDifference(before, after), when);
    EXPECT_EQ(after.SkillAt(when, 0, 9, "Passing"), 0);
    EXPECT_GT(after.SkillAt(when - 1, 0, 9, "Passing"), 0);
}

TEST(MatchStudyTest, AManOnTheBallDoesWhatHeIsTold) {
    MatchStudy match;
    match.Play();
    MatchStudy changed;
    for (const MatchStudy::State& state : match.states) {
        const MatchStudy::Decision* decision = match.DecisionOf(state.time, state.side, state.onBall);
        if (state.name != "PLAYER_IN_CONTROL" || !decision || decision->chosen < 0) continue;
        for (const MatchStudy::Option& option : decision->options) {
            const bool isOther = &option != &decision->options[decision->chosen];
            if (isOther && option.judgement == MatchStudy::Judgement::Scored && state.time > 600)
                changed.orders = {{decision->made, decision->side, decision->number, option.type}};
        }
        if (!changed.orders.empty()) break;
    }
    ASSERT_FALSE(changed.orders.empty());
    changed.Play();
    EXPECT_GE(FirstDifference(match, changed), changed.orders[0].made);
}

TEST(MatchStudyTest, ASideFollowsOtherOrdersFromThenOn) {
    MatchStudy before;
    before.Play();
    MatchStudy after = before.Again();
    const float when = before.frames[before.frames.size() / 2].time;
    cInstructions inst = before.InstructionsAt(when, 0);
    inst.mentality = inst.mentality == 5 ? 1 : 5;
    after.instructions.push_back({when, 0, inst});
    after.Play();
    EXPECT_GE(FirstDifference(before, after), when);
    EXPECT_EQ(after.InstructionsAt(when, 0), inst);
    EXPECT_NE(after.InstructionsAt(when - 1, 0), inst);
}

// What is told of a pass adds up to its score.
TEST(MatchStudyTest, PartsMakeTheScoreOfAReceiver) {
    MatchStudy match;
    match.Play();
    int receivers = 0, free = 0, crossLines = 0;
    for (const MatchStudy::State& state : match.states) {
        for (const MatchStudy::Decision& decision : state.decisions) {
            for (const MatchStudy::Option& option : decision.options) {
                crossLines += option.crossLine.has_value();
                for (const MatchStudy::Receiver& receiver : option.receivers) {
                    float score = 0;
                    for (const MatchStudy::ScorePart& part : receiver.parts)
                        score = part.isFactor ? score * part.value : score + part.value;
                    ASSERT_NEAR(score, receiver.score, 0.001f * std::abs(receiver.score) + 0.001f)
                        << option.name;
                    ++receivers;
                    free += receiver.against.empty();
                }
            }
        }
    }
    EXPECT_GT(receivers, 1000);
    EXPECT_GT(free, 100);
    EXPECT_GT(crossLines, 100);
}

TEST(MatchStudyTest, WhoHasTheBallHasWeighedHisOptions) {
    MatchStudy match;
    match.Play();
    int decisions = 0;
    for (const MatchStudy::State& state : match.states) {
        if (state.name != "PLAYER_IN_CONTROL") continue;
        for (const MatchStudy::Decision& decision : state.decisions) {
            if (decision.kind != "on the ball" || decision.chosen < 0) continue;
            ++decisions;
            EXPECT_NE(decision.options.at(decision.chosen).judgement, MatchStudy::Judgement::Rejected)
                << decision.options[decision.chosen].name << " " << state.name;
        }
    }
    EXPECT_GT(decisions, 500);
}

} // namespace
