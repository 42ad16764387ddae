#include "competitions/CompetitionClubs.h"

#include "competitions/FixtureTable.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "support/SmallWorld.h"

class CompetitionClubs : public SmallWorld {
  protected:
    static Turn Leg(short home, short away) {
        return {.Date = {}, .Fixtures = {Game::instance->g_fixtures->Add({.clubId = {home, away}})}};
    }
};

TEST_F(CompetitionClubs, ACupsClubsStandInTheOrderOfItsMatches) {
    const Cup cup{.Turns = {Leg(5, 3), Leg(3, 8), Leg(0, 0)}};
    EXPECT_EQ(Helpers::GetAllCupClubs(cup), (std::vector<short>{5, 3, 8, 0}));
}

TEST_F(CompetitionClubs, BothQualifyingRoundsAndTheGroupsMakeAContinentalCompetition) {
    ContinentalComp competition;
    competition.qualifiers.Turns = {Leg(5, 3), Leg(3, 5), Leg(5, 8), Leg(8, 5)};
    competition.groups.resize(2);
    competition.groups[0].clubid = {8, 1, 2, 4};
    competition.groups[1].clubid = {6, 7, 9, 10};
    EXPECT_EQ(Helpers::GetAllContinentalClubs(competition),
              (std::vector<short>{5, 3, 8, 1, 2, 4, 6, 7, 9, 10}));
}
