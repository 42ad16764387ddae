// Which sounds the states of play make, heard by a loudspeaker that writes them down
#include "matchview/live/MatchAudio.h"

#include "engine/timeline/InfoKeys.h"
#include "platform/Sound.h"

#include <gtest/gtest.h>

#include <map>

using enum engineStates::Code;

namespace {

class MatchAudioTest : public testing::Test, protected Sound::Loudspeaker {
  protected:
    cSoundData hint;
    std::vector<std::string> heard; // once each
    std::map<std::string, float, std::less<>> volumes;
    std::map<std::string, bool> loops;
    std::map<std::string, std::string> last; // take of each
    MatchAudio audio{hint};

    MatchAudioTest() { Sound::Use(this); }
    ~MatchAudioTest() override { Sound::Use(nullptr); }

    // What a new state makes people do at once
    std::string React(cSoundData state) {
        state.startTime = hint.startTime + 10;
        state.endTime = state.startTime + 1;
        hint = state;
        heard.clear();
        audio.UpdateSound(state.startTime, false);
        return heard.empty() ? "" : heard.back();
    }
    // Sounds/match/NAME.wav, or another take of it: NAME2.wav
    static std::string NameOf(std::string_view resource) {
        const std::string_view name = resource.substr(13);
        return std::string(name.substr(0, name.find_first_of("23456789.")));
    }

    void playMusic(std::string_view) override {}
    void stopMusic() override {}
    bool isMusicPlaying() const override { return false; }
    void setMusicVolume(float) override {}
    void playOnce(std::string_view resource, float volume) override {
        EXPECT_NE(resource, std::exchange(last[NameOf(resource)], resource)) << "twice running";
        heard.push_back(NameOf(resource));
        volumes[heard.back()] = volume;
    }
    void loop(std::string_view resource, float volume) override {
        loops[NameOf(resource)] = true;
        volumes[NameOf(resource)] = volume;
    }
    void setVolume(std::string_view resource, float volume) override { volumes[NameOf(resource)] = volume; }
    void stop(std::string_view resource) override { loops[NameOf(resource)] = false; }
    void pauseAll(bool) override {}
};

TEST_F(MatchAudioTest, PeopleMakeTheirFeelingsHeard) {
    const auto lost = [](float beside) {
        return cSoundData{.engineState = OUT_OF_PLAY, .ballStartPos = {50, beside, 0}};
    };
    const auto goal = [](Side scorer, goalTypes type, bool isReplay = false) {
        return cSoundData{
            .engineState = GOAL,
            .engineStateInfo = {{key::players, {cPlayerID{9, scorer}, cPlayerID{}}}, {key::goalType, type}},
            .forcedByReplay = isReplay};
    };
    const std::pair<cSoundData, const char*> cases[] = {
        {{.engineState = GOAL}, "goal"},
        {goal(HOME, goalTypes::OPEN_PLAY), "goal"},
        {goal(AWAY, goalTypes::OPEN_PLAY), "awaygoal"},
        {goal(HOME, goalTypes::OWN_GOAL), "awaygoal"},
        {goal(HOME, goalTypes::OPEN_PLAY, true), "clapping"},
        {goal(AWAY, goalTypes::OPEN_PLAY, true), ""},
        {{.engineState = HITTING_POST}, "miss"},
        {{.engineState = KEEPER_MAKING_SAVE}, "farmiss"},
        {{.engineState = INTERCEPT, .engineStateInfo = {{key::shotBlocked, true}}}, "farmiss"},
        {lost(11.9f), "miss"},
        {lost(-12), "farmiss"},
        {lost(20), ""},
        {{.engineState = SHOOTOUT_IN_PLAY, .engineStateInfo = {{key::state, GOAL}}}, "goal"},
        {{.engineState = SHOOTOUT_IN_PLAY,
          .prevEngineState = SHOOTOUT_PENALTY,
          .engineStateInfo = {{key::state, KEEPER_MAKING_SAVE}}},
         "miss"},
        {{.engineState = SHOOTOUT_IN_PLAY,
          .prevEngineState = SHOOTOUT_PENALTY,
          .teamInPlay = AWAY,
          .engineStateInfo = {{key::state, KEEPER_MAKING_SAVE}}},
         "goal"},
        {{.engineState = FIRST_HALF_END}, "whistle"},
        {{.engineState = PLAYER_IN_CONTROL}, ""},
        {{.engineState = HITTING_POST, .forcedByReplay = true}, ""},
    };
    for (const auto& [state, sound] : cases) EXPECT_EQ(React(state), sound) << state.engineState;
}

TEST_F(MatchAudioTest, AnAwayFoulInAReplayIsSoftAndTheWhistleFollows) {
    const std::string protest = React({.action = actions::FOUL, .teamInPlay = AWAY, .forcedByReplay = true});
    EXPECT_TRUE(protest == "jeer" || protest == "boo") << protest;
    EXPECT_FLOAT_EQ(volumes[protest], 0.343f);
    audio.UpdateSound(hint.startTime + 0.2f, false);
    EXPECT_EQ(heard.size(), 1u);
    audio.UpdateSound(hint.startTime + 2.6f, false);
    EXPECT_EQ(heard.back(), "whistle");
}

TEST_F(MatchAudioTest, TheWhistleGoesWhilePeopleStandReadyToKickOff) {
    React({.engineState = KICK_OFF_PREPARE});
    EXPECT_EQ(heard.size(), 0u);
    audio.UpdateSound(hint.startTime + 3, false); // the kick comes a second later
    EXPECT_EQ(heard, std::vector<std::string>{"whistle"});
}

TEST_F(MatchAudioTest, TheRoarFollowsTheBall) {
    React({.engineState = PLAYER_IN_CONTROL, .ballStartPos = {0, 0, 0}, .ballEndPos = {-52, 0, 0}});
    EXPECT_TRUE(loops["crowd"] && loops["roar"]);
    const float atTheSpot = volumes["roar"];
    audio.UpdateSound(hint.endTime, false);
    EXPECT_FLOAT_EQ(volumes["roar"], 0.7f);
    EXPECT_LT(atTheSpot, 0.2f);
    audio.UpdateSound(hint.endTime + 60, false); // which nobody has seen
    EXPECT_LT(volumes["roar"], 0.2f);
    for (const Side scorer : {HOME, AWAY}) {
        React({.engineState = GOAL, .teamInPlay = scorer, .ballStartPos = {52, 0, 0}});
        EXPECT_EQ(volumes["roar"] > 0.2f, scorer == HOME);
    }
}

TEST_F(MatchAudioTest, EndsWithOneWhistleAndWhatPeopleMakeOfTheResult) {
    for (const auto& [winner, reaction] :
         {std::pair{HOME, "goal"}, std::pair{AWAY, "awaygoal"}, std::pair{NO_SIDE, "clapping"}}) {
        MatchAudio match(hint);
        last.clear();
        for (const EngineState state : {PLAYER_IN_CONTROL, SECOND_HALF_END}) {
            hint = {.engineState = state, .startTime = hint.startTime + 1};
            heard.clear();
            match.UpdateSound(hint.startTime, false);
        }
        for (int frame = 0; frame < 3; ++frame) match.UpdateSound(100, true, winner);
        EXPECT_EQ(heard, (std::vector<std::string>{"whistle", reaction, "leaving"}));
        EXPECT_FALSE(loops["crowd"] || loops["roar"]);
    }
}

TEST_F(MatchAudioTest, NobodyLeavesWhileACupIsLifted) {
    React({.engineState = SECOND_HALF_END});
    audio.CupIsLifted(true);
    heard.clear();
    audio.UpdateSound(100, true, AWAY);
    EXPECT_EQ(heard, std::vector<std::string>{"awaygoal"});
    for (int time = 0; time < 2; ++time) {
        EXPECT_TRUE(loops["roar"]);
        audio.SoundPause(); // the person looks elsewhere
        EXPECT_FALSE(loops["roar"]);
        audio.UpdateSound(100, true, AWAY);
    }
    EXPECT_EQ(heard.size(), 1u);
}

TEST_F(MatchAudioTest, PeopleTalkAtHalfTime) {
    React({.engineState = FIRST_HALF_END});
    audio.HalfTime();
    EXPECT_TRUE(loops["crowd"]);
    EXPECT_FALSE(loops["roar"]);
    audio.UpdateSound(hint.startTime + 1, false);
    EXPECT_TRUE(loops["roar"]);
}

TEST_F(MatchAudioTest, IsSilentWhilePausedOrSwitchedOff) {
    React({.engineState = PLAYER_IN_CONTROL});
    audio.SoundPause();
    EXPECT_FALSE(loops["crowd"] || loops["roar"]);
    audio.SoundUnPause();
    audio.UpdateSound(20, false);
    EXPECT_TRUE(loops["crowd"]);
    audio.SoundEnabled(false);
    EXPECT_EQ(React({.engineState = GOAL}), "");
    EXPECT_FALSE(loops["crowd"]);
}

} // namespace
