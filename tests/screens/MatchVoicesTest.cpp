// What somebody reads below the picture who lets the match run as fast as it comes, and sees its best moments
#include "screens/matchday/live/MatchVoices.h"

#include "core/Translation.h"
#include "engine/TestMatch.h"
#include "matchview/FixtureKitHelper.h"
#include "matchview/live/LiveMatch.h"
#include "support/OwnDevice.h"
#include "ui/Stage.h"

using enum engineStates::Code;

namespace {

class Reader : public MatchWatcher {
  public:
    std::vector<std::string> goals; // their scorers
    std::vector<std::string> lines; // in the order in which they stood there

    explicit Reader(int seed) {
        live.watcher = this;
        live.Begin(equalSides(seed));
        voices.emplace(line, live, kits);
    }
    void Read() {
        constexpr float frame = 1 / 30.0f;
        while (!live.matchFinished) {
            live.Frame(frame);
            if (live.tacticsOpen) live.ConfirmTactics(nullptr);
            voices->Update(frame);
            if (line.shown() && (lines.empty() || lines.back() != line.text())) lines.push_back(line.text());
        }
    }
    void StateReached(const cState& state) override {
        if (voices) voices->StateReached(state);
        if (state.now.engineState != GOAL) return;
        const cPlayerID scorer = state.now.engineStateInfo.at(key::players)[0];
        goals.push_back(live.match->fixtureInfo.teams[scorer.team].players[scorer.playerNum]->surName);
    }

  private:
    struct Host : LiveMatch {
        cRand dice{1};
        Host() { switches.testPlayers = true; }
        float GetRand(float min, float max) override { return dice.minMax(min, max); }
    };
    Host live;
    FixtureKitHelper kits;
    ui::Element& line = ui::stage()["Match/Commentary"];
    std::optional<MatchVoices> voices;
};

class MatchVoicesTest : public OwnDevice {};

TEST_F(MatchVoicesTest, WhoeverHurriesStillReadsOfEveryGoalAndOfTheEnd) {
    std::size_t goals = 0;
    for (int seed = 1; seed < 10 && goals < 3; ++seed) {
        Reader reader(seed);
        reader.Read();
        goals += reader.goals.size();
        for (const std::string& scorer : reader.goals) {
            const auto isTold = [&](const std::string& text) { return text.ends_with(" " + scorer + "!"); };
            EXPECT_TRUE(std::ranges::any_of(reader.lines, isTold)) << scorer << ", match " << seed;
        }
        ASSERT_FALSE(reader.lines.empty());
        bool isEnd = reader.lines.back() == Translation::GetText("comm-ft-a-1");
        for (int i = 2; i <= 4; ++i)
            isEnd |= reader.lines.back() == Translation::GetText("comm-ft-a-1." + std::to_string(i));
        EXPECT_TRUE(isEnd) << reader.lines.back();
    }
    EXPECT_GE(goals, 3u);
}

} // namespace
