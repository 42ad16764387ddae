#include "tools/MatchStudy.h"

#include "engine/TestMatch.h"
#include "engine/timeline/MatchTape.h"
#include "matchview/live/LiveMatch.h"
#include "support/OwnDevice.h"
#include "tools/MatchUnderStudy.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <optional>
#include <set>
#include <utility>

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

// The film shows any moment of a match that has been played to its end, and it is the same match.
TEST(MatchStudyTest, AFilmKnowsWhatBodiesDidFromTheFirstMinutesOn) {
    MatchStudy match;
    match.Play();
    MatchStudy film = match.Again();
    film.isFilmed = true;
    film.Play();
    EXPECT_EQ(FirstDifference(match, film), -1);
    float first = film.frames.back().time;
    for (const auto& [number, player] : film.played->match.team(HOME).players) {
        for (const cPlayerAnimation& motion : player->animationList) first = std::min(first, motion.time);
    }
    EXPECT_LT(first, 300);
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
                std::set<int> men;
                int last = 0;
                for (const MatchStudy::Receiver& receiver : option.receivers) {
                    const bool isNext = std::exchange(last, receiver.number) != receiver.number;
                    EXPECT_EQ(men.insert(receiver.number).second, isNext); // a man's places stand together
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

constexpr int OwnShape = 32;
constexpr std::array<FormationPosData, 11> Cells = {
    {{3, 0}, {0, 2}, {2, 2}, {4, 2}, {6, 2}, {3, 3}, {1, 5}, {5, 5}, {3, 6}, {2, 8}, {4, 8}}};

// Shows a match to somebody who changes his side once, aims what he can and slows a man down, and remembers
// what came of it
class Evening : public LiveMatch, public MatchWatcher {
  public:
    struct Moment {
        float time;
        int code, onBall;
        std::array<float, 3> ball;
        bool operator==(const Moment&) const = default;
    };
    std::vector<Moment> moments;
    int aimed = 0;

    explicit Evening(const SeFixtureInfoData& fixture) {
        switches.testPlayers = isTaped = true;
        watcher = this;
        settings.speedLevel = 1;
        Begin(fixture);
        isTaped = false;
        while (!matchFinished) watch();
    }

  private:
    cRand dice{5};
    bool isSlow = false;

    void watch() {
        Frame(dice.minMax(0.01f, 0.05f));
        if (CanAim() && !match->nextEngineStateInfo.has(key::aimedAt)) {
            Aim({44 * static_cast<float>(match->team(UserSide()).goalDirection), 5, 0});
            ++aimed;
        }
        if (ClockMinute() == 60 && !std::exchange(isSlow, true)) {
            Change({HOME, 9, MatchStudy::SkillNamed("Pace"), 0});
            cInstructions inst = match->getTeamTactics(AWAY).inst;
            inst.mentality = 5;
            Change(AWAY, inst);
        }
        const bool isTime = ClockMinute() == 20 && match->squad(UserSide()).numSubsMade == 0;
        if (isTime && tacticsAllowed) OpenTactics();
        if (!tacticsOpen) return;
        cTactics changes = match->getTeamTactics(UserSide());
        changes.inst.formationid = OwnShape;
        if (isTime && !changes.pending) std::swap(changes.lineUp[9], changes.lineUp[11]);
        ConfirmTactics(&changes);
    }
    void StateReached(const cState& state) override {
        const v3d ball = match->ball.getPositionAbs(state.time);
        moments.push_back(
            {state.time, state.now.engineState, state.now.playerOnBall, {ball.x, ball.y, ball.z}});
    }
    std::span<const FormationPosData> GetFormation(int id) override {
        return id == OwnShape ? Cells : LiveMatch::GetFormation(id);
    }
    float GetRand(float min, float max) override { return dice.minMax(min, max); }
    // The computer's manager brings somebody on, too.
    int GetBestSub(Side side, const TacticInfo& stands, int slotOff) override {
        return HeadlessHost::FirstFitting(match->fixtureInfo.teams[side], stands, slotOff);
    }
};

class ShownMatchTest : public OwnDevice {};

TEST_F(ShownMatchTest, GoesTheSameWayUnderTheGlass) {
    SeFixtureInfoData fixture;
    std::optional<Evening> evening;
    const auto isFull = [&] {
        const auto& [home, away] = evening->match->matchStats.teams;
        return evening->aimed > 0 && !home.sub.empty() && !away.sub.empty();
    };
    for (int seed = 1; seed == 1 || (!isFull() && seed <= 10); ++seed)
        evening.emplace(fixture = equalSides(seed));
    ASSERT_TRUE(isFull());
    const Evening& live = *evening;
    const auto& teams = live.match->matchStats.teams;
    ASSERT_EQ(live.match->squads[live.UserSide()]->currentInst.formationid, OwnShape);

    MatchStudy study;
    study.seed = fixture.seed;
    study.fixture = std::make_shared<const SeFixtureInfoData>(fixture);
    study.formations[OwnShape] = Cells;
    study.tape = std::make_shared<const MatchTape>(*live.tape);
    study.Play();
    ASSERT_EQ(study.error, "");
    EXPECT_EQ(study.SkillAt(study.frames.back().time, HOME, 9, "Pace"), 0);
    EXPECT_EQ(live.match->squads[AWAY]->currentInst.mentality, 5);
    EXPECT_EQ(study.frames.back().score, (std::array<int, 2>{teams[HOME].score, teams[AWAY].score}));
    for (const Evening::Moment& moment : live.moments) {
        const MatchStudy::State* state = study.StateAt(moment.time);
        ASSERT_EQ(
            (Evening::Moment{state->time, state->code, state->onBall, study.FrameAt(moment.time)->ball}),
            moment);
    }
}

} // namespace
