// Whole seasons of cups on every continent, played by the career itself.
#include "competitions/GameHealthCheck.h"
#include "competitions/Season.h"
#include "competitions/continental/ContinentalComp.h"
#include "competitions/cups/Cup.h"
#include "core/CompetitionConstants.h"
#include "support/BegunCareer.h"
#include "world/Club.h"

#include <set>

namespace {

class CupSeason : public BegunCareer, public testing::WithParamInterface<const char*> {
  protected:
    CupSeason() : BegunCareer(GetParam()) {}

    static void ExpectFullGroups() {
        for (const auto& [id, competition] : TheGame().g_continentalCompetitions) {
            std::set<short> clubs;
            for (const CupGroup& group : competition.groups)
                clubs.insert(group.clubid.begin(), group.clubid.end());
            EXPECT_EQ(clubs.size(), 4 * competition.groups.size()) << competition.name;
            EXPECT_FALSE(clubs.contains(0)) << competition.name;
        }
    }
};

TEST_P(CupSeason, EverybodyPlaysOnceADayUntilAllCupsAreWon) {
    const Game& game = TheGame();
    driver::PlayUntil(game.StartDate.addMonths(11));
    ExpectFullGroups();
    for (const Cup& cup : game.g_season->Cups) EXPECT_EQ(cup.InCup.size(), 1U) << cup.Name;
    for (const auto& [id, competition] : game.g_continentalCompetitions)
        EXPECT_EQ(competition.cup.InCup.size(), 1U) << competition.name;

    std::set<std::pair<short, DateTime>> days;
    for (const FixtureSet& set : game.g_season->Schedule.schedule) {
        for (FixtureRef match : set.Fixtures) {
            if (match->competitiontype == Constants::CONST_COMPETITION_TYPE_FRIENDLY) continue;
            EXPECT_GE(set.Date.hour(), 12);
            for (short club : match->clubId)
                EXPECT_TRUE(club == 0 || days.emplace(club, set.Date.date()).second) << Club::GetName(club);
        }
    }

    driver::PlayUntil(game.StartDate.addMonths(17)); // in the groups of the next season
    EXPECT_EQ(game.NumSeasonsPlayedThisSave, 1);
    ExpectFullGroups();
    for (const auto& [id, success] : GameHealthCheck::state.ContinentalGroupStageSuccess)
        EXPECT_TRUE(success) << id;
}

INSTANTIATE_TEST_SUITE_P(World, CupSeason, testing::Values("POR", "BRA", "KOR"));

} // namespace
