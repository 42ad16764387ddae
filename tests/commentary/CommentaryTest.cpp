// Who says what, and when: situations put on the pitch by hand, and whole matches that are listened to.
#include "commentary/CommentaryBar.h"
#include "core/Translation.h"
#include "engine/TestMatch.h"

#include <gtest/gtest.h>

#include <set>

using enum engineStates::Code;

namespace {

constexpr Colour homeShirt{0.8f, 0, 0}, awayShirt{0.9f, 0.9f, 1};
constexpr Colour black{0, 0, 0}, white{1, 1, 1};

struct Situation {
    EngineState state = PLAYER_IN_CONTROL;
    actions action = actions::NO_ACTION;
    EngineState before = PLAYER_IN_CONTROL;
    actions actionBefore = actions::NO_ACTION;
    EngineState after = PLAYER_IN_CONTROL;
    Side sideBefore = HOME;
    Side sideAfter = HOME;
    Info info{};
    Info infoBefore{};
    Info infoAfter{};
    int receiver = 10;
};

// The home side's number 9 has the ball, as he had before; a pass goes to number 10.
class CommentaryTest : public testing::Test {
  protected:
    TestMatch test;
    cMatch& match = test.match;
    cCommentary commentary{match, {homeShirt, awayShirt}};

    cCommentaryRes Say(const Situation& now) {
        match.time += 1;
        match.nextStateTime = match.time + 1;
        match.simTime = match.time;
        std::tie(match.engineState, match.prevEngineState, match.nextEngineState) =
            std::tie(now.state, now.before, now.after);
        std::tie(match.action, match.prevAction) = std::tie(now.action, now.actionBefore);
        match.teamInPlay = HOME;
        std::tie(match.prevTeamInPlay, match.nextTeamInPlay) = std::tie(now.sideBefore, now.sideAfter);
        std::tie(match.playerOnBall, match.prevPlayerOnBall, match.nextPlayerOnBall) =
            std::tuple(9, 9, now.receiver);
        std::tie(match.engineStateInfo, match.prevEngineStateInfo, match.nextEngineStateInfo) =
            std::tie(now.info, now.infoBefore, now.infoAfter);
        return commentary.updateCommentary().value_or(cCommentaryRes{"nothing new"});
    }
    std::string NameOf(Side side, int number) const {
        return match.fixtureInfo.teams[side].players[number]->surName;
    }
    static bool Has(const std::string& text, const std::string& part) { return text.find(part) != text.npos; }
};

struct Expected {
    const char* key; // or how it begins
    Situation now;
};

const cCollisionInfo::Boundary touchline{cCollisionInfo::TOUCHLINE, 0};
const Info incident{{key::team, AWAY}, {key::playerNum, 4}};
const Info offside{{key::type, "offside"}};
const Info substitution{
    {key::team, AWAY}, {key::doneTeam, AWAY}, {key::playersOff, {3, 4}}, {key::playersOn, {12, 13}}};

const Expected rules[] = {
    {"comm-ko-a-1", {.state = KICK_OFF}},
    {"comm-ht-a-1", {.state = FIRST_HALF_END}},
    {"comm-kop-half", {.state = KICK_OFF_PREPARE, .info = {{key::phase, 1}}}},
    {"comm-20-", {.state = PENALTY_PREPARE, .before = CARD_DECISION}},
    {"", {.state = PENALTY_PREPARE, .before = PLAYER_IN_CONTROL}}, // the foul was just told
    {"shotc-", {.action = actions::SHOOT}},
    {"shotc-", {.state = PENALTY}},
    {"savec-", {.state = KEEPER_MAKING_SAVE}},
    {"", {.state = KEEPER_MAKING_SAVE, .after = GOAL}},
    {"missc-", {.state = OUT_OF_PLAY, .actionBefore = actions::SHOOT}},
    {"comm-post-a-1", {.state = HITTING_POST, .info = {{key::post, meConst::KEY_postsL}}}},
    {"comm-bar-a-1", {.state = HITTING_POST, .info = {{key::post, meConst::KEY_postsBar}}}},
    {"comm-savepost-a-1",
     {.state = HITTING_POST, .before = KEEPER_MAKING_SAVE, .info = {{key::post, meConst::KEY_postsL}}}},
    {"comm-wide-t-1",
     {.state = OUT_OF_PLAY, .before = KEEPER_MAKING_SAVE, .info = {{key::boundaryInfo, touchline}}}},
    {"comm-barmiss-a-1",
     {.state = OUT_OF_PLAY, .before = HITTING_POST, .infoBefore = {{key::post, meConst::KEY_postsBar}}}},
    {"comm-runout-t-1",
     {.state = OUT_OF_PLAY, .actionBefore = actions::DRIBBLE, .info = {{key::boundaryInfo, touchline}}}},
    {"comm-wide-t-1",
     {.state = OUT_OF_PLAY, .actionBefore = actions::PASS, .info = {{key::boundaryInfo, touchline}}}},
    {"comm-3-", {.action = actions::PASS}},
    {"comm-3-", {.action = actions::LONG_BALL}},
    {"comm-p-", {.action = actions::PASS, .sideAfter = AWAY}},
    {"", {.action = actions::LONG_BALL, .sideAfter = AWAY}},
    {"comm-d-a-1", {.action = actions::DRIBBLE}},
    {"comm-p-", {.action = actions::PASS, .receiver = 9}}, // it comes back to him
    {"comm-int-a-1", {.action = actions::DRIBBLE, .sideBefore = AWAY}},
    {"comm-col-a-1", {.action = actions::DRIBBLE, .before = HITTING_POST}},
    {"", {.action = actions::HOLD_BALL}},
    {"comm-carddecision-a-1", {.state = CARD_DECISION, .info = incident}},
    {"comm-inj-assess", {.state = INJURY_ASSESS, .info = incident}}, // also right after the foul
    {"foulc-4-", {.state = YELLOW_CARD, .info = incident}},
    {"foulc-5-", {.state = SECOND_YELLOW_CARD, .info = incident}},
    {"comm-inj-withdrawal", {.state = INJURY_WITHDRAWAL, .info = incident}},
    {"comm-sub-off-1-2", {.state = SUB_START, .info = substitution}},
    {"comm-sub-on-1-2", {.state = SUB_END, .info = substitution}},
    {"", {.state = INST_START, .info = {{key::team, AWAY}, {key::instChanges, -1}}}}, // men changed, no order
    {"comm-inst", {.state = INST_START, .info = {{key::team, AWAY}, {key::instChanges, 0}}}},
    {"comm-f", {.state = INST_START, .info = {{key::team, AWAY}, {key::instChanges, 7}}}},
};

TEST_F(CommentaryTest, HasALineForEachSituation) {
    for (const auto& [key, now] : rules) {
        const cCommentaryRes said = Say(now);
        if (*key)
            EXPECT_TRUE(said.key.starts_with(key)) << said.key << " in place of " << key;
        else
            EXPECT_EQ(said.text, "") << engineStates::GetConstantName(now.state);
    }
}

TEST_F(CommentaryTest, SpeaksOncePerStateAndLeavesTheMatchAlone) {
    const int seed = match.rand.getSeed();
    EXPECT_NE(Say({.action = actions::PASS}).text, "");
    EXPECT_FALSE(commentary.updateCommentary());
    match.time += 1;
    match.playerOnBall = 0;
    EXPECT_FALSE(commentary.updateCommentary());
    EXPECT_EQ(match.rand.getSeed(), seed);
}

TEST_F(CommentaryTest, NamesTheScorerInTheColoursOfWhoeverScored) {
    const std::array<cPlayerID, 2> scorer{cPlayerID{5, AWAY}, cPlayerID{}};
    const cCommentaryRes goal = Say({.state = GOAL, .info = {{key::players, scorer}}});
    EXPECT_TRUE(goal.text.ends_with(" " + NameOf(AWAY, 5) + "!")) << goal.text;
    EXPECT_TRUE(goal.flashing);
    EXPECT_EQ(goal.colours, (std::array{awayShirt, black}));

    const Info own{{key::players, scorer}, {key::goalType, goalTypes::OWN_GOAL}};
    const cCommentaryRes gift = Say({.state = GOAL, .info = own});
    EXPECT_TRUE(gift.text.ends_with(" " + NameOf(AWAY, 5) + "!")) << gift.text;
    EXPECT_EQ(gift.colours, (std::array{homeShirt, white}));
}

TEST_F(CommentaryTest, AFoulInTheAreaIsAPenaltyAtOnce) {
    const cFoul foul{.tackledPlayer = &test.player(HOME, 9), .tackler = &test.player(AWAY, 3)};
    const auto ahead = static_cast<float>(match.team(HOME).goalDirection);
    const auto foulAt = [&](float x) {
        return Say({.action = actions::FOUL,
                    .after = FREE_KICK_PLAYER_SELECT,
                    .info = {{key::checkFoul, foul}},
                    .infoAfter = {{key::type, "foul"}, {key::foulPos, v3d{x * ahead, 5, 0}}}});
    };
    const cCommentaryRes penalty = foulAt(45);
    EXPECT_EQ(penalty.key, "comm-20-1");
    EXPECT_TRUE(penalty.flashing);
    EXPECT_TRUE(Has(penalty.text, match.fixtureInfo.teams[HOME].name)) << penalty.text;
    const std::set<std::string> nearBox{"comm-15-", "comm-18-", "foulc-0-", "foulc-1-",
                                        "foulc-15", "foulc-18", "foulc-2-", "foulc-21"};
    for (int i = 0; i < 30; ++i) {
        const cCommentaryRes freeKick = foulAt(30);
        EXPECT_TRUE(nearBox.contains(freeKick.key.substr(0, 8))) << freeKick.key;
        EXPECT_FALSE(freeKick.flashing);
    }
}

TEST_F(CommentaryTest, NobodyRunsWithAFreeKickBeforeHeShoots) {
    const std::set<std::string> inPlay{"shotc-3ALA-18-0", "shotc-3ALA-19-0", "shotc-3ALA-20-0",
                                       "shotc-3ALD-0-0",  "shotc-3ALD-1-0",  "shotc-4SLO-11-0"};
    for (int i = 0; i < 200; ++i) {
        const cCommentaryRes shot = Say({.state = FREE_KICK, .action = actions::SHOOT});
        EXPECT_FALSE(inPlay.contains(shot.key)) << shot.text;
    }
}

TEST_F(CommentaryTest, KnowsWhoCameOn) {
    const std::string text = Say({.state = SUB_END, .info = substitution}).text;
    EXPECT_TRUE(Has(text, NameOf(AWAY, 12)) && Has(text, NameOf(AWAY, 13))) << text;
}

TEST_F(CommentaryTest, CardsHaveTheirOwnColours) {
    EXPECT_EQ(Say({.state = YELLOW_CARD, .info = incident}).colours, (std::array{Colour{1, 1, 0}, black}));
    EXPECT_EQ(Say({.state = RED_CARD, .info = incident}).colours, (std::array{Colour{1, 0, 0}, white}));
}

TEST(CommentaryBar, LeavesTimeToReadUnlessSomethingMatters) {
    const cCommentaryRes pass{.text = "pass"}, run{.text = "run"}, nothing{};
    const cCommentaryRes shot{.text = "shot", .weight = Weight::Play};
    const cCommentaryRes save{.text = "save", .weight = Weight::News},
        corner{.text = "corner", .weight = Weight::News};
    CommentaryBar bar;
    const auto shownAfter = [&](float seconds, const std::optional<cCommentaryRes>& said) {
        bar.Update(said, seconds);
        return bar.Shown().text;
    };
    EXPECT_EQ(shownAfter(0, pass), "pass");
    EXPECT_EQ(shownAfter(0.5f, run), "pass");
    EXPECT_EQ(shownAfter(0.5f, nothing), "pass");
    EXPECT_EQ(shownAfter(1.2f, run), "run");
    EXPECT_EQ(shownAfter(0.1f, shot), "shot");
    EXPECT_EQ(shownAfter(0.3f, save), "shot"); // nobody has seen it yet
    EXPECT_EQ(shownAfter(0.5f, std::nullopt), "save");
    EXPECT_EQ(shownAfter(0.3f, corner), "save"); // it waits
    EXPECT_EQ(shownAfter(0.3f, pass), "save");
    EXPECT_EQ(shownAfter(1.5f, nothing), "corner");
    EXPECT_EQ(shownAfter(3, nothing), "corner");
    EXPECT_EQ(shownAfter(2, std::nullopt), "");
}

// --- Whole matches

void Listen(SeFixtureInfoData fixture, bool shootout) {
    TestHost host(fixture.seed);
    host.switches.startShootout = shootout;
    cMatch match(fixture, host);
    cCommentary commentary(match, {homeShirt, awayShirt});
    std::string last;
    int lines = 0;
    bool isSaved = false;
    while (!match.finished) {
        host.picture.time = match.update(host.picture.time + 0.2f);
        if (!match.matchRunning) match.matchRunning = match.halfTimeRun = true;
        const auto said = commentary.updateCommentary();
        if (!said || said->text.empty()) continue;
        ++lines;
        EXPECT_EQ(said->text.find_first_of("{}#"), std::string::npos) << said->key << ": " << said->text;
        EXPECT_NE(said->text, last) << said->key;
        EXPECT_FALSE(isSaved && said->key.starts_with("comm-so-miss")) << last << " " << said->text;
        isSaved = said->key.starts_with("comm-so-save");
        last = said->text;
    }
    EXPECT_GT(lines, shootout ? 20 : 500);
}

TEST(CommentaryOfAMatch, NeverLacksAWordNorSaysALineTwiceInARow) {
    for (const char* language : {"en_EN", "de_DE"}) {
        Translation::UseLanguage(language);
        Listen(equalSides(language[0]), false);
        SeFixtureInfoData cup = equalSides(7);
        cup.penalties = true;
        Listen(cup, true);
    }
    Translation::UseLanguage("en_EN");
}

} // namespace
