// What somebody reads below the picture who lets the match run as fast as it comes, and sees its best
// moments; and what he hears before
#include "screens/matchday/live/MatchVoices.h"

#include "core/Translation.h"
#include "matchview/FixtureKitHelper.h"
#include "matchview/TestLiveMatch.h"
#include "platform/Sound.h"
#include "support/OwnDevice.h"
#include "ui/Stage.h"

using enum engineStates::Code;

namespace {

struct Ears : Sound::Loudspeaker {
    int applause = 0, kicks = 0;
    std::string last;
    Ears() { Sound::Use(this); }
    ~Ears() override { Sound::Use(nullptr); }
    void playOnce(std::string_view sound, float) override {
        applause += sound.find("clapping") != sound.npos;
        kicks += sound.find("/ball") != sound.npos;
        last = sound;
    }
    void playMusic(std::string_view) override {}
    void stopMusic() override {}
    bool isMusicPlaying() const override { return false; }
    void setMusicVolume(float) override {}
    void loop(std::string_view, float) override {}
    void setVolume(std::string_view, float) override {}
    void stop(std::string_view) override {}
    void pauseAll(bool) override {}
};

class Reader : public MatchWatcher {
  public:
    std::vector<std::string> goals;            // their scorers
    std::vector<std::string> lines;            // in the order in which they stood there
    int kicks = 0, kickOffs = 0, replayed = 0; // that were told before the foot met the ball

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
            listen();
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
    Ears ears;
    TestLiveMatch live;
    FixtureKitHelper kits;
    ui::Element& line = ui::stage()["Match/Commentary"];
    std::optional<MatchVoices> voices;

    void listen() {
        constexpr float moment = 0.13f;
        if (!std::exchange(ears.kicks, 0)) return;
        const auto isTouched = [&](float from) {
            for (int i = 0; i < live.match->historyLength(); ++i) {
                const float until = live.match->stateAt(i).time - live.time;
                if (until > from && until < moment) return true;
            }
            return false;
        };
        EXPECT_TRUE(isTouched(-moment)) << live.ClockText();
        kicks += isTouched(0);
        kickOffs += isTouched(0) && live.match->engineState == KICK_OFF_DECISION;
        replayed += isTouched(0) && live.IsInReplay();
    }
};

class MatchVoicesTest : public OwnDevice {};

TEST_F(MatchVoicesTest, PeopleClapOnceWhenTheSidesComeOut) {
    struct : CutScenes {
        bool isTunnelSeen = false;
        bool IsPlaying() const override { return true; }
        bool SidesComeOut() const override { return isTunnelSeen; }
    } intro;
    Ears ears;
    TestLiveMatch live;
    live.Begin(equalSides(1));
    live.cutScenes = &intro;
    const FixtureKitHelper kits;
    MatchVoices voices(ui::stage()["Match/Commentary"], live, kits);
    voices.Update(1);
    EXPECT_EQ(ears.applause, 0);
    for (const bool isTunnelSeen : {true, true, false}) {
        intro.isTunnelSeen = isTunnelSeen;
        voices.Update(1);
        EXPECT_EQ(ears.applause, 1);
    }
}

TEST_F(MatchVoicesTest, APostIsHeardAlsoWhenTheBallGoesInWithinTheFrame) {
    Ears ears;
    TestLiveMatch live;
    live.Begin(equalSides(1));
    live.match->highlightState = cMatch::HighlightState::IN_HIGHLIGHT;
    const FixtureKitHelper kits;
    MatchVoices voices(ui::stage()["Match/Commentary"], live, kits);
    cState state;
    for (const auto& [play, reaction] : {std::pair{HITTING_POST, "/miss"}, {GOAL, "/goal"}}) {
        state.time += 0.01f;
        state.now.engineState = play;
        voices.StateReached(state);
        EXPECT_NE(ears.last.find(reaction), ears.last.npos) << ears.last;
    }
}

TEST_F(MatchVoicesTest, AKickIsToldAMomentBeforeTheFootMeetsTheBallAlsoInAReplay) {
    int kicks = 0, replayed = 0;
    for (int seed = 1; seed < 10 && replayed == 0; ++seed) {
        Reader reader(seed);
        reader.Read();
        EXPECT_GE(reader.kickOffs, 2) << "one a half, match " << seed;
        kicks += reader.kicks;
        replayed += reader.replayed;
    }
    EXPECT_GT(replayed, 0);
    EXPECT_GT(kicks, replayed);
}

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
