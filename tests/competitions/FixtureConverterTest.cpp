#include "competitions/matchday/FixtureConverter.h"
#include "competitions/matchday/UserMatch.h"
#include "engine/timeline/HeadlessHost.h"
#include "engine/timeline/cMatch.h"
#include "support/BegunCareer.h"

namespace {

class FixtureConverterTest : public BegunCareer {
  protected:
    FixtureConverterTest() : BegunCareer("ENG") { Fixture::PreFixture(next, next->Time); }

    const FixtureRef next = TheGame().GetNextFixture(Game::GetCurrentUserClubID())->fixture;

    // With the same form of the day each time
    SeFixtureInfoData Load() const {
        TheGame().Random.SetSeed(1);
        return FixtureConverter::LoadFixtureIntoSE(next, next->Time, 1);
    }
};

} // namespace

TEST_F(FixtureConverterTest, MarksAreThoseOfDrawnMatches) {
    const SeFixtureInfoData input = Load();
    CareerHost<HeadlessHost> host(input.seed);
    cMatch match(input, host);
    host.Play(match);
    FixtureConverter::SaveFixtureFromSE(next, match);
    double sum = 0, players = 0;
    for (const FixtureClub& side : next->fixtureClubs) {
        for (int slot = 1; slot < 11; ++slot) {
            sum += side.playerData[slot].performance;
            ++players;
        }
    }
    EXPECT_NEAR(sum / players, 6.5, 0.6);
}
