#include "support/BegunCareer.h"

#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"

namespace {

class Ambition : public BegunCareer {
  protected:
    Ambition() : BegunCareer("ENG") {}

    // Of a club over many years in a division
    static double Average(short club, int divisionsUp) {
        constexpr int years = 200;
        double sum = 0;
        for (int year = 0; year < years; ++year) {
            TheGame().g_ClubData.at(club).Ambition = 0;
            Club::ReviewAmbition(club, divisionsUp);
            sum += Club::GetAmbition(club);
        }
        return sum / years;
    }
};

TEST_F(Ambition, FollowsTheDivision) {
    const std::vector<short> top = Association::GetTopDivisionClubs(Game::GetCurrentUserClubAssociation());
    const short club = LeagueData::GetTopRatedClubsForLeague(Club::GetLeagueDataId(top.front()), 10).back();
    EXPECT_EQ(Club::GetAmbition(club), Club::GetAverageRatingOrig(club));
    const double usual = Average(club, 0);
    EXPECT_NEAR(usual, Club::GetAverageRatingOrig(club), 1);
    EXPECT_GT(Average(club, 1), usual + 1);
    EXPECT_LT(Average(club, -1), usual - 1);
}

TEST_F(Ambition, OfAGreatClubOutlivesLeanYears) {
    constexpr int oneLeanYear = 3, years = 200;
    const short club = Game::GetCurrentUserClubID(); // the strongest one
    for (int year = 0; year < years; ++year) {
        Club::ReviewAmbition(club, 0);
        ASSERT_GE(Club::GetAmbition(club), Club::GetAverageRatingOrig(club) - oneLeanYear);
    }
}

} // namespace
