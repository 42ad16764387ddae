#include "competitions/Season.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/CompetitionConstants.h"
#include "support/BegunCareer.h"
#include "world/Association.h"

namespace {

class DutchPlayoffs : public BegunCareer {
  protected:
    DutchPlayoffs() : BegunCareer("NED") {}
};

TEST_F(DutchPlayoffs, EndBeforeTheNextSeasonBegins) {
    constexpr int SecondDivision = 67;
    const int country = TheGame().ManagedCountry;
    std::string season = "2020/2021";
    for (int year = 2021; year <= 2032; ++year) {
        Schedule& schedule = TheGame().g_season->Schedule;
        schedule.RemoveAllFixtures();
        ChosenLeague::Init(SecondDivision, Association::GetSeasonStartDate(country, season), false, season);
        const FixtureRef last = schedule.schedule.back().Fixtures.back();
        EXPECT_EQ(last->competitiontype, Constants::CONST_COMPETITION_TYPE_PROMOTION_PLAYOFF);
        EXPECT_LT(last->Time.addDays(5), DateTime(year, 7, 1)) << "the final follows the semi-finals";
        season = Season::GetNextSeasonID(season);
    }
}

} // namespace
