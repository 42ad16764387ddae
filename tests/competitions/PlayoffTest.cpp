#include "club/ManagedClubProfile.h"
#include "competitions/Season.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/CompetitionConstants.h"
#include "inbox/Message.h"
#include "support/BegunCareer.h"
#include "world/Association.h"
#include "world/LeagueData.h"

#include <ranges>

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

class GermanPlayoffs : public BegunCareer {
  protected:
    GermanPlayoffs() : BegunCareer("GER") {}
};

TEST_F(GermanPlayoffs, DecideWhetherASeasonAtTheBottomWasAFailure) {
    const Game begun = TheGame();
    const short club = Game::GetCurrentUserClubID();
    struct {
        int goals, trust;
        MessageID letter;
    } const ties[] = {{3, 50, MessageID::Comps_Next_Round}, {0, 20, MessageID::Comps_Relegated}};
    for (const auto& [goals, trust, letter] : ties) {
        Game::instance = std::make_unique<Game>(begun);
        std::vector<FixtureRef> legs = // the latest first
            TheGame().g_season->Schedule.GetRelegationPlayoffFixturesForLeague(Club::GetLeagueDataId(club));
        const short opponent = LeagueData::GetTopRatedClubsForLeague(Club::GetLeagueDataId(club), 2).back();
        legs[0]->setClubIds(club, opponent);
        legs[1]->setClubIds(opponent, club);
        for (FixtureRef leg : legs | std::views::reverse) {
            leg->homeClubId() == club ? Play(leg, goals, 1) : Play(leg, 1, goals);
            Fixture::PostMatch(leg, leg->Time);
        }
        EXPECT_EQ(TheGame().ManagedClubProfile->CurrentClubConfidence.BoardConfidence, trust);
        EXPECT_EQ(Game::CurrentManagedClub().messages.back().TemplateID, letter);
    }
}

} // namespace
