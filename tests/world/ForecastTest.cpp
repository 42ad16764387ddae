// The forecast of the finances against what a season really brings.
#include "driver/Career.h"
#include "driver/GroundsManager.h"
#include "persistence/CareerHistory.h"
#include "world/Accounts.h"
#include "world/Association.h"
#include "world/Bookkeeping.h"
#include "world/Club.h"
#include "world/CountryData.h"
#include "world/Economy.h"
#include "world/ManagedClub.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <array>

namespace {

double ByDecisions(const std::vector<BalanceSheet>& sheets) { // which no forecast knows
    const BalanceSheet sum = Accounts::SumOf(sheets);
    return sum.TransfersIn - sum.TransfersOut - sum.OtherOutgoings;
}

// By how much the club of the middle has more at the season's end than it could expect half-way
double Surplus(int seed) {
    driver::LoadWorld();
    std::vector<short> clubs = Association::GetClubList(CountryData::GetCountryIDFromCode("ENG"));
    std::ranges::stable_sort(clubs, {}, Club::GetAverageRatingPrecise);
    driver::StartHomeCareer(clubs[clubs.size() / 2], seed);
    const ManagedClub& club = Game::CurrentManagedClub();
    const DateTime begun = club.BalanceSheets.front().Date;
    driver::PlayUntil(begun.addMonths(6));

    double expected = club.Balance - ByDecisions(club.BalanceSheets);
    for (const BalanceSheet& month : Economy::GetComingMonths(12)) {
        if (month.Date >= Bookkeeping::NextSeason()) break;
        expected += Accounts::TotalIncome(month) - Accounts::TotalExpenditure(month);
    }
    while (club.BalanceSheets.front().Date == begun) driver::Continue();
    const Accounts::EndedSeason& season = Game::instance->g_history->lastAccounts;
    return (season.BalanceLog.last().second - ByDecisions(season.BalanceSheets)) / expected - 1;
}

} // namespace

// Of three seasons the middle one: nobody foresees a cup tie against a great club.
TEST(Forecast, OfMidSeasonMeetsTheSeasonsEnd) {
    driver::LeavesGroundsAsTheyAre = true;
    std::array surplus = {Surplus(1), Surplus(2), Surplus(3)};
    std::ranges::sort(surplus);
    EXPECT_NEAR(surplus[1], 0, 0.15);
    driver::LeavesGroundsAsTheyAre = false;
}
