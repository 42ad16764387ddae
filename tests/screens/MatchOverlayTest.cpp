// What stands over the picture of a live match
#include "screens/matchday/live/MatchOverlay.h"
#include "engine/TestMatch.h"
#include "matchview/live/LiveMatch.h"
#include "support/BegunCareer.h"
#include "ui/Stage.h"

namespace {

class MatchOverlayTest : public BegunCareer {
  protected:
    MatchOverlayTest() : BegunCareer("ENG") {}
    struct Host : LiveMatch {
        Host() { switches.testPlayers = true; }
        float GetRand(float min, float) override { return min; }
    };
};

TEST_F(MatchOverlayTest, WhoWasAtHomeInTheFirstLegIsTheVisitorNow) {
    SeFixtureInfoData tie = equalSides(1);
    tie.isLeg2 = true;
    tie.leg1Score = {1, 2};
    Host live;
    live.Begin(tie);
    live.match->matchStats.teams[HOME].score = 1;
    const auto next = TheGame().GetNextFixture(Game::GetCurrentUserClubID());
    ASSERT_TRUE(next);
    MatchOverlay overlay(ui::stage()["Match"], live, *next->fixture, FixtureKitHelper());
    overlay.Draw();
    EXPECT_TRUE(ui::stage()["Match/ScoreBar/Tie"].text().ends_with("3 - 1"));
}

} // namespace
