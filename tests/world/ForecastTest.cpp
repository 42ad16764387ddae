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

namespace {

double ByDecisions(const std::vector<BalanceSheet>& sheets) { // which no forecast knows
    const BalanceSheet sum = Accounts::SumOf(sheets);
    return sum.TransfersIn - sum.TransfersOut - sum.OtherOutgoings;
}

} // namespace

TEST(Forecast, OfMidSeasonMeetsTheSeasonsEnd) {
    driver::LeavesGroundsAsTheyAre = true;
    driver::LoadWorld();
    std::vector<short> clubs = Association::GetClubList(CountryData::GetCountryIDFromCode("ENG"));
    std::ranges::stable_sort(clubs, {}, Club::GetAverageRatingPrecise);
    driver::StartHomeCareer(clubs[clubs.size() / 2], 1);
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
    const double end = season.BalanceLog.last().second - ByDecisions(season.BalanceSheets);
    EXPECT_NEAR(expected, end, 0.15 * end);
    driver::LeavesGroundsAsTheyAre = false;
}
