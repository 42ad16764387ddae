#include "club/ManagedClubProfile.h"
#include "competitions/Season.h"
#include "competitions/leagues/ChosenLeague.h"
#include "competitions/leagues/LeagueTables.h"
#include "core/CompetitionConstants.h"
#include "inbox/Message.h"
#include "inbox/Messages.h"
#include "support/BegunCareer.h"
#include "world/Association.h"
#include "world/LeagueData.h"

#include <ranges>
#include <set>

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

class EnglishPlayoffs : public BegunCareer {
  protected:
    EnglishPlayoffs() : BegunCareer("ENG") {}

    static void Win(FixtureRef match, bool byHomeClub) { Play(match, byHomeClub, !byHomeClub); }

    // Whoever stands first in the league's list of clubs wins.
    static void PlayLeagues(const ChosenLeague& league) {
        Schedule& schedule = TheGame().g_season->Schedule;
        for (const FixtureSet& set : schedule.schedule) {
            for (FixtureRef match : set.Fixtures) {
                if (match->competitiontype == Constants::CONST_COMPETITION_TYPE_LEAGUE)
                    Win(match, league.GetClubIDIndex(match->homeClubId())
                                   < league.GetClubIDIndex(match->awayClubId()));
            }
        }
        schedule.UnplayedScheduleDate = TheGame().CurrentDate.addDays(1);
        Helpers::calculateTableEntries();
    }
};

TEST_F(EnglishPlayoffs, TellEachOfTheFourHowFarHeComes) {
    using enum MessageID;
    const std::vector<MessageID> stories[] = {{Comps_Playoffs_Reached, Comps_Next_Round, Comps_Promoted},
                                              {Comps_Playoffs_Reached, Comps_Next_Round, Cup_Final_Lost},
                                              {Comps_Playoffs_Reached, Cup_Knocked_Out},
                                              {Comps_Playoffs_Reached, Cup_Knocked_Out}};
    const std::set<MessageID> fate = {Comps_Playoffs_Reached, Comps_Next_Round, Comps_Promoted,
                                      Cup_Final_Lost, Cup_Knocked_Out};
    const int country = TheGame().ManagedCountry;
    const ChosenLeague& second = *Association::GetAllLeagues(country).at(1);
    PlayLeagues(second);
    const std::vector<short> clubs = ChosenLeague::GetPromotionPlayoffTeams(second.LeagueDataID);
    ASSERT_EQ(clubs.size(), 4u);
    const Game played = TheGame();
    for (std::size_t place = 0; place < clubs.size(); ++place) {
        TheGame() = played;
        Game::CurrentManagedClub().Init(clubs[place], true);
        std::vector<MessageID> heard;
        Messages::onCreate = [&](const Message& letter) {
            if (fate.contains(letter.TemplateID)) heard.push_back(letter.TemplateID);
        };
        Season::ProcessLeaguePlayoffs(country, false);
        std::set<std::array<short, 2>> matches;
        const auto next = [&] { // the latest comes first
            const auto left =
                TheGame().g_season->Schedule.GetAllPromotionPlayoffUnplayedFixtures(second.LeagueDataID);
            return left.empty() ? FixtureRef() : left.back();
        };
        while (const FixtureRef match = next()) {
            Win(match, std::ranges::find(clubs, match->homeClubId())
                           < std::ranges::find(clubs, match->awayClubId()));
            Fixture::PostMatch(match, match->Time);
            matches.insert(match->clubId);
        }
        Season::ProcessEndOfSeason(country);
        Messages::onCreate = {};
        EXPECT_EQ(heard, stories[place]) << place;
        EXPECT_EQ(matches.size(), 5u) << "two ties on either ground, and a final";
    }
}

} // namespace
