
#include "TwoClubLeague.h"
#include "data/WorldRow.h"
#include "world/Association.h"

namespace {

// A row of the world data with these columns set.
LeagueData Read(const Dictionary<int, int>& columns, const std::vector<short>& honours = {}) {
    std::string text;
    for (int column = 0; column < 33; ++column)
        text +=
            (column > 0 ? "\x03" : "") + (columns.contains(column) ? std::to_string(columns.at(column)) : "");
    return LeagueData(WorldRow(text), {}, honours);
}

class Leagues : public TwoClubLeague {
  protected:
    static constexpr int Abroad = 11;
};

} // namespace

TEST_F(Leagues, ReadTheirCalendarFromTheWorldData) {
    const std::pair<int, int> breaks[] = {{0, 0}, {24, 26}, {25, 28}, {48, 52}, {60, 52}};
    for (const auto& [week, weekOfYear] : breaks)
        EXPECT_EQ(Read({{13, week}}).SeasonOneBreak, weekOfYear) << week;
    const std::pair<int, int> rounds[] = {{0, 2}, {1, 2}, {3, 3}, {4, 4}, {5, 2}};
    for (const auto& [given, played] : rounds) EXPECT_EQ(Read({{7, given}}).NumRounds, played) << given;
    EXPECT_EQ(Read({{11, 0}}).SeasonOneStart, 12);
    EXPECT_EQ(Read({{12, 4}, {16, 5}}).SeasonOneEnd, 5);
    EXPECT_EQ(Read({{3, 41}, {12, 4}}).SeasonOneEnd, 9);
    EXPECT_EQ(Read({{0, 3}, {5, 4}}).NumPromoted, 2);
}

TEST_F(Leagues, KeepTheChampionsOfSeasonsThatAreOver) {
    const std::vector<short> champions = {21, 2020, 22, 2019, 23, 2018, 24, 2018};
    const LeagueData overNewYear = Read({{11, 8}, {12, 5}}, champions);
    EXPECT_EQ(overNewYear.Honours.keys(), (std::vector<short>{2018, 2019, 2020}));
    EXPECT_EQ(overNewYear.Honours.at(2018), 24);
    EXPECT_EQ(Read({{11, 3}, {12, 10}}, champions).Honours.last().second, 22);
    EXPECT_TRUE(Read({{11, 8}, {12, 5}}, {21, 2020, 22}).Honours.empty());
}

TEST_F(Leagues, TradeAtHomeAndWithPartnersTopDivisions) {
    AddLeague(6, 2);
    AddLeague(7, 1, Abroad);
    AddLeague(8, 2, Abroad);
    AddLeague(9, 1, 12);
    LeagueData& league = LeagueData::GetLeagueData(League);
    league.internationalTransferLeaguePartners = {7, 8};
    LeagueData::GetLeagueData(9).internationalTransferLeaguePartners = {9, League};
    const std::pair<int, bool> partners[] = {{League, true}, {6, true},  {7, true},
                                             {8, false},     {9, false}, {99, false}};
    for (const auto& [other, trades] : partners)
        EXPECT_EQ(league.IsLeagueValidTransferPartner(other), trades) << other;
}

TEST_F(Leagues, AreRatedOnceADay) {
    Rate(Opponent, 83);
    EXPECT_EQ(LeagueData::GetRating(League), 81); // of 81.5
    EXPECT_EQ(LeagueData::GetRatingQuick(League), 81);
    Rate(Opponent, 90);
    EXPECT_EQ(LeagueData::GetRatingQuick(League), 81);
    Game::instance->CurrentDate = Game::instance->CurrentDate.addDays(1);
    EXPECT_EQ(LeagueData::GetRatingQuick(League), 85);
    EXPECT_EQ(LeagueData::GetTopRatedClubsForLeague(League, 9), (std::vector<short>{Opponent, Own}));
}

TEST_F(Leagues, DecideWhenTheSeasonsOfACountryStart) {
    LeagueData& league = LeagueData::GetLeagueData(League);
    struct {
        byte firstMonth, lastMonth;
        DateTime career;
        const char* season;
        DateTime start;
    } const cases[] = {{8, 5, {2020, 7, 1}, "2020/2021", {2020, 8, 15}},
                       {8, 5, {2021, 2, 1}, "2020/2021", {2020, 8, 15}},
                       {3, 10, {2020, 7, 1}, "2020", {2020, 3, 21}},
                       {3, 10, {2020, 11, 5}, "2021", {2021, 3, 20}},
                       {3, 10, {2020, 1, 5}, "2019", {2019, 3, 16}}};
    for (const auto& [first, last, career, season, start] : cases) {
        league.SeasonOneStart = first;
        league.SeasonOneEnd = last;
        Game::instance->StartDate = career;
        const Association::FirstSeasonDetails details = Association::GetFirstSeasonDetails(Country);
        EXPECT_EQ(details.SeasonID, season);
        EXPECT_EQ(details.StartDate, start) << season;
    }
    league.SeasonOneStart = 8;
    league.SeasonOneEnd = 5;
    Game::instance->StartDate = {2020, 7, 1};
    EXPECT_EQ(Association::GetAllSeasonIDsForDate(Country, {2022, 9, 1}),
              (std::vector<std::string>{"2020/2021", "2021/2022", "2022/2023"}));
}
