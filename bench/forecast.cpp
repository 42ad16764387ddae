// How well the finances' forecast at mid-season meets the season's end, at clubs from the weakest to the
// strongest of a country. What was bought, sold and built after it is taken out: no forecast knows it.
//   bench/run forecast [country] [clubs]
#include "core/Balance.h"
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

#include <algorithm>
#include <cmath>
#include <cstdio>
#include <cstdlib>

namespace {

// Signed sum of what somebody decided: 5 million in, 8 out and 1 of other outgoings give -4.
// PrintClub takes it at half-way and for the whole season; the difference is what was decided in
// between.
double ByDecisions(const BalanceSheet& sum) {
    return sum.TransfersIn - sum.TransfersOut - sum.OtherOutgoings;
}

double ExpectedAtSeasonsEnd() {
    double balance = Game::CurrentManagedClub().Balance;
    for (const BalanceSheet& month : Economy::GetComingMonths(12)) {
        // Twelve months reach beyond the season's end. The break relies on the months coming in
        // order of date.
        if (month.Date >= Bookkeeping::NextSeason()) break;
        balance += Accounts::TotalIncome(month) - Accounts::TotalExpenditure(month);
    }
    return balance;
}

// Each club gets a freshly loaded world, so no career leaves traces in the next one's figures.
void PrintClub(short club) {
    driver::LoadWorld();
    driver::StartHomeCareer(club, 1);
    const ManagedClub& own = Game::CurrentManagedClub();
    // A copy, because the loop below waits until the first sheet bears another date: then the new
    // season has begun.
    const DateTime begun = own.BalanceSheets.front().Date;
    driver::PlayUntil(begun.addMonths(6));
    const double now = own.Balance, expected = ExpectedAtSeasonsEnd();
    const double decided = ByDecisions(Accounts::SumOf(own.BalanceSheets));
    while (own.BalanceSheets.front().Date == begun) driver::Continue();
    // By now the club's own sheets belong to the new season, so the ended one is read from the
    // history.
    const Accounts::EndedSeason& season = Game::instance->g_history->lastAccounts;
    const double decidedLater = ByDecisions(Accounts::SumOf(season.BalanceSheets)) - decided;
    // With 10 million at the end and -3 decided later, the forecast is measured against 13.
    const double end = season.BalanceLog.last().second - decidedLater;
    std::printf("%-28s %6d %9.0f %9.0f %9.0f %6.0f%%\n", Club::GetName(club).c_str(),
                Club::GetAverageRatingOrig(club), now / 1e3, expected / 1e3, end / 1e3,
                100 * (expected - end) / std::abs(end));
}

} // namespace

int main(int count, char** arguments) {
    const std::string country = count > 1 ? arguments[1] : "ENG";
    const int wanted = count > 2 ? std::atoi(arguments[2]) : 10;
    driver::LeavesGroundsAsTheyAre = true;
    Balance::InitConfigData(); // with a designer's values, if there are any
    driver::LoadWorld();
    std::vector<short> clubs = Association::GetClubList(CountryData::GetCountryIDFromCode(country));
    // Without clubs, size() - 1 below would wrap around. The comma drops fprintf's result and
    // returns 1.
    if (clubs.empty()) return std::fprintf(stderr, "no clubs in %s\n", country.c_str()), 1;
    std::ranges::stable_sort(clubs, {}, Club::GetAverageRatingPrecise);
    std::printf("%s, thousands           rating   half-way  expected       end  error\n", country.c_str());
    // Spreads the picks evenly from the weakest to the strongest: 10 of 20 clubs are the places 0,
    // 2, 4 and so on to 16, then 19. The max avoids a division by zero when one club is wanted.
    for (int i = 0; i < wanted; ++i) PrintClub(clubs[i * (clubs.size() - 1) / std::max(1, wanted - 1)]);
}
