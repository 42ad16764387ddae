// How a league's season is laid out over the year, and the friendlies before it.
#include "competitions/Season.h"
#include "competitions/cups/Cup.h"
#include "competitions/leagues/ChosenLeague.h"
#include "core/CompetitionConstants.h"
#include "core/DateText.h"
#include "support/BegunCareer.h"
#include "world/Association.h"
#include "world/Club.h"
#include "world/LeagueData.h"

#include <algorithm>
#include <map>
#include <set>

using namespace Constants;

namespace {

std::vector<FixtureRef> Matches(int type) {
    std::vector<FixtureRef> matches;
    for (const FixtureSet& set : Game::instance->g_season->Schedule.schedule) {
        std::ranges::copy_if(set.Fixtures, std::back_inserter(matches),
                             [&](FixtureRef match) { return match->competitiontype == type; });
    }
    return matches;
}

void ExpectNobodyTwiceADay() {
    std::set<std::pair<DateTime, short>> playing;
    for (const FixtureSet& set : Game::instance->g_season->Schedule.schedule) {
        for (FixtureRef match : set.Fixtures) {
            for (short club : match->clubId) {
                if (club == 0) continue;
                EXPECT_TRUE(playing.insert({set.Date.date(), club}).second)
                    << Club::GetName(club) << " plays twice on " << Helpers::GetCurrentDateString(set.Date);
            }
        }
    }
}

class EnglishCalendar : public BegunCareer {
  protected:
    EnglishCalendar() : BegunCareer("ENG") {}
};

TEST_F(EnglishCalendar, EverybodyMeetsEverybodyAtHomeAndAway) {
    std::map<int, std::set<std::pair<short, short>>> pairings;
    std::map<int, std::map<int, std::set<short>>> rounds;
    std::map<int, std::set<DateTime>> lastHours;
    for (FixtureRef match : Matches(CONST_COMPETITION_TYPE_LEAGUE)) {
        const int league = match->competitionid;
        EXPECT_TRUE(pairings[league].emplace(match->homeClubId(), match->awayClubId()).second);
        for (short club : match->clubId) EXPECT_TRUE(rounds[league][match->dateoffset].insert(club).second);
        if (match->finalCompetitionFixture) lastHours[league].insert(match->Time);
    }
    ASSERT_EQ(pairings.size(), 5u);
    for (const auto& [league, pairs] : pairings) {
        const std::size_t clubs = ChosenLeague::GetNumTeams(league);
        EXPECT_EQ(pairs.size(), clubs * (clubs - 1));
        EXPECT_EQ(rounds[league].size(), 2 * (clubs - 1));
        EXPECT_EQ(lastHours[league].size(), 1u) << "the last round kicks off together";
    }
}

TEST_F(EnglishCalendar, NobodyPlaysAtChristmasOrTwiceADay) {
    ExpectNobodyTwiceADay();
    EXPECT_TRUE(TheGame().g_season->Schedule.getFixtureSetsForDateDay(DateTime(2020, 12, 25)).empty());
}

// --- The weekend as television wants it

class Weekend : public BegunCareer {
  protected:
    using Hours = std::map<std::string, int>;
    using BegunCareer::BegunCareer;

    // Of most rounds of the top division: now and then a match makes way for another.
    static Hours UsualRound() {
        const int league = Association::GetTopDivision(TheGame().ManagedCountry)->LeagueID;
        std::map<int, Hours> rounds;
        for (FixtureRef match : Matches(CONST_COMPETITION_TYPE_LEAGUE)) {
            if (match->competitionid == league)
                ++rounds[match->dateoffset][Helpers::FormatDayAndTimeForVersion(match->Time)];
        }
        std::map<Hours, int> frequency;
        for (const auto& [round, hours] : rounds) ++frequency[hours];
        return std::ranges::max_element(frequency, {}, [](const auto& each) { return each.second; })->first;
    }
};
struct ItalianWeekend : Weekend {
    ItalianWeekend() : Weekend("ITA") {}
};
struct SpanishWeekend : Weekend {
    SpanishWeekend() : Weekend("ESP") {}
};

TEST_F(ItalianWeekend, IsPlayedOnSundayAfternoon) {
    EXPECT_EQ(UsualRound(), (Hours{{"Sat 17:00", 2}, {"Sun 15:00", 8}}));
}
TEST_F(SpanishWeekend, GoesOnUntilMonday) {
    EXPECT_EQ(
        UsualRound(),
        (Hours{{"Sat 16:00", 2}, {"Sat 20:00", 2}, {"Sun 12:00", 2}, {"Sun 20:00", 2}, {"Mon 20:00", 2}}));
}

// --- The year

TEST(Seasons, GoOnUntilTheSummerOrWinterOfTheirCountry) {
    constexpr int LongestPause = 134; // days from the last match day to the first of the next season
    for (const char* country : {"ENG", "USA", "AUS"}) {
        driver::LoadWorld();
        driver::StartCareer(driver::StrongestClub(country), 1);
        std::map<int, std::pair<DateTime, DateTime>> leagues; // first and last match day
        for (FixtureRef match : Matches(CONST_COMPETITION_TYPE_LEAGUE)) {
            auto& [first, last] = leagues[match->competitionid];
            if (first == DateTime::min()) first = match->Time;
            last = match->Time;
        }
        for (const auto& [league, days] : leagues) {
            EXPECT_LE((days.first.addYears(1) - days.second).days(), LongestPause)
                << LeagueData::GetName(league);
            const int association = LeagueData::GetLeagueData(league).AssociationID;
            if (!Association::IsSingleYearSeason(association)) continue;
            const DateTime worldCup(days.first.year(), 12, 15); // of the clubs, or some days later
            EXPECT_LT(days.second, worldCup) << LeagueData::GetName(league);
            const DateTime cupFinal = Cup::GetMainCupFirstRoundDate(association, 1);
            EXPECT_EQ(cupFinal.year(), days.first.year()) << LeagueData::GetName(league);
        }
    }
    Game::instance.reset();
}

class GreekCalendar : public BegunCareer {
  protected:
    GreekCalendar() : BegunCareer("GRE") {}
};

TEST_F(GreekCalendar, ACareerThatKnewFewerMeetingsFillsTheYearFromItsNextSeason) {
    LeagueData& league = *Association::GetTopDivision(TheGame().ManagedCountry);
    const int meetings = league.NumRounds;
    league.NumRounds = 2;
    Season::NewSeason("2021/2022", league.AssociationID, DateTime(2021, 7, 17), false);
    EXPECT_EQ(league.NumRounds, meetings);
    EXPECT_GE(Matches(CONST_COMPETITION_TYPE_LEAGUE).back()->Time, DateTime(2022, 4, 1));
}

// --- Friendlies

TEST(PreSeason, TopClubsTravelAndNobodyIsInTwoPlaces) {
    driver::LoadWorld();
    const short user = driver::StrongestClub("ENG");
    driver::StartCareer(user, 1);
    ExpectNobodyTwiceADay();

    std::map<short, int> friendlies;
    std::map<short, std::multiset<int>> hosts;
    for (FixtureRef match : Matches(CONST_COMPETITION_TYPE_FRIENDLY)) {
        for (int side : {0, 1}) {
            const int country = Club::GetAssociationID(match->clubId[1 - side]);
            ++friendlies[match->clubId[side]];
            if (country != Club::GetAssociationID(match->clubId[side]))
                hosts[match->clubId[side]].insert(country);
        }
    }
    EXPECT_GE(friendlies[user], 2); // the super cup may take the place of one
    EXPECT_FALSE(hosts[user].empty());
    EXPECT_GE(hosts.size(), 20u);
    for (const auto& [club, countries] : hosts) EXPECT_LE(countries.size(), 2u) << Club::GetName(club);
    Game::instance.reset();
}

} // namespace
