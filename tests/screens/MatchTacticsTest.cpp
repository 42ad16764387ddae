// What becomes of a change that the person has ordered, when the match goes another way
#include "screens/matchday/live/MatchTactics.h"

#include "competitions/FixtureTable.h"
#include "competitions/matchday/MatchInHand.h"
#include "game/UI.h"
#include "matchview/TestLiveMatch.h"
#include "online/AnalyticsLogger.h"
#include "support/OwnDevice.h"
#include "support/SmallWorld.h"
#include "tactics/TacticsController.h"
#include "tactics/Team.h"
#include "ui/Stage.h"

#include <functional>
#include <set>

namespace {

class MatchTacticsTest : public SmallWorld, public MatchWatcher {
  protected:
    const std::array<int, 18> players = AddSquad(Own);
    std::optional<TestLiveMatch> live;
    std::optional<MatchTactics> tactics;
    static constexpr float frame = 1 / 30.0f;
    ui::Element& bar = ui::stage()["Match/Tactics"];

    MatchTacticsTest() {
        Game::instance->matchInHand->g_matchday_nextfix =
            Game::instance->g_fixtures->Add({.clubId = {Own, Opponent}});
    }
    ~MatchTacticsTest() override {
        tactics.reset();
        live.reset();
        UI::ClearScreens();
        UI::ClearStack();
        for (const char* layer : {"Screens", "TopBar"}) ui::stage()[layer].shown(true);
    }
    void Begin(int seed) {
        SeFixtureInfoData fixture = equalSides(seed);
        fixture.teams[HOME].isAI = false;
        for (int slot = 0; slot < 18; ++slot) fixture.teams[HOME].players[slot + 1]->id = players[slot];
        Game::instance->matchInHand->g_tm[0].lineup = players;
        tactics.reset();
        live.emplace();
        live->watcher = this;
        // Nobody is hurt or sent off: the match would wait for the person.
        live->switches.forceFouls = {1 + cFoulResult::NO_FOUL, 1 + cFoulResult::NO_FOUL};
        live->Begin(fixture);
        tactics.emplace(ui::stage()["Match"], *live);
    }
    void Order(int on, int off) { // of their places
        live->OpenTactics();
        EXPECT_TRUE(TacticsController::GetInstance().SwapPlayers(on, off));
        bar["Confirm"].click();
    }
    void StateReached(const cState& state) override {
        if (tactics) tactics->StateReached(state.time);
    }
    void TacticsOpen() override { tactics->Open(); }
    void TacticsClosed() override { tactics->Close(); }
};

} // namespace

TEST_F(MatchTacticsTest, WhoIsPutBackStaysOnThePitch) {
    constexpr int midfielder = 7, substitute = 13;
    Begin(2);
    while (!live->tacticsAllowed) live->Frame(frame);
    Order(substitute, midfielder);
    Order(substitute, midfielder);
    while (live->ClockMinute() < 30) live->Frame(frame);
    EXPECT_TRUE(live->match->matchStats.teams[HOME].sub.empty());
    EXPECT_FALSE(TacticsController::GetInstance().IsModified());
}

TEST_F(MatchTacticsTest, ASecondLookTakesNothingBack) {
    constexpr int midfielder = 7, striker = 9, substitute = 13, other = 14; // places
    constexpr int formation = 4, place = 3;
    TacticsController& controller = TacticsController::GetInstance();
    const struct {
        const char* what;
        std::function<void()> then;
    } looks[] = {{"changes nothing", [] {}},
                 {"thinks of another one", [&] { controller.SwapPlayers(other, striker); }},
                 {"resets the page", [&] { bar["Reset"].click(); }}};
    for (const auto& [what, then] : looks) {
        SCOPED_TRACE(what);
        Begin(1);
        while (!live->tacticsAllowed) live->Frame(frame);
        live->OpenTactics();
        EXPECT_TRUE(controller.SwapPlayers(substitute, midfielder));
        controller.SetFormationID(formation);
        controller.SetNewRole(place);
        const cInstructions ordered = controller.GetTacticsReference().inst;
        bar["Confirm"].click();
        live->Frame(frame);
        live->OpenTactics();
        then();
        bar["Cancel"].click();
        while (live->ClockMinute() < 30) live->Frame(frame);
        const auto& subs = live->match->matchStats.teams[HOME].sub;
        ASSERT_EQ(subs.size(), 1u);
        EXPECT_EQ(subs[0].playerOff, midfielder + 1);
        EXPECT_EQ(live->match->getTeamTactics(HOME).inst, ordered);
    }
}

// The match is played ahead of the picture: the change is made there, and nothing waits any more.
TEST_F(MatchTacticsTest, ASecondLookOrdersNothingTwice) {
    constexpr int midfielder = 7, substitute = 13; // places
    Begin(3);
    live->settings.speedLevel = 0;
    while (!live->tacticsAllowed) live->Frame(frame);
    Order(substitute, midfielder);
    const cSquad& squad = live->match->squad(HOME);
    while (squad.hasPendingInstructions() || !live->tacticsAllowed) live->Frame(frame);
    EXPECT_TRUE(live->AwaitsChange(HOME));
    live->OpenTactics();
    bar["Cancel"].click();
    EXPECT_FALSE(squad.hasPendingInstructions());
}

TEST_F(MatchTacticsTest, AnInjuryTakesNothingBack) {
    constexpr int midfielder = 7, substitute = 13; // places
    std::set<bool> cases;                          // it is the midfielder himself, or somebody else
    for (int seed = 1; seed < 100 && cases.size() < 2; ++seed) {
        Begin(seed);
        while (!live->tacticsAllowed) live->Frame(frame);
        live->switches.forceFouls[AWAY] = 1 + cFoulResult::FOUL;
        live->switches.forceInjuries = 2; // whoever is fouled
        Order(substitute, midfielder);
        while (!live->tacticsOpen && !live->matchFinished) live->Frame(frame);
        const cTeamStats& stats = live->match->matchStats.teams[HOME];
        if (live->tacticsBreak != "injury" || !stats.sub.empty()) continue;

        bar["Cancel"].click();
        while (stats.sub.empty() && !live->tacticsOpen) live->Frame(frame);
        ASSERT_EQ(stats.sub.size(), 1u);
        EXPECT_EQ(stats.sub[0].playerOff, midfielder + 1);
        cases.insert(stats.injIDs.front() == midfielder + 1);
    }
    EXPECT_EQ(cases.size(), 2u);
}

TEST_F(MatchTacticsTest, OnlyTheFirstSubstitutionOfAMatchIsReported) {
    const EmptyDevice device;
    AnalyticsLogger::Begin();
    Begin(1);
    while (!live->tacticsAllowed) live->Frame(frame);
    Order(13, 7);
    Order(14, 8);
    const std::string events = Files::Read(Files::DataFolder() / "events.log").value_or("");
    const std::size_t first = events.find("matchSubMade");
    EXPECT_NE(first, std::string::npos);
    EXPECT_EQ(events.rfind("matchSubMade"), first);
}

TEST_F(MatchTacticsTest, TheOrderOfTheBenchStopsNobody) {
    constexpr int one = 13, other = 15;
    Begin(2);
    while (!live->tacticsAllowed) live->Frame(frame);
    Order(one, other);
    int stops = 0;
    while (live->ClockMinute() < 30) {
        live->Frame(frame);
        stops += live->match->engineState == engineStates::TACTICS_PREPARE;
    }
    EXPECT_EQ(stops, 0);
    EXPECT_FALSE(TacticsController::GetInstance().IsModified());
    EXPECT_EQ(TacticsController::GetInstance().GetPlayer(one), players[other]);
}

TEST_F(MatchTacticsTest, WhoArrangesTheBenchFirstKeepsWhatHeOrdersThen) {
    constexpr int midfielder = 7, one = 13, other = 15;
    Begin(2);
    live->settings.speedLevel = 0;
    const auto restsSoon = [&] {
        const cMatch& match = *live->match;
        return match.subAllowed(match.stateAt(match.historyLength() - 1).now.engineState);
    };
    while (!live->tacticsAllowed || !restsSoon()) live->Frame(frame);
    Order(one, other);
    Order(one, midfielder);
    const float next = live->match->nextStateTime;
    while (live->time < next) live->Frame(frame);
    EXPECT_TRUE(TacticsController::GetInstance().IsModified());
}

TEST_F(MatchTacticsTest, VisitorsInTheirSecondShirtsAreShownInThem) {
    auto& clubs = Game::instance->g_ClubData;
    clubs.at(Own).HomeColour1 = clubs.at(Opponent).HomeColour1 = "C8102E";
    clubs.at(Own).AwayColour1 = "FFFFFF";
    Game::instance->matchInHand->g_matchday_nextfix->clubId = {Opponent, Own};
    Begin(1);
    while (!live->tacticsAllowed) live->Frame(frame);
    live->OpenTactics();
    for (const char* striker : {"Tactics/Players/9/Player", "TacticsInstructions/Formation/9"})
        EXPECT_EQ(ui::stage()["Screens/Tactics"][striker]["Shirt"].colour(), HexToColour("FFFFFF"));
}

// He can't leave the pitch, and an order that says so would be refused for the rest of the match.
TEST_F(MatchTacticsTest, WhoIsSentOffBeforeHisSubstitutionKeepsNobodyElseFromBeingReplaced) {
    constexpr int midfielder = 7, hisSubstitute = 13, striker = 8, anotherStriker = 14; // places
    TacticsController& controller = TacticsController::GetInstance();
    for (int seed = 1; seed < 60; ++seed) {
        Begin(seed);
        while (!live->tacticsAllowed) live->Frame(frame);
        live->switches.forceFouls[HOME] = 1 + cFoulResult::RED;
        Order(hisSubstitute, midfielder);
        while (!live->tacticsOpen && !live->matchFinished) live->Frame(frame);
        const cTeamStats& stats = live->match->matchStats.teams[HOME];
        if (stats.rcIDs != std::vector{midfielder + 1}) continue;

        EXPECT_EQ(controller.GetPlayer(midfielder), players[midfielder]);
        live->switches.forceFouls[HOME] = 1 + cFoulResult::NO_FOUL;
        Order(anotherStriker, striker);
        while (stats.sub.empty() && !live->matchFinished) {
            live->Frame(frame);
            if (live->tacticsOpen) bar["Confirm"].click();
        }
        ASSERT_EQ(stats.sub.size(), 1u);
        EXPECT_EQ(stats.sub[0].playerOff, striker + 1);
        return;
    }
    FAIL() << "he stays on the pitch";
}
